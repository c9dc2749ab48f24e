/*
 * Asks before the player leaves the club, and runs the caller's callback once the request has
 * succeeded.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

public sealed class BrixaClanQuitClubDialog : ClanQuestionDialog
{
    public void OnQuitClub(Action? callBack)
    {
        // Other members see the text that the dialog already holds.
        if (Clan.IsPresident) Node.Write("ContentPanel/Text",
            "If you leave, your clan ends for good. Founding a new one costs gems for a day.");
        OnAccept(Clan.OnQuitBrixaClanClubResponse, callBack);
    }
}
