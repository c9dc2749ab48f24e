namespace Themes.Locks.VovoduvUvedoda;

/// <summary>The ladder's jackpots have a dialog, after which the panel shows the next one.</summary>
public sealed class VovoduvUvedodaOnJackpotProcess : OnJackpotProcess
{
    public override void OnGameEnd()
    {
        ((VovoduvUvedodaReelsAnimation)machineController.reelsAnimation).OnNextFreespinJackpot();
        base.OnGameEnd();
    }
}
