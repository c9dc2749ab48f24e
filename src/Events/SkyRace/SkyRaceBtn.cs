namespace Events.SkyRace;

/// <summary>The race in the lobby's strip; the badge has the player's place while one runs.</summary>
public sealed class SkyRaceBtn : LobbyIndieGameButton
{
    protected override string RestingClip => SkyRaceManager.Instance.HasResult ? "ready" : base.RestingClip;

    protected override void Created()
    {
        base.Created();
        Listen(SkyRaceManager.ChangedMsg, () =>
        {
            OnCardsChanged(false);
            RefreshButtonUI();
        });
    }

    protected override void OnCardsChanged(bool bySpin)
    {
        var race = SkyRaceManager.Instance;
        Node.Get<RedPointUI>("RedPoint")?.RefreshUI(race.Over ? 0 : race.Rank);
        Node.Switch("Start", race is { Over: true, HasResult: false, IsClosed: false }
            && !race.CheckLimitLevel());
    }
}
