namespace Themes.Locks;

/// <summary>
/// After the jackpot's dialog the feature that came with it is sounded, and the next spin doesn't wait.
/// </summary>
public class ZarevIduOnJackpot : OnJackpotProcess
{
    public override void OnGameEnd()
    {
        dontDelayStartRunOnFeature = true;
        this.After(1, () => dontDelayStartRunOnFeature = false);
        Stage.Bus.Send("PlayBonusTrigger");
        base.OnGameEnd();
        (machineController.reelsAnimation as ZarevIduReelsAnimation)?.PlayLinesAfterJackpot();
    }
}
