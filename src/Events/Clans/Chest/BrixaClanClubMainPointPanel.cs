/*
 * Draws the player's own club at creation and on each MateData message.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Chest;

public sealed class BrixaClanClubMainPointPanel : BrixaClanClubDetailPointPanel
{
    protected override void Created()
    {
        base.Created();
        Listen(ClanMsg.MateData, Draw);
        Draw();
    }

    void Draw()
    {
        // Without a club, the panel stays as it was.
        if (Clan.IsJoined) OnInitClubPoint(Clan.mBrixaClanClub);
    }
}
