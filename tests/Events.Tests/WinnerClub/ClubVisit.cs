using Events.WinnerClub;

namespace Events.Tests.WinnerClub;

static class ClubVisit
{
    static WinnerClubManager Club => WinnerClubManager.Instance;

    /// <summary>From the lobby through the lounge to the first of the club's machines, as a member.</summary>
    public static void EnterClub(this PlayedGame game)
    {
        game.CloseDialogs();
        game.Click("LobbyWinnerClubBtn");
        game.Meet<WinnerClubMainDialog>();
        game.Click("WinnerClubMainDialog/ContentPanel/List/Viewport/Content/" + Club.MachineList[0]);
        game.Until(() => Club.IsWinnerClubMachine && game.Dialogs.Count == 0 && game.Shows("SlotWinnerClubBtn"));
    }
}
