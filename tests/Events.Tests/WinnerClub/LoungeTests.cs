/*
 * Drives the lounge and the ways into and out of club machines through awkward moments: a
 * membership ending on a frame, a repeated tap, a back key in the opening frame, an entry given up
 * while loading, and a task that leads elsewhere. Each test plays its own game through
 * PlayedGame.Run. Where a membership is needed, it is given on the server first and the game
 * restarted after that.
 */
using Engine.Animation;
using Engine.Input;
using Events.WinnerClub;
using Game.Core;
using Game.Features;
using Game.Tasks;

namespace Events.Tests.WinnerClub;

public sealed class LoungeTests
{
    [Fact]
    public void The_lounge_leaves_the_lobby_once_when_a_frame_falls_on_the_memberships_last_moment() =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["WinnerClub"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 1);
            game.Restart();
            game.CloseDialogs();
            var (ends, clock) = (0, game.Stage.Clock);
            game.Stage.Bus.Listen(ThemeBGManager.ThemeBGEndMsg, () =>
            {
                // Two messages are expected, so a tenth already means failure. Moving the clock
                // past the membership's end lets a repetition that hangs on that one moment stop,
                // and the assertion is reached.
                if (++ends == 10) clock.Skip(TimeSpan.FromSeconds(1));
            });
            // Three frames are 50 milliseconds.
            var left = WinnerClubManager.Membership!.GetExpireDateTime() - ServerTime.Now;
            clock.Skip(left - TimeSpan.FromMilliseconds(50));
            game.Wait(1);
            Assert.Equal(2, ends);
        });

    [Fact]
    public void A_second_tap_on_a_locked_tile_shows_its_tip_for_the_whole_time_again() =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["WinnerClub"] }, static game =>
        {
            game.Click("LobbyWinnerClubBtn");
            var tile = game.Meet("WinnerClubMainDialog").Node.GetBelow<WinnerClubEquityItemUI>()!.Node;
            // The second tap comes 1.5 seconds after the first and the check one second later. By
            // then 2.5 seconds have passed since the first tap, so the panel is still "idle" only
            // if the second tap began the time anew.
            foreach (var pause in new[] { 1.5, 1 })
            {
                game.Input.Click(tile);
                game.Wait(pause);
            }
            Assert.Equal("idle", tile.Get<Animator>("LockPanel")!.Playing);
        });

    [Fact]
    public void It_can_still_be_left_after_the_back_key_was_pressed_in_the_frame_that_opened_it() =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["WinnerClub"] }, static game =>
        {
            game.Find("LobbyWinnerClubBtn");
            // Click and Escape go to the input with no wait between them, so that both fall into
            // the same frame.
            game.Input.Click("LobbyWinnerClubBtn");
            game.Input.Tap(Key.Escape);
            game.Meet("WinnerClubMainDialog");
            game.Click("WinnerClubMainDialog/Top/BtnClose");
            game.Until(() => game.Dialogs.Count == 0);
        });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_gives_up_the_way_into_a_club_machine_can_take_it_again(bool fromAnother) =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["WinnerClub"] }, game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 5);
            game.Restart();
            game.EnterClub();
            // Without fromAnother the player goes home and heads for the first machine again; with
            // it he leaves the first machine by the home button and picks the second.
            if (!fromAnother) game.GoToLobby();
            game.Click(fromAnother ? "TopBar/Left/BtnHome" : "LobbyWinnerClubBtn");
            game.Meet<WinnerClubMainDialog>();
            game.Click("WinnerClubMainDialog/ContentPanel/List/Viewport/Content/"
                + WinnerClubManager.Instance.MachineList[fromAnother ? 1 : 0]);
            // The second machine asks for a bet before it loads, so the loading dialog comes only
            // after this answer.
            if (fromAnother) game.Click("CommonJackpotBetSelectDialog/ContentPanel/Bets/1");
            // It shows when the way has taken ten seconds.
            game.Find("LoadingDialog/LoadPanel/LoadPanel").Find("BtnLobby")!.ActiveSelf = true;
            game.Input.Click("LoadPanel/BtnLobby");
            game.Until(() => game.Scene == "Lobby" && game.Dialogs.Count == 0);
            game.EnterClub();
        });

    [Fact]
    public void A_task_leads_from_a_club_machine_back_to_the_one_played_before() =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["WinnerClub"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 1);
            game.Restart();
            game.Enter("OrchardRiot");
            game.GoToLobby();
            game.EnterClub();
            TaskGoManager.Instance.GoToScene("OrchardRiot");
            game.Until(() => game.Scene == "OrchardRiot");
        });
}
