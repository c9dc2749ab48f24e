/*
 * Enters club machines through the lounge and checks that what is offered or asked for there fits
 * the club's own ladder of bets. OpenLounge gives the club, restarts and opens the lounge from the
 * lobby; from there the tests pick a machine, wait for its scene and compare bets or event
 * progress. The last test stays in the lounge and drags its list of machines.
 */
using Events.Cooking;
using Events.WinnerClub;
using Game.Account;
using Game.Data;
using Game.Lobby;
using Game.Slots.Data;

namespace Events.Tests.WinnerClub;

/// <summary>A club machine has other bets than the same machine in the lobby.</summary>
public sealed class ClubLadderTests
{
    [Fact]
    public void Each_bet_offered_on_the_way_into_a_club_machine_is_the_one_played() => PlayedGame.Run(
        Seat.Seasoned with { Level = 130, Events = ["WinnerClub"] }, static game =>
        {
            OpenLounge(game);
            game.Click("WinnerClubMainDialog/ContentPanel/List/Viewport/Content/SugarVolcano");
            var least = game.Meet<CommonJackpotBetSelectDialog>().Node.Find("ContentPanel/Bets")!.Children[0];
            // Read from the label while the dialog is open, because this number is what the player
            // was promised.
            var chosen = game.Number(least.Path + "/Bet");
            game.Click(least);
            // Both conditions are needed: the scene can carry the machine's name while the loading
            // dialog is still up.
            game.Until(() => game.Scene == "SugarVolcano" && !LoadingDialog.IsLoading);
            Assert.Equal(chosen, UserProfile.Instance.currentBetNumber);
        });

    [Fact]
    public void The_bistro_asks_for_no_higher_bet_on_a_club_machine_than_it_counts() => PlayedGame.Run(
        Seat.Seasoned with { Level = 130, Events = ["WinnerClub", "CookingMaster"] }, static game =>
        {
            OpenLounge(game);
            game.Click("WinnerClubMainDialog/ContentPanel/List/Viewport/Content/TidalTrinkets");
            game.Until(() => game.Scene == "TidalTrinkets" && !LoadingDialog.IsLoading);
            game.CloseDialogs();
            while (BetConfig.GetInstance().CanFall()) game.Click("BottomBar/BtnLess");
            game.Spin();
            // A spin at the lowest bet has moved the task on, so the check for a higher bet must
            // not ask for one.
            Assert.True(CookingMasterManager.Instance.GetCurrencyTaskProgress() > 0);
            Assert.False(CookingMasterManager.Instance.CheckCurrencyTaskBet());
        });

    [Fact]
    public void The_clubs_machines_can_be_dragged_into_view() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["WinnerClub"] }, static game =>
        {
            const string list = "WinnerClubMainDialog/ContentPanel/List";
            game.Server.Setup.Give(game.Uid, "WinnerClub", 3);
            game.Restart();
            game.CloseDialogs();
            game.Click("LobbyWinnerClubBtn");
            game.Meet<WinnerClubMainDialog>();
            var last = game.Find(list + "/Viewport/Content").Children[^1];
            // Dragging to the left brings later machines in. Four pulls of 600 have to be enough
            // for the last one, and the wait lets the list come to rest.
            for (var i = 0; i < 4; i++) game.Drag(list, new(-600, 0));
            game.Wait(1);
            Assert.True(game.Reaches(last));
        });

    /// <summary>
    /// Restarts after giving the club, so a test has to call it before it enters a machine. It ends
    /// with the lounge open.
    /// </summary>
    static void OpenLounge(PlayedGame game)
    {
        game.Server.Setup.Give(game.Uid, "WinnerClub", 3);
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyWinnerClubBtn");
        game.Meet<WinnerClubMainDialog>();
    }
}
