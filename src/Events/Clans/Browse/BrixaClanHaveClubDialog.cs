/*
 * Shows the player's present club and offers to leave it. OnHaveClub ties the leave button to the
 * new club: it opens the quit dialog, and only that dialog's callback closes the hall and joins.
 */
using Events.Clans.Hall;
using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Browse;

/// <summary>Offers a member to leave for another club.</summary>
public sealed class BrixaClanHaveClubDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnCancel", Close);
        Node.Write("ContentPanel/ClanName", Clan.mBrixaClanClub.name);
        Node.SetLogo("ContentPanel/Hero", Clan.mBrixaClanClub.icon);
    }

    public void OnHaveClub(BrixaClanClub club) => Node.OnceOnTap("ContentPanel/BtnLeave", _ =>
    {
        Clan.Open<BrixaClanQuitClubDialog>(dialog => dialog.OnQuitClub(() =>
        {
            Stage.Current.Bus.Send(ClanMsg.CloseHall);
            Clan.Join(club);
        }));
        ForceClose();
    });
}
