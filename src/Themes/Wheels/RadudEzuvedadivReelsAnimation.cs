namespace Themes.Wheels;

/// <summary>Before a bonus each line shows once, the wheels last.</summary>
public class RadudEzuvedadivReelsAnimation : ReelsAnimation
{
    public override float DelayTime() => 2;

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        IsPlayOneLineStartOnBonus = machineController.machineData.awardProcess.wb;
        base.PlayPostRunAnimation(process);
    }
}
