/*
 * The clan's button in the lobby. It shows the chest or an invitation to join, with the number of
 * rewards on the red point, and redraws both when MateData arrives.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans;

public sealed class LobbyBrixaClanButton : LobbyIndieGameButton
{
    public override IndieGameBase GetGameManagerInstance() => Clan;

    protected override void Created()
    {
        base.Created();

        // Clubs have no end to count down to.
        Node.Get<CountdownText>("ExpireTIme/Text")?.Stop();
        Listen(ClanMsg.MateData, ShowStanding);
        ShowStanding();
    }

    void ShowStanding()
    {
        // The level counts from 0, so a club at level 0 reads CHEST 1.
        Node.Write("ExpireTIme/Text", Clan.IsJoined ? $"CHEST {Clan.GetChestLevel() + 1}" : "JOIN");
        OnCardsChanged(false);
    }

    protected override void OnCardsChanged(bool bySpin) =>
        Node.Get<RedPointUI>("RedPoint")?.RefreshUI(Clan.rewardCount);

    public override void OnButtonClick() => Clan.Enter();
}
