/*
 * Checks how often the notice that spins earn no more appears, after the player has acted on the
 * invitation, left the machine or let days go by. Play prepares the event's score on the server,
 * restarts, enters a machine and spins once. It then hands over to the test's own steps, which
 * return the notice's name and the expected count. Afterwards it gives late windows time to appear
 * and counts that name in game.Met, so a notice that comes twice fails as well as one that is
 * missing.
 */
using Events.Cooking;
using Game.Features;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Server.Events.CircleRoad;
using Server.Events.Cooking;
using Server.Features;
using Server.Requests;

namespace Events.Tests;

/// <summary>"Spins earn no more" waits for its turn; the player may have followed the invitation before.</summary>
public sealed class FullNoticeTests
{
    [Theory]
    [InlineData(false, false, 0, 1)]
    [InlineData(false, true, 0, 1)]
    [InlineData(false, true, 7, 0)]
    [InlineData(true, false, 0, 0)]
    public void A_full_tank_is_told_unless_the_player_has_driven_meanwhile(
        bool drives, bool leaves, int days, int times) => Play(
        "CircleRoadGame", static call => FeatureTable.Get<CircleRoadEvent>().StateOf(call)!.Score = 25.99, game =>
        {
            game.SpinUntil(() => game.Met.Contains("CircleRoadGameStartDialog"));
            game.CloseDialogs();
            if (drives)
            {
                // Stands for a drive: the score drops to 5 on the server, and the spin after it
                // gives the client a reply to learn from. The notice is then no longer due.
                game.Server.Setup.Change(game.Uid,
                    static call => FeatureTable.Get<CircleRoadEvent>().StateOf(call)!.Score = 5);
                game.Spin();
            }
            if (days > 0) game.Skip(days);
            if (leaves) game.GoToLobby();
            return ("CircleRoadGameDiceOverSpinCountDialog", times);
        });

    [Theory]
    [InlineData(false, false, 0, 1)]
    [InlineData(false, true, 0, 1)]
    [InlineData(true, false, 0, 0)]
    [InlineData(false, false, 7, 0)]
    public void A_full_till_is_told_unless_the_player_has_shopped_or_the_bistro_has_closed_meanwhile(
        bool shops, bool leaves, int days, int times) => Play("CookingMaster",
        static call => FeatureTable.Get<CookingEvent>().StateOf(call)!.Score = 310, game =>
        {
            var kitchen = CookingMasterManager.Instance;
            // The notice is passed as the invitation's follow-up, so it comes only once the
            // invitation is done with.
            kitchen.OpenIndieGameStartDialog(kitchen.OpenCurrencyMaxDialog);
            game.Meet(nameof(CookingMasterStartDialog));
            game.CloseDialogs();
            // The condition includes shops, so without shopping the loop doesn't run at all. Each
            // of the two purchases is settled before the next is sent.
            for (var basket = 0; shops && basket < 2; basket++)
            {
                kitchen.ExchangeDishMaterialRequest(2, static _ => { });
                game.Settle();
            }
            if (days > 0) game.Skip(days);
            if (leaves) game.GoToLobby();
            return ("CookingMasterMaximumCurrencyDialog", times);
        });

    /// <summary>The first of the last two dice would have been announced, had nobody been away.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tank_that_automatic_spins_have_filled_is_told_once(bool leaves) => Play(
        "CircleRoadGame", static call => FeatureTable.Get<CircleRoadEvent>().StateOf(call)!.Score = 24.9, game =>
        {
            game.StartSpin();
            game.Machine.autoRun = true;
            game.Until(static () => LiveEvents.Find("CircleRoadGame")!.IsSpinCardMaxCount(), most: 600);
            // Spinning goes on for ten seconds after the tank is full, so that a notice repeated
            // by further spins would be counted.
            game.Wait(10);
            game.Machine.autoRun = false;
            game.FinishSpin();
            game.Wait(5);
            if (leaves) game.GoToLobby();
            game.Wait(40);
            game.CloseDialogs();
            Assert.DoesNotContain("CircleRoadGameStartDialog", game.Met);
            return ("CircleRoadGameDiceOverSpinCountDialog", 1);
        });

    /// <summary>Behind other news the invitation waits as well, and leads to the notice when it is dropped.</summary>
    [Fact]
    public void A_till_that_automatic_spins_have_filled_is_told_once_at_home() => Play(
        "CookingMaster", static call => FeatureTable.Get<CookingEvent>().StateOf(call)!.Score = 310, static game =>
        {
            var kitchen = CookingMasterManager.Instance;
            // An empty announcement takes the first place in the queue, so the invitation has to
            // wait behind it.
            BetweenSpins.Announce(static () => { });
            kitchen.OpenIndieGameStartDialog(kitchen.OpenCurrencyMaxDialog);
            // The notice is now asked for twice, here and as the invitation's follow-up, yet it
            // may appear only once.
            kitchen.OpenCurrencyMaxDialog();
            game.GoToLobby();
            Assert.DoesNotContain(nameof(CookingMasterStartDialog), game.Met);
            return ("CookingMasterMaximumCurrencyDialog", 1);
        });

    /// <summary>
    /// The fill must precede the restart, which lets the client start from the changed score. The
    /// play function runs after the first spin and may end in the lobby or at the machine.
    /// </summary>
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
            // Eight rounds of 20 seconds leave 160 seconds for late notices, and closing the
            // windows in each round makes way for those that wait behind them.
            for (var rest = 0; rest < 8; rest++)
            {
                game.Wait(20);
                game.CloseDialogs();
            }
            Assert.Equal(times, game.Met.Count(met => met == notice));
        });
}
