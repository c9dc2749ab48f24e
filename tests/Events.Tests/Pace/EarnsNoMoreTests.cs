/*
 * Checks that the notice of a full event store comes exactly as often as expected, once or not at
 * all. Each test gives Play an event, a server change that puts the score at or near its limit,
 * and a callback. Play restarts to load the change, makes one spin at the maximum bet and runs the
 * callback, which returns the notice's name and the expected count for the comparison with
 * game.Met.
 */
using Events.Cooking;
using Game.Features;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Server.Events.Bingo;
using Server.Events.CircleRoad;
using Server.Events.Cooking;
using Server.Features;
using Server.Requests;

namespace Events.Tests.Pace;

/// <summary>"Spins earn no more".</summary>
public sealed class EarnsNoMoreTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_full_tank_is_told_once(bool leaves) => Play(
        "CircleRoadGame", static call => FeatureTable.Get<CircleRoadEvent>().StateOf(call)!.Score = 25.99, game =>
        {
            if (leaves) game.GoToLobby();
            return ("CircleRoadGameDiceOverSpinCountDialog", 1);
        });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void So_is_a_full_till(bool leaves) => Play("CookingMaster",
        static call => FeatureTable.Get<CookingEvent>().StateOf(call)!.Score = 270, game =>
        {
            var kitchen = CookingMasterManager.Instance;
            // The client's score is raised by hand, and the notice is handed over as the follow-up
            // of the start dialog. Closing the dialogs plays that chain through, so a second
            // notice afterwards would be one too many.
            kitchen.Score = 310;
            kitchen.OpenIndieGameStartDialog(kitchen.OpenCurrencyMaxDialog);
            game.CloseDialogs();
            if (leaves) game.GoToLobby();
            return ("CookingMasterMaximumCurrencyDialog", 1);
        });

    /// <summary>
    /// With 39.99 the spin in Play fills the bag and the notice is due; with 40 it was full before
    /// the restart, so silence is expected.
    /// </summary>
    [Theory]
    [InlineData(39.99, 1)]
    [InlineData(40, 0)]
    public void A_bag_is_told_as_it_fills_and_not_on_the_next_evening(double balls, int times) => Play("BingoGame",
        call => FeatureTable.Get<BingoEvent>().StateOf(call)!.Score = balls,
        _ => ("BingoGameBallCallOverSpinCountDialog", times));

    /// <summary>The first of the last two dice would have been announced, had nobody been away.</summary>
    [Fact]
    public void A_tank_that_automatic_spins_have_filled_is_told_once_at_home() => Play(
        "CircleRoadGame", static call => FeatureTable.Get<CircleRoadEvent>().StateOf(call)!.Score = 24.9, static game =>
        {
            game.StartSpin();
            game.Machine.autoRun = true;
            game.Until(static () => LiveEvents.Find("CircleRoadGame")!.IsSpinCardMaxCount(), most: 600);
            // Spins run on with the tank full, which gives a repeated notice the chance to pile up
            // before the way home.
            game.Wait(10);
            game.Machine.autoRun = false;
            game.FinishSpin();
            game.GoToLobby();
            Assert.DoesNotContain("CircleRoadGameStartDialog", game.Met);
            return ("CircleRoadGameDiceOverSpinCountDialog", 1);
        });

    [Fact]
    public void Who_rolls_once_and_spins_on_is_not_told_again() => Play(
        "CircleRoadGame", static call => FeatureTable.Get<CircleRoadEvent>().StateOf(call)!.Score = 25.99, game =>
        {
            game.Wait(10);
            // Takes the score below full again without a restart. The twelve spins add to it, and
            // the count for the whole session must still be one.
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<CircleRoadEvent>().StateOf(call)!.Score = 25.2);
            game.Spin(12);
            return ("CircleRoadGameDiceOverSpinCountDialog", 1);
        });

    static void Play(string name, Action<Call> fill, Func<PlayedGame, (string Notice, int Times)> play) =>
        PlayedGame.Run(Seat.Seasoned with
        {
            Level = 60, Events = [name], Greeted = true, Prepare = Seat.Welcomed,
        }, game =>
        {
            game.Server.Setup.Change(game.Uid, fill);
            game.Restart();
            game.Enter();
            BetConfig.GetInstance().MaximumBetting();
            game.Spin();
            var (notice, times) = play(game);
            // Eight rests of 20 seconds make 160 seconds in which a late or repeated notice can
            // still turn up; closing the dialogs each time makes room for the next.
            for (var rest = 0; rest < 8; rest++)
            {
                game.Wait(20);
                game.CloseDialogs();
            }
            Assert.Equal(times, game.Met.Count(met => met == notice));
        });
}
