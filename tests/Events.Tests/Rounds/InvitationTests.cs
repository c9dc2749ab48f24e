/*
 * Checks when a player is called to an event, by notices about new cards, by windows that say he
 * has run out, and by invitations on arrival. Most tests set Score on the event's manager, ask it
 * for a dialog, and look at what appeared. game.Met gathers the names of the windows that were
 * shown, so it tells about those already closed too.
 */
using Game.Features;
using Game.Features.Kit;

namespace Events.Tests.Rounds;

public sealed class InvitationTests
{
    /// <summary>Who has had enough of "a card is ready" is told again then.</summary>
    [Theory]
    [InlineData("BingoGame")]
    [InlineData("CookingMaster")]
    public void A_notice_that_was_turned_off_is_back_in_the_next_round(string name) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = [name] }, game =>
        {
            var manager = LiveEvents.Find(name)!;
            manager.Score = 20;
            manager.OpenIndieGameStartDialog();
            var notice = (IndieGameStartDialog)game.Meet(name + "StartDialog");
            game.Click(notice.Node.Find("ContentPanel/BtnSwitch")!);
            Assert.False(IndieGameStartDialog.IsWanted(notice.preference));

            // The event is stopped before the 25 days and started after them, so that a new round
            // begins, and the last restart brings the client into it. The preference read from the
            // old notice is what is asked about again.
            game.Server.Setup.StopEvent(name);
            game.Restart(days: 25);
            game.Server.Setup.StartEvent(name);
            game.Restart();
            Assert.True(IndieGameStartDialog.IsWanted(notice.preference));
        });

    [Fact]
    public void Only_five_new_cards_call_a_player_away_from_the_reels() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["BingoGame"] }, static game =>
        {
            var bingo = LiveEvents.Find("BingoGame")!;
            // What he has played them down to, and what he has by the next notice.
            foreach (var (left, cards, calls) in
                new[] { (0, 4, false), (4, 6, true), (6, 7, false), (0, 5, true), (5, 20, false), (10, 15, true) })
            {
                // Cleared for each row, or a notice from an earlier one would count for this one.
                game.Met.Clear();
                bingo.Score = left;
                bingo.Score = cards;
                bingo.OpenIndieGameStartDialog();
                game.Wait(1);
                // The number of cards stands on both sides so that a failure shows which row it
                // belongs to.
                Assert.Equal((cards, calls), (cards, game.Met.Contains("BingoGameStartDialog")));
                game.CloseDialogs();
            }
        });

    /// <summary>With some spins a day he was called away from them at each start of the week.</summary>
    [Fact]
    public void Who_never_plays_them_is_called_once_in_a_round() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["BingoGame"] }, static game =>
        {
            // The ten balls are never played, so the three days differ in nothing but the date,
            // and one notice has to do for all of them.
            game.Server.Setup.Give(game.Uid, "BingoBall", 10);
            for (var day = 0; day < 3; day++)
            {
                game.Restart(days: 1);
                LiveEvents.Find("BingoGame")!.OpenIndieGameStartDialog();
                game.Wait(1);
                game.CloseDialogs();
            }
            Assert.Single(game.Met, "BingoGameStartDialog");
        });

    [Fact]
    public void Balls_that_were_played_meanwhile_call_nobody() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["BingoGame"] }, static game =>
        {
            game.Enter();
            game.StartSpin();
            var bingo = LiveEvents.Find("BingoGame")!;
            bingo.Score = 10;
            // The notice is asked for while the reels turn, and the balls are gone before they
            // stop. One that was settled at 10 and shown later without another look at the score
            // would turn up in Met.
            bingo.OpenIndieGameStartDialog();
            bingo.Score = 0;
            game.FinishSpin();
            game.GoToLobby();
            Assert.DoesNotContain("BingoGameStartDialog", game.Met);
        });

    [Theory]
    [InlineData(0, "OUT OF BELLS!")]
    [InlineData(9, "NOT ENOUGH BELLS!")]
    public void Who_has_run_out_is_told_and_led_to_a_machine(int bells, string title) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["CookingMaster"] }, game =>
        {
            var bistro = LiveEvents.Find("CookingMaster")!;
            bistro.OpenIndieGameMainPanelDialog();
            game.Wait(2);
            // The score is set after the main panel has opened, so that the player runs out while
            // he is inside. Both 0 and 9 are too few, but the title tells them apart.
            bistro.Score = bells;
            bistro.OpenDialog("CookingMasterBuffDialog");
            Assert.Equal(title, game.Text("CookingMasterBuffDialog/ContentPanel/Title"));
            game.Click("CookingMasterBuffDialog/ContentPanel/BtnAccept");
            // The button has done its work when the player has left the lobby and no window is
            // left over the machine.
            game.Until(() => game.Scene != "Lobby" && game.Dialogs.Count == 0);
        });

    [Theory]
    [InlineData(0, "SHOW ME")]
    [InlineData(1, "PLAY")]
    public void An_invitation_promises_play_only_to_who_has_a_card(int cards, string button) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["PickCard"] }, game =>
        {
            var board = LiveEvents.Find("PickGame")!;
            // The button's text depends on the score as the dialog opens, so the score is set
            // first.
            board.Score = cards;
            board.OpenDialog("PickGameActivityDialog");
            game.Meet("PickGameActivityDialog");
            Assert.Equal(button, game.Text("PickGameActivityDialog/ContentPanel/BtnAccept"));
        });

    /// <summary>The welcome back and a league's result take most places, and he never comes home from a machine.</summary>
    [Fact]
    public void Who_comes_twice_a_week_meets_both_invitations_and_what_has_waited() => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Greeted = true, ByCalendar = true, Prepare = Seat.Welcomed }, static game =>
        {
            // Twelve visits 3.5 days apart cover six weeks. The restart is the loop's last step,
            // so each visit ends at the machine, without a way back to the lobby that could bring
            // more windows.
            for (var start = 0; start < 12; start++, game.Restart(days: 3.5))
            {
                game.CloseDialogs();
                game.Enter();
                game.Spin(5);
            }
            // The lower bounds make sure that both kinds of window find a place among the others,
            // and the upper ones that they don't come at nearly every visit.
            Assert.InRange(game.Met.Count(static window => window == "BonusKeptDialog"), 2, 8);
            Assert.InRange(game.Met.Count(static window => window.EndsWith("ActivityDialog")), 2, 8);
        });
}
