namespace Events.TreasureHunt;

/// <summary>Shows what the great chest holds.</summary>
public sealed class TreasureHunterGameFinalAwardPanel : IndieGameWithHCoinsAwardPanel
{
    protected override void Started() => RefreshUI(TreasureHunterGameManager.Instance.GetFinalAwardList());
}
