/*
 * Plays games across the end of an event and checks that the player loses nothing by it. Each test
 * seats a player with chosen events through PlayedGame.Run, prepares the server's state, then lets
 * the end come by stopping the round or by moving the clock. What the player holds is read before
 * the end and compared with what the game or the server's books show after it. Tests that collect
 * too late restart the game once more, because the prize is paid at the next visit. The tables at
 * the top serve the first test alone.
 */
using Events.Missions.Pass;
using Events.Snakes;
using Events.Tests.Missions;
using Events.TreasureHunt;
using Game.Account;
using Game.Actions;
using Game.Core;
using Game.Data;
using Game.Features;
using Server;
using Server.Events.LuckyVault;
using Server.Events.Travel;
using Server.Features;
using Server.Live;
using static Game.Data.DictionaryUtil;

namespace Events.Tests;

/// <summary>What is won or bought in an event's last hours stays the player's.</summary>
public sealed class LastDayTests
{
    /// <summary>The events with boosters, which are bought in packages or won on their boards.</summary>
    static readonly Dictionary<string, string[]> Boosters = new()
    {
        ["BingoGame"] = ["BingoBallBooster", "BingoChestBooster"],
        ["CircleRoadGame"] =
            ["CircleRoadGameCoinBooster", "CircleRoadGameLuckyBooster", "CircleRoadGameDiceBooster"],
        ["CookingMaster"] = ["CookingMasterCoinBooster", "CookingMasterBasketBooster"],
        ["SecPickGame"] = ["SecPickGameKeyBooster", "SecPickGameLuckyBooster", "SecPickGameFortuneBooster"],
        ["QuestGame"] = ["QuestPowerUp"],
        ["SnakeLadderGame"] = ["SnakeLadderGameSpinDiceBooster", "SnakeLadderGameSnakeRemoveBooster"],
        ["TreasureHunterGame"] = ["TreasureHunterGameLuckyPower", "TreasureHunterGameWishFortune"],
    };

    /// <summary>Lists of goals that are claimed in a dialog, and the prize that holds what was left in each.</summary>
    static readonly Dictionary<string, string> Goals = new()
    {
        ["BingoGameTask"] = "BingoGameGoals", ["CircleRoadGameTask"] = "CircleRoadGameGoals",
        ["CookingMasterTask"] = "CookingMasterGoals", ["CookingMasterCurrencyTask"] = "CookingMaster-",
        ["SecPickGameTask"] = "SecPickGameGoals", ["SnakeLadderGameTask"] = "SnakeLadderGameGoals",
    };

    /// <summary>
    /// Static fields are set in the order of the text, so this one has to stay below Boosters,
    /// whose keys it spreads. Seven keys and three more names make ten events.
    /// </summary>
    static readonly string[] Events = [.. Boosters.Keys, "FantacyTravelGame", "LuckyVaultGame", "DiamondChallenge"];

    /// <summary>
    /// Boosters are given twice, shortly before the end and a day after it, and must run once the
    /// events are back. Goals, boxes and keys are left unclaimed instead and must turn up as offers
    /// or items.
    /// </summary>
    [Fact]
    public void Boosters_goals_chests_and_keys_outlast_the_round() => PlayedGame.Run(
        Seat.Seasoned with { Events = Events }, game =>
        {
            var setup = game.Server.Setup;
            setup.Change(game.Uid, static call =>
            {
                // One box, one kept key and goals that are reached but not claimed are what the
                // end of the round finds. MissionChallenge is appended by hand because Goals has
                // no prize to name for it.
                FeatureTable.Get<TravelEvent>().StateOf(call)!.Boxes[3]++;
                FeatureTable.Get<LuckyVaultEvent>().StateOf(call)!.Gold[2] = LuckyVaultEvent.Held;
                foreach (var goal in Goals.Keys.Append("MissionChallenge").SelectMany(name =>
                    GetDictionaryValue(call.Player.State, "tasks", name)!.Values.Cast<Dict>()))
                    goal["status"] = (long)TaskState.Reached;
            });
            var ends = setup.RoundOf("QuestGame")!.Value.End;
            // Both times are in milliseconds, and dividing by 86,400,000.0 gives days with their
            // fraction. A round with three days left restarts the game 2.99 days on, 14.4 minutes
            // before its end.
            game.Restart(days: (ends - game.Now) / 86_400_000.0 - 0.01);
            foreach (var booster in Boosters.Values.SelectMany(static kinds => kinds))
                setup.Give(game.Uid, booster, 60);
            foreach (var name in Events) setup.StopEvent(name);
            game.Restart(days: 1);
            // The same gifts again, now that the events have been stopped for a day: a booster may
            // also arrive when its event is not running.
            foreach (var booster in Boosters.Values.SelectMany(static kinds => kinds))
                setup.Give(game.Uid, booster, 60);

            // The ids are matched by their beginnings. Assert.Single fails on a missing offer as
            // well as on a second one, so nothing may be lost or paid twice.
            var offers = setup.Read(game.Uid).Part("events").Keys.ToList();
            Assert.All(Goals.Values.Concat(["FantacyTravelGame-", "LuckyVaultGameKeys"]),
                name => Assert.Single(offers, id => id.StartsWith(name, StringComparison.Ordinal)));
            Assert.Contains("MissionDiamond", setup.Read(game.Uid).Part("items").Keys);

            foreach (var name in Events) setup.StartEvent(name);
            game.Restart(days: 1);
            // The check runs inside a change because Buffs.Runs needs the player's call. The kind
            // is passed on as the message, so a failure names the booster.
            setup.Change(game.Uid, static call => Assert.All(Boosters.Values.SelectMany(static kinds => kinds),
                kind => Assert.True(Buffs.Runs(call, kind), kind)));
        });

