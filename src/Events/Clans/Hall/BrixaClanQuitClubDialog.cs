using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

public sealed class BrixaClanQuitClubDialog : ClanQuestionDialog
{
    public void OnQuitClub(Action? callBack) => OnAccept(Clan.OnQuitBrixaClanClubResponse, callBack);
}
