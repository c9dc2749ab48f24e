/*
 * Plays sessions through PlayedGame.Run, each from a Seat and a story, and checks what the player
 * keeps once an event's time is up. A story brings the end about in one of two ways: it stops the
 * event on the server, or it moves time to just before the end and then past it with a dialog
 * open. After that it taps, looks for TimeIsUpDialog and compares balances, or reads whether a
 * text still promises something for later. Boosters, Goals and Events serve the first story, and
 * Tuesday gives the herd and the dash a fixed calendar.
 */
using Events.DefendFarm;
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
using Server.Events.CircleRoad;
using Server.Events.LuckyVault;
using Server.Events.Travel;
using Server.Features;
using Server.Live;
using static Game.Data.DictionaryUtil;

namespace Events.Tests.Rounds;

/// <summary>What is won or bought in an event's last hours stays the player's, and no more is promised.</summary>
public sealed class RoundEndTests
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
    /// The seven keys of Boosters and three events without boosters of their own here. The same
    /// list fills the seat and is stopped and started again, so an event that is added to Boosters
    /// goes through the whole story too.
    /// </summary>
    static readonly string[] Events = [.. Boosters.Keys, "FantacyTravelGame", "LuckyVaultGame", "DiamondChallenge"];

    /// <summary>
    /// A Tuesday at midnight UTC, so that an offset in days can be read as weekday and hour: 6.5 is
    /// the following Monday at noon, 2.6 is Thursday at 14:24.
    /// </summary>
    static readonly DateTime Tuesday = new(2030, 1, 15, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Each booster is given twice, shortly before the end and a day after the events have stopped,
    /// while goals, a box and gold are left unclaimed. A day after the stop the leftovers must be
    /// on offer once each, and a day after the events start again the boosters must run.
    /// </summary>
    [Fact]
    public void Boosters_goals_chests_and_keys_outlast_the_round() => PlayedGame.Run(
        Seat.Seasoned with { Events = Events }, game =>
        {
            var setup = game.Server.Setup;
            // The end of QuestGame's round stands for that of all ten events when the clock is
            // set. The others needn't end at the same moment, as each is stopped by name below.
            var ends = setup.RoundOf("QuestGame")!.Value.End;
            setup.Change(game.Uid, call =>
            {
                // What waits on the tracks comes every third day, and had just come before the end.
                call.Player.State["handedOver"] = ends;
                // A box at index 3 and the gold filled up to Held are left as they are, so that
                // the end has something to turn into the FantacyTravelGame- and LuckyVaultGameKeys
                // offers asserted below.
                FeatureTable.Get<TravelEvent>().StateOf(call)!.Boxes[3]++;
                FeatureTable.Get<LuckyVaultEvent>().StateOf(call)!.Gold[2] = LuckyVaultEvent.Held;
                // Marks the goals of the six lists and of MissionChallenge as reached but not
                // claimed. A list that is missing from the player's state fails here, not later as
                // a missing offer.
                foreach (var goal in Goals.Keys.Append("MissionChallenge").SelectMany(name =>
                    GetDictionaryValue(call.Player.State, "tasks", name)!.Values.Cast<Dict>()))
                    goal["status"] = (long)TaskState.Reached;
            });
            // The difference is in milliseconds and is turned into days. With three days left,
            // 259,200,000 / 86,400,000 - 0.01 gives 2.99, so play resumes 14 minutes and 24
            // seconds before the end.
            game.Restart(days: (ends - game.Now) / 86_400_000.0 - 0.01);
            foreach (var booster in Boosters.Values.SelectMany(static kinds => kinds))
                setup.Give(game.Uid, booster, 60);
            // Stopped only after the first gift of boosters, so that those were received while the
            // events ran; the second gift, a day later, finds them over.
            foreach (var name in Events) setup.StopEvent(name);
            game.Restart(days: 1);
            foreach (var booster in Boosters.Values.SelectMany(static kinds => kinds))
                setup.Give(game.Uid, booster, 60);

            // Each has its own, or has been put together with others.
            var offers = setup.Read(game.Uid).Part("events").Keys.Concat(setup.Read(game.Uid).Part("claimed").Keys)
                .ToList();
            // Eight prefixes, each with exactly one id in events and claimed together: none would
            // mean that something was lost, two that it was handed out twice. The hyphen in
            // CookingMaster- keeps CookingMasterGoals from matching as well.
            Assert.All(Goals.Values.Concat(["FantacyTravelGame-", "LuckyVaultGameKeys"]),
                name => Assert.Single(offers, id => id.StartsWith(name, StringComparison.Ordinal)));
            // Diamonds are looked for among the items, as they are no offer of their own. Only the
            // entry is checked, not its amount.
            Assert.Contains("MissionDiamond", setup.Read(game.Uid).Part("items").Keys);

            foreach (var name in Events) setup.StartEvent(name);
            game.Restart(days: 1);
            // Checked inside Change, because Buffs.Runs needs the server's call. The kind is
            // passed as the message, so that a failure names the booster out of the fifteen.
            setup.Change(game.Uid, static call => Assert.All(Boosters.Values.SelectMany(static kinds => kinds),
                kind => Assert.True(Buffs.Runs(call, kind), kind)));
        });

    [Fact]
    public void A_tap_after_the_end_is_told_that_time_is_up_and_costs_nothing() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["SnakeLadderGame"] }, game =>
        {
            // Counts how often the card's stake is given back, to be compared with the number of
            // taps.
            var (snakes, back) = (LiveEvents.Find("SnakeLadderGame")!, 0);
            game.Server.Setup.StopEvent("SnakeLadderGame");
            for (var taps = 1; taps <= 2; taps++)
            {
                // PlayCard has to return true even though the event is stopped: the tap counts as
                // handled, and GiveBack is what undoes its cost.
                Assert.True(snakes.PlayCard(new() { Ask = [], GiveBack = () => back++ }));
                game.Meet("TimeIsUpDialog");
                game.CloseDialogs();
                // After the first tap this expects (1, Lobby), after the second (2, Lobby). A
                // stake that is returned twice or not at all breaks the count, and a tap that
                // still opens the board breaks the scene.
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
            // Leaves 0.01 day, or 14 minutes and 24 seconds, of the season. That is enough to get
            // the stars and open the dialog, and less than the 15 minutes skipped later.
            game.Restart(days: (MissionPassManager.Instance.EndDateTime - ServerTime.Now).TotalDays - 0.01);
            // The stars have to come before the season ends, and the restart after them lets the
            // game load what they have unlocked.
            game.Server.Setup.Give(game.Uid, "MissionStar", 200);
            game.Restart();
            game.CloseDialogs();
            game.OpenTab("MissionPass");
            game.Click("BtnCollectAll");
            game.Meet<MissionPassCollectRewardDialog>();
            // Both are read while the dialog is open and before the end: the balance that the late
            // tap must leave alone, and the sum shown, which the next visit has to pay.
            var (coins, offered) = (game.Coins, game.Number("ContentPanel/FreeContent/EventAward/Text"));
            game.Stage.Clock.Skip(TimeSpan.FromMinutes(15));
            game.Click("ContentPanel/BtnAccept");
            game.Meet("TimeIsUpDialog");
            game.CloseDialogs();
            // The late tap pays nothing by itself. If it did, the payment at the next visit would
            // be a second one.
            Assert.Equal(coins, game.Coins);
            game.Restart();
            game.Accept("MissionPassSeasonEndDialog");
            // Compares the server's balance with the sum that the dialog had shown, so the award
            // after the season may be neither smaller nor larger than what was offered within it.
            Assert.Equal(coins + offered, game.Booked().Coins);
        });

    [Fact]
    public void So_does_the_diamond_mine() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass", "DiamondChallenge"] }, game =>
        {
            // Day 14 is 14 minutes and 24 seconds away, so the 15 minutes skipped below lead past
            // it while the list is open.
            game.Restart(days: 13.99);
            game.Server.Setup.Give(game.Uid, "MissionDiamond", 50);
            game.Restart();
            game.CloseDialogs();
            game.OpenTab("DiamondChallenge");
            game.Wait(2);
            var coins = game.Coins;
            game.Stage.Clock.Skip(TimeSpan.FromMinutes(15));
            // Taps the award in the list's first row, which the 50 diamonds given above are meant
            // to have earned. The list must have been built by then, hence the wait before.
            game.Click(game.Find("Game/List").Get<Engine.Controls.ListView>()!.RowAt(0)!.Node.Find("Award")!);
            game.Meet("TimeIsUpDialog");
            game.CloseDialogs();
            Assert.Equal(coins, game.Coins);
            game.Restart();
            game.Accept("MissionDiamondChallengeAwardDialog");
            // No amount was read from the row, so this asks only that the server has booked more
            // than before, not how much.
            Assert.True(game.Booked().Coins > coins);
        });

    [Theory]
    [InlineData("SnakeLadderGame")]
    [InlineData("TreasureHunterGame")]
    public void Gems_for_an_event_that_ends_while_the_network_fails_come_back_and_the_game_goes_on(string name) =>
        PlayedGame.Run(Seat.Seasoned with { Events = [name] }, game =>
        {
            // Taken before the event is stopped, as the balance that has to be back at the end.
            var gems = UserProfile.Instance.gems;
            game.Server.Setup.StopEvent(name);
            // The event is already over when the request goes out, and its reply is lost. The game
            // therefore has to find out about the end afterwards and undo what it had taken off
            // the shown gems.
            game.Offline("/", Fault.LoseReply, () =>
            {
                // The two events spend gems through managers of their own, so each has its branch.
                // The callbacks fail the test when called: neither manager may report the gems as
                // used.
                if (name == "SnakeLadderGame")
                    SnakeLadderGameManager.Instance.UseGemsForHelmet(20, static () => Assert.Fail());
                else
                    TreasureHunterGameManager.Instance.UseGemsForTreasureBox(
                        new() { ["useGems"] = 120L, ["slotIndex"] = 0 }, static _ => Assert.Fail());
            });
            game.Meet("TimeIsUpDialog");
            game.CloseDialogs();
            Assert.Equal((gems, "Lobby"), (UserProfile.Instance.gems, game.Scene));
        });

    /// <param name="pays">The store's page is open when the event ends.</param>
    [Theory]
    [InlineData("CircleRoadGame", "LobbyCircleRoadGameButton", "LuckyBooster", false)]
    [InlineData("CircleRoadGame", "LobbyCircleRoadGameButton", "LuckyBooster", true)]
    [InlineData("TreasureHunterGame", "LobbyTreasureHunterGameButton", "LuckyPower", false)]
    public void The_shop_for_boosters_closes_with_its_event(string name, string door, string booster, bool pays) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 60, Events = [name] }, game =>
        {
            // The dialog is named after the event, for example CircleRoadGameBuffDialog.
            var shop = name + "BuffDialog";
            // Goes to two minutes before the end. The three minutes skipped further down then lead
            // to about one minute after it, with the shop open all the while.
            game.Skip(LiveEvents.Find(name)!.GetExpireDateTime() - ServerTime.Now - TimeSpan.FromMinutes(2));
            game.CloseDialogs();
            game.Click(door);
            game.Click("Ledge/" + booster);
            game.Until(() => game.Shows(shop));
            var coins = game.Coins;
            // Opens the store's page in time but leaves it unconfirmed, so that the end falls
            // between the tap and the payment.
            if (pays) game.Click($"Offers/{booster}/ContentPanel/BtnAccept");
            game.Skip(TimeSpan.FromMinutes(3));
            // Holds in either case: the shop goes with its event even when the store's page is
            // still open above it.
            Assert.False(game.Shows(shop));
            if (!pays) return;
            // A payment that was begun in time may be finished after the end. It must still bring
            // coins, and the game and the server must agree on the balance.
            game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
            game.CloseDialogs();
            Assert.True(game.Coins > coins);
            Assert.Equal(game.Booked().Coins, game.Coins);
        });

    [Theory]
    [InlineData("BingoGame")]
    [InlineData("BrixaQuest")]
    [InlineData("CookingMaster")]
    [InlineData("SecPickGame")]
    public void A_window_that_closes_with_its_event_says_why(string name) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = [name] }, game =>
        {
            game.Skip(LiveEvents.Find(name)!.GetExpireDateTime() - ServerTime.Now - TimeSpan.FromMinutes(2));
            game.CloseDialogs();
            LiveEvents.Find(name)!.OpenIndieGameMainPanelDialog();
            // The window has to be open before time moves on; otherwise the story would only show
            // that it can't be opened after the end.
            game.Until(() => game.Dialogs.Count > 0);
            game.Wait(2);
            game.Skip(TimeSpan.FromMinutes(3));
            // The pattern matches a list of exactly one dialog with this name, so the event's
            // window must have gone and nothing else may have opened beside the notice.
            game.Until(() => game.Dialogs is [{ Node.Name: "TimeIsUpDialog" }]);
        });

    [Fact]
    public void A_package_that_is_tapped_as_the_event_ends_says_that_time_is_up() => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = ["CircleRoadGame"] }, static game =>
        {
            game.CloseDialogs();
            game.Click("LobbyCircleRoadGameButton");
            game.Click("Ledge/LuckyBooster");
            game.Until(() => game.Shows("CircleRoadGameBuffDialog"));
            // Stopped on the server while the shop is open, so the tap that follows is made on an
            // offer that is still shown.
            game.Server.Setup.StopEvent("CircleRoadGame");
            game.Click("Offers/LuckyBooster/ContentPanel/BtnAccept");
            game.Meet("TimeIsUpDialog");
            // The refusal must be told as the end of the event, not as a failed purchase.
            Assert.False(game.Shows("PurchaseFailDialog"));
        });

    /// <summary>All cows are lost in a night of a week that ends with it, or goes on.</summary>
    [Theory]
    [InlineData(6.5, false, "UTC")]
    [InlineData(3.5, true, "UTC")]
    [InlineData(6.1, false, "America/New_York")]
    [InlineData(6.1, false, "Asia/Tokyo")]
    [InlineData(5.9, true, "Asia/Tokyo")]
    public void A_new_herd_is_promised_only_if_one_comes(double day, bool comes, string zone) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 30, Events = ["DefendFarm"], Start = Tuesday, Zone = TimeZoneInfo.FindSystemTimeZoneById(zone),
        }, game =>
        {
            // The week's last day counts in UTC, not in the player's zone. Day 6.1 is Monday 02:24
            // UTC: no herd comes, though it is still Sunday evening in New York. Day 5.9 is Sunday
            // 21:36 UTC: one comes, though it is already Monday in Tokyo.
            game.Restart(days: day);
            game.CloseDialogs();
            DefendFarm.DefendFarmStory.Begin(game);
            game.CloseDialogs();
            // The forty minutes let the night that was begun run out, after which the aliens'
            // dialog leads to the panel that tells of the loss.
            game.Skip(TimeSpan.FromMinutes(40));
            game.Until(() => game.Dialogs.OfType<DefendFarmAlienDialog>().Any());
            game.Meet<DefendFarmMainDialog>();
            game.Click("FailPanel/BlackMask");
            Assert.Equal(comes, game.Text("FailPanel/2/Text").Contains("tomorrow", StringComparison.Ordinal));
        });

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void So_is_a_new_dash(int daysLeft, bool comes) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = ["CircleRoadGame"], Start = Tuesday }, game =>
        {
            // One day left gives 1.6, Wednesday at 14:24 UTC; none gives 2.6, the same hour on
            // Thursday. Only in the first case does another day of the event follow.
            game.Restart(days: 2.6 - daysLeft);
            game.CloseDialogs();
            game.Server.Setup.Change(game.Uid, static call =>
            {
                // Sets the place on the board and the score directly, and the ten laps counted
                // next finish the dash without any dice. The restart afterwards makes the game
                // load this state.
                var state = FeatureTable.Get<CircleRoadEvent>().StateOf(call)!;
                (state.Site, state.Score) = (23, 20);
                for (var laps = 0; laps < 10; laps++) Tasks.Count(call, "CircleRoadCircle");
            });
            game.Restart();
            game.CloseDialogs();
            game.Click("LobbyCircleRoadGameButton");
            game.Until(() => game.Shows("CircleRoadGameDashAwardDialog"));
            game.Wait(1);
            Assert.Equal(comes, game.Text("CircleRoadGameDashAwardDialog/ContentPanel/Text")
                .Contains("tomorrow", StringComparison.Ordinal));
        });

    /// <summary>It takes four hours, and the trip may end before.</summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(3, false)]
    public void So_is_the_next_souvenir(int hoursLeft, bool comes) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 60, Events = ["FantacyTravelGame", "WinnerClub"],
            Prepare = static (server, uid) => server.Setup.Give(uid, "WinnerClub", 7),
        }, game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
            {
                // Puts the trip where a souvenir can be collected at once, so that the text about
                // the next one can be read without playing up to it.
                var state = FeatureTable.Get<TravelEvent>().StateOf(call)!;
                (state.Node, state.SouvenirAt) = (2, [0]);
            });
            // Works back from the end: with 120 hours left and hoursLeft at 20, the game moves on
            // by 100 hours, about 4.17 days. Twenty hours leave room for the next four-hour wait,
            // three don't.
            var left = LiveEvents.Find("FantacyTravelGame")!.GetExpireDateTime() - ServerTime.Now;
            game.Restart(days: (left - TimeSpan.FromHours(hoursLeft)).TotalDays);
            game.CloseDialogs();
            game.Click("LobbyFantacyTravelGameButton");
            game.Click("Tip/AwardPanel/Collect/BtnCollect");
            game.Until(() => game.Shows("FantacyTravelGameLevelBuffAwardDialog"));
            game.Wait(1);
            Assert.Equal(comes, game.Text("FantacyTravelGameLevelBuffAwardDialog/ContentPanel/Text")
                .Contains("Come back", StringComparison.Ordinal));
        });
}