    [Fact]
    public void A_tap_after_the_end_is_told_that_time_is_up_and_costs_nothing() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["SnakeLadderGame"] }, game =>
        {
            // GiveBack counts in back how often the tap's price was returned, and the count runs
            // on over both taps.
            var (snakes, back) = (LiveEvents.Find("SnakeLadderGame")!, 0);
            game.Server.Setup.StopEvent("SnakeLadderGame");
            // The second tap shows that the first left nothing behind: back must be 1 after the
            // first and 2 after the second, with the player in the lobby each time.
            for (var taps = 1; taps <= 2; taps++)
            {
                Assert.True(snakes.PlayCard(new() { Ask = [], GiveBack = () => back++ }));
                game.Meet("TimeIsUpDialog");
                game.CloseDialogs();
                Assert.Equal((taps, "Lobby"), (back, game.Scene));
            }
            // The round is closed by now, and its goals with it.
            new ReceiveRewardRequest(new() { ["taskId"] = "1", ["taskName"] = "SnakeLadderGameTask" }, null).Send();
            game.Meet("TimeIsUpDialog");
        });

    [Fact]
    public void The_pass_pays_what_is_collected_after_the_season_at_the_next_visit_and_says_so() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["DailyMission", "MissionPass"] }, game =>
        {
            game.Server.Setup.Give(game.Uid, "MissionStar", 200);
            // 0.01 of a day is 14.4 minutes, which is enough to open the pass and collect while
            // the season still runs.
            game.Restart(days: (MissionPassManager.Instance.EndDateTime - ServerTime.Now).TotalDays - 0.01);
            game.CloseDialogs();
            game.OpenTab("MissionPass");
            game.Click("BtnCollectAll");
            game.Meet<MissionPassCollectRewardDialog>();
            // Both numbers are read while the dialog is open, since the offer can't be read from
            // it once it has closed.
            var (coins, offered) = (game.Coins, game.Number("ContentPanel/FreeContent/EventAward/Text"));
            // Fifteen minutes are more than the 14.4 that were left, so the season ends between
            // the dialog's opening and the tap on its button.
            game.Stage.Clock.Skip(TimeSpan.FromMinutes(15));
            game.Click("ContentPanel/BtnAccept");
            game.Meet("TimeIsUpDialog");
            game.CloseDialogs();
            Assert.Equal(coins, game.Coins);
            game.Restart();
            game.Accept("MissionPassSeasonEndDialog");
            // The late tap has added nothing to the coins, so the sum holds only if the season's
            // end pays exactly what the dialog had offered.
            Assert.Equal(coins + offered, game.Booked().Coins);
        });

    [Fact]
    public void So_does_the_diamond_mine() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass", "DiamondChallenge"] }, game =>
        {
            game.Server.Setup.Give(game.Uid, "MissionDiamond", 50);
            // 13.99 days and the fifteen minutes skipped below come to just over 14 days, so the
            // award is tapped after the end.
            game.Restart(days: 13.99);
            game.CloseDialogs();
            game.OpenTab("DiamondChallenge");
            game.Wait(2);
            var coins = game.Coins;
            game.Stage.Clock.Skip(TimeSpan.FromMinutes(15));
            game.Click(game.Find("Game/List").Get<Engine.Controls.ListView>()!.RowAt(0)!.Node.Find("Award")!);
            game.Meet("TimeIsUpDialog");
            game.CloseDialogs();
            Assert.Equal(coins, game.Coins);
            game.Restart();
            game.Accept("MissionDiamondChallengeAwardDialog");
            // The amount is not read beforehand, so this asks only that the books show more coins
            // than before.
            Assert.True(game.Booked().Coins > coins);
        });

    [Theory]
    [InlineData("SnakeLadderGame")]
    [InlineData("TreasureHunterGame")]
    public void Gems_for_an_event_that_ends_while_the_network_fails_come_back_and_the_game_goes_on(string name) =>
        PlayedGame.Run(Seat.Seasoned with { Events = [name] }, game =>
        {
            var gems = UserProfile.Instance.gems;
            game.Server.Setup.StopEvent(name);
            // The request goes out, but its reply is lost. Neither callback may run, which is why
            // both fail the test: the event has ended and nothing was bought.
            game.Offline("/", Fault.LoseReply, () =>
            {
                if (name == "SnakeLadderGame")
                    SnakeLadderGameManager.Instance.UseGemsForHelmet(20, static () => Assert.Fail());
                else
                    TreasureHunterGameManager.Instance.UseGemsForTreasureBox(
                        new() { ["useGems"] = 120L, ["slotIndex"] = 0 }, static _ => Assert.Fail());
            });
            game.Meet("TimeIsUpDialog");
            game.CloseDialogs();
            // The gems must equal the number read before the purchase, so a price that was taken
            // and not returned would show here.
            Assert.Equal((gems, "Lobby"), (UserProfile.Instance.gems, game.Scene));
        });
}
