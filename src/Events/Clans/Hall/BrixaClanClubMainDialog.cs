/*
 * Sets the hall's music, keeps the club's name on the sign up to date and closes on CloseHall.
 * After a short delay it reports the hall to the event manager, then checks for a new card
 * package.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

/// <summary>The hall of the player's club.</summary>
public sealed class BrixaClanClubMainDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic(Clan.GetkGameMainBundleName(), "background");
        Listen(ClanMsg.CloseHall, ForceClose);
        Listen(BrixaClanClubMainPanel.OnRefreshClubMainPanelMsg, ShowName);
        ShowName();
        this.LeadOn(0.8, static () => EventManager.Instance.DoEvent(BrixaClanManager.HallPoint, false, null,
            static _ => SlotEventPoint.OnCheckNewCardPackage()));
    }

    /// <summary>
    /// Invariant casing gives the same capitals in every device language.
    /// </summary>
    void ShowName() => Node.Write("Top/Sign/Title", Clan.mBrixaClanClub.name.ToUpperInvariant());
}
