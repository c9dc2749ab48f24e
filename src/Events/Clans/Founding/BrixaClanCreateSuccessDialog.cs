/*
 * Celebrates the new club with an animation and its logo.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Founding;

public sealed class BrixaClanCreateSuccessDialog : UIDialog
{
    /// <summary>
    /// Joining hangs on the closing of the dialog, so the player sees the award before the club is
    /// entered.
    /// </summary>
    public static void Show() => Clan.Open<BrixaClanCreateSuccessDialog>(closed: Clan.OnJoinBrixaClanClub);

    public override void InitUI()
    {
        base.InitUI();
        Play("award");
        Node.SetLogo("ContentPanel/Hero", Clan.mBrixaClanClub.icon);
        Node.OnTap("ContentPanel/BtnAccept", Close);
    }
}
