using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

public sealed class BrixaClanQuitClubDialog : ClanQuestionDialog
{
    public void OnQuitClub(Action? callBack)
    {
        if (Clan.IsPresident) Node.Write("ContentPanel/Text",
            "Without its leader your clan ends for good, and founding one costs gems for a day.");
        OnAccept(Clan.OnQuitBrixaClanClubResponse, callBack);
    }
}
