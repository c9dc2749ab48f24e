/*
 * Shows another club by handing its record and mates to three panels below its node, and lets the
 * player join from there. OpenBrixaClanClubDetails does all the setup, including the button and
 * the listeners.
 */
using Events.Clans.Chest;
using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Browse;

/// <summary>Another club with its points and members.</summary>
public sealed class BrixaClanClubDetailsDialog : UIDialog
{
    [Child("ContentPanel/BtnJoin")] Image join = null!;

    public void OpenBrixaClanClubDetails(BrixaClanClub club, List<BrixaClanMate> mateList)
    {
        Node.Write("Top/Sign/Title", club.name.ToUpperInvariant());
        Node.GetBelow<BrixaClanClubDetailPointPanel>()!.OnInitClubPoint(club);
        Node.GetBelow<BrixaClanClubDetailPanel>()!.OnInitClubPanel(club);
        Node.GetBelow<BrixaClanClubDetailMatePanel>()!.OnInitDetailMate(mateList);
        join.Colour = Clan.GetIsMyClubColor(club);
        join.Node.OnTap("", () =>
        {
            if (Clan.IsCanJoinClub(club)) Clan.Join(club);
        });
        // The message's id is ignored; the colour is simply worked out again for this club.
        Listen<string>(ClanMsg.JoinState, _ => join.Colour = Clan.GetIsMyClubColor(club));
        Listen(ClanMsg.CloseMain, ForceClose);
    }
}
