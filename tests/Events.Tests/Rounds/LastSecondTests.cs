/*
 * Covers what crosses the end of a round: a purchase delivered late, a result heard in the next
 * round, a tap whose answer is still on its way. LateStore holds an order back and delivers it
 * later, and Lag delays the traffic with the server. OpenInTheLastMinutes sets the scene for the
 * tests that need an open event window about two minutes before the end. Several of them count
 * names in game.Met, so a message that is missing fails as one that is repeated does.
 */
using Engine.Input;
using Events.HatCarnival;
using Events.Tests.Sales;
using Game.Core;
using Game.Features;
using Server.Events.CircleRoad;
using Server.Events.Cooking;
using Server.Events.TopWinner;
using Server.Features;

namespace Events.Tests.Rounds;

/// <summary>What comes in the last second of a round, or after it.</summary>
public sealed class LastSecondTests
{
    /// <summary>The store delivers it between the carnivals, or only when the next one runs.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(28)]
    public void A_gold_track_that_is_delivered_late_is_for_the_next_carnival(int days) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["HatCarnival"] }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenHatCarnivalMainDialog");
            game.Meet<HatCarnivalMainDialog>();
            var late = LateStore.Hold(game, "Unlock/BtnBuy");
            // Both cases end 28 days after the purchase. With 10, the delivery comes between the
            // carnivals and 18 more days follow; with 28, it comes when the next one runs, and the
            // last restart adds no days.
            game.Restart(days: days);
            LateStore.Deliver(game, late);
            game.Restart(days: 28 - days);
            Assert.True(HatCarnivalManager.Instance.mIsPay);
        });

    /// <summary>The event is open again when he hears how its last round has ended.</summary>
    [Theory]
    [InlineData("TopWinner", "TopWinnerEndDialog")]
    [InlineData("CookingMaster", "CookingMasterEndDialog")]
    [InlineData("CircleRoadGame", "CircleRoadGameLeftAwardDialog")]
    public void Who_comes_back_in_the_next_round_isnt_told_that_it_is_over(string name, string dialog) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 60, Events = [name] }, game =>
        {
            // One change serves the three rows: an event without a state for this player gives
            // null and is skipped. The others get a little progress, so that there is a result to
            // tell about.
            game.Server.Setup.Change(game.Uid, call =>
            {
                if (FeatureTable.Get<TopWinnerEvent>().StateOf(call) is { } climb)
                    (climb.Difficulty, climb.Points) = (1, 1);
                if (FeatureTable.Get<CookingEvent>().StateOf(call) is { } kitchen) kitchen.Points = 1;
                if (FeatureTable.Get<CircleRoadEvent>().StateOf(call) is { } town) town.Building = 4;
            });
            game.Restart(days: 28);
            Assert.True(LiveEvents.Find(name)!.IsUnlock);
            game.Meet(dialog);
            // The space after "last" is part of the match and upper case doesn't matter, so "Last
            // round" passes, but "at last." doesn't.
            Assert.Contains("last ", game.Text(dialog + "/ContentPanel/Text"), StringComparison.OrdinalIgnoreCase);
        });

    /// <summary>The store's page lies open as the event ends, or the store delivers late.</summary>
    [Theory]
    [InlineData("CircleRoadGame", "LuckyBooster", true)]
    [InlineData("TreasureHunterGame", "RollTime", false)]
    public void What_is_booked_after_the_end_is_told_to_wait(string name, string booster, bool late) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = [name] }, game =>
        {
            OpenInTheLastMinutes(game, name);
            game.Click("Ledge/" + booster);
            var buy = $"Offers/{booster}/ContentPanel/BtnAccept";
            if (late)
            {
                var order = LateStore.Hold(game, buy);
                // About two minutes are left, so a jump of three goes past the end before the
                // order is delivered.
                game.Skip(TimeSpan.FromMinutes(3));
                LateStore.Deliver(game, order);
            }
            else
            {
                // Here the store's page is opened in time, and its purchase is confirmed after the
                // end.
                game.Click(buy);
                game.Skip(TimeSpan.FromMinutes(3));
                game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
            }
            game.Meet("PurchaseSuccessDialog");
            game.CloseDialogs();
            // Two more starts give the message the chance to come late or to come again; over the
            // whole test it must be met once.
            for (var start = 0; start < 2; start++)
            {
                game.Restart();
                game.CloseDialogs();
            }
            Assert.Single(game.Met, "GoodsKeptDialog");
        });

    /// <param name="lag">In frames, each way.</param>
    [Theory]
    [InlineData("TopWinner", "ContentPanel/Easy/Btn", 30)]
    [InlineData("TreasureHunterGame", "BtnRoll", 30)]
    [InlineData("BingoGame", "BtnRank", 30)]
    public void A_tap_in_the_last_second_is_told_once_that_time_is_up(string name, string button, int lag) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 60, Events = [name] }, game =>
        {
            OpenInTheLastMinutes(game, name);
            // Requests and answers are each held up by this many frames, which leaves a gap for
            // the end to fall into.
            game.Lag = () => (lag, lag);
            game.Input.Click(game.Find(button));
            game.Wait(0.1);
            // The clock jumps to the end right after the tap, while its answer is still under way.
            // Both the end itself and the late answer could then announce that time is up.
            game.Stage.Clock.Skip(LiveEvents.Find(name)!.GetExpireDateTime() - ServerTime.Now);
            // The second look catches a window that opens after the first one was closed, and Met
            // would count it too.
            for (var look = 0; look < 2; look++)
            {
                game.Wait(4);
                game.CloseDialogs();
            }
            Assert.Single(game.Met, "TimeIsUpDialog");
        });

    /// <summary>Who comes for the first time then is invited to something else.</summary>
    [Fact]
    public void Nobody_is_invited_to_a_sky_race_that_cant_begin() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 60, Greeted = true, Events = ["SkyRace"],
        Prepare = Seat.Welcomed,
    }, static game =>
    {
        // With no invitations on record, the player counts as one who comes for the first time.
        // After 2.9 days the race must not be entered there, which would mean that he had been
        // invited to it.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Part("invitations").Clear());
        game.Restart(days: 2.9);
        Assert.DoesNotContain("SkyRace", game.Server.Setup.Read(game.Uid).Part("invitations").Keys);
    });

    /// <summary>
    /// Moves to two minutes before the end first and opens the event's window after that, so that
    /// little but those two minutes is left to the caller. Dialogs are closed in between, so that
    /// the one waited for is the event's own.
    /// </summary>
    static void OpenInTheLastMinutes(PlayedGame game, string name)
    {
        var manager = LiveEvents.Find(name)!;
        game.Skip(manager.GetExpireDateTime() - ServerTime.Now - TimeSpan.FromMinutes(2));
        game.CloseDialogs();
        manager.OpenIndieGameMainPanelDialog();
        game.Until(() => game.Dialogs.Count > 0);
        game.Wait(2);
    }
}
