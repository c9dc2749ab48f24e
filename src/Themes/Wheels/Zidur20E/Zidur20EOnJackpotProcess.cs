namespace Themes.Wheels.Zidur20E;

/// <summary>Of the jackpots on the reels only the grand one has a dialog, unless the spin won the bonus too.</summary>
public class Zidur20EOnJackpotProcess : OnJackpotProcess
{
    public override void PlayAnimation()
    {
        var small = machineController.JackpotAwards(true) is [{ jackpotIndex: > 0 }, ..];
        if (small && !machineController.machineData.awardProcess.wb) OnGameEnd();
        else base.PlayAnimation();
    }
}
