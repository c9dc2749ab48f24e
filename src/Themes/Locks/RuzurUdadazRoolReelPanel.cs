namespace Themes.Locks;

/// <summary>The last reel keeps the player waiting on every win that is new.</summary>
public class RuzurUdadazRoolReelPanel : RollReelPanel
{
    public override bool NeedPlayAnticipationEffect() => IndexOfDisplay == machineController.Reels.Count - 1
        && machineController.machineGameState is { hasWincoins: true, currentIsRespin: false };
}
