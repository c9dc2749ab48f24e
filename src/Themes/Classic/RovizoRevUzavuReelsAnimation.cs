namespace Themes.Classic;

/// <summary>The locks that begin respins light the fire.</summary>
public class RovizoRevUzavuReelsAnimation : RadeDiz7ReelsAnimation
{
    protected override void OnLocked(OnPostRunProcess process)
    {
        // Asked first: the respin begins inside the end of this step.
        if (machineController.machineData.awardProcess.RespinsBegin)
            ((RovizoRevUzavuMachineController)machineController).PlayBGFireAnimation("in");
        base.OnLocked(process);
    }
}
