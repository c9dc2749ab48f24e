/*
 * Shows the clubs to a player and closes when CloseMain tells that one was founded or joined.
 */
using Events.Clans.Hall;
using static Events.Clans.ClanViews;

namespace Events.Clans.Browse;

/// <summary>Clubs to join, and the form to found one.</summary>
public sealed class BrixaClanMainDialog : ShowingUIDialog
{
    /// <summary>
    /// Kept so that Gone clears the list of the manager the dialog started with.
    /// </summary>
    BrixaClanManager _clan = null!;

    public override void InitUI()
    {
        base.InitUI();
        _clan = Clan;
        Node.Switch("ContentPanel/TipsPanel", !Clan.IsJoined);
        Node.OnTap("Top/BtnInfo", static () => Clan.Open<BrixaClanRuleDialog>());
        Listen(ClanMsg.CloseMain, ForceClose);
    }

    protected override void Gone()
    {
        base.Gone();
        _clan.ClearBrixaClanClubList();
    }
}
