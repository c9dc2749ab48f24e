namespace Events.TreasureHunt;

/// <summary>
/// The hunt in the lobby's strip. Its red point counts the dice, or the chests that can be opened when those are more:
/// who has rolled his last die comes back for them.
/// </summary>
public sealed class LobbyTreasureHunterGameButton : LobbyIndieGameButton
{
    protected override void Update()
    {
        base.Update();
        // A chest's time also runs out while the lobby is open.
        if (Stage.Clock.Frame % 60 == 0) OnCardsChanged(false);
    }

    protected override void OnCardsChanged(bool bySpin)
    {
        var hunt = TreasureHunterGameManager.Instance;
        Node.Get<RedPointUI>("RedPoint")?.RefreshUI(Math.Max(hunt.GetGameCardCount(), hunt.ReadyBoxes));
    }
}
