/*
 * Checks the client while answers are under way: which windows may open, when the waiting picture
 * shows, and that coins and gems count once whatever the order of the answers. game.Lag gives the
 * frames to the server and back, 60 to a second, and a request keeps the lag that held when it was
 * sent, so tests change it between requests to let one overtake another. Many waits are placed
 * between two expected answers and must be recalculated when a lag changes. The static constructor
 * registers the rewards that some tests claim by name.
 */
using Engine.Input;
using Engine.Objects;
using Events.Leagues;
using Events.Missions.Daily;
using Events.Missions.Diamonds;
using Events.SkyRace;
using Game.Account;
using Game.Actions;
using Game.Audio;
using Game.Data;
using Game.Dialogs;
using Game.Network;
using Game.Platform;
using Game.Shop;
using Game.Slots.Data;
using Game.UI;
using Game.UI.Displays;
using Server.Events.Leagues;
using Server.Events.SkyRace;
using Server.Events.Snakes;
using Server.Features;
using Server.Live;
using Server.Requests;

namespace Events.Tests.Answers;

/// <summary>Windows that ask the server before they open, while its answers take seconds.</summary>
public sealed class SlowAnswerTests
{
    /// <summary>
    /// Used for the coins the client adds itself and for the prize the server holds back, so both
    /// weigh the same in the balance test.
    /// </summary>
    const long Gift = 1_000_000;

    /// <summary>
    /// A key of its own, SlowAnswerTestsGems, as the coins' reward is registered under the plain
    /// class name.
    /// </summary>
    const string Gems = nameof(SlowAnswerTests) + nameof(Gems);

    /// <summary>
    /// Runs once before the first test, so the names are known when a request claims them. The
    /// coins go through HoldBack and the gems are booked directly.
    /// </summary>
    static SlowAnswerTests()
    {
        Claims.AddReward(nameof(SlowAnswerTests), static call =>
            Rewards.HoldBack(call, () => call.Player.Coins += Gift));
        Claims.AddReward(Gems, static call => call.Player.Gems += 50);
    }

    /// <summary>
    /// The answer takes three seconds. After one the waiting picture must show, and after five the
    /// race's window must be the only one left.
    /// </summary>
    [Fact]
    public void An_invitation_shows_that_it_waits_and_leads_on_with_the_answer() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["SkyRace"] }, static game =>
        {
            game.Do("OpenSkyRaceActivityDialog");
            game.Meet<SkyRaceActivityDialog>();
            game.Lag = static () => (90, 90);
            game.Input.Click("SkyRaceActivityDialog/ContentPanel/BtnAccept");
            game.Wait(1);
            Assert.True(game.Shows("WaitingDailog/BgImage"));
            game.Wait(4);
            Assert.IsType<SkyRaceMainDialog>(Assert.Single(game.Dialogs));
        });

    /// <summary>
    /// The answer to the league's button comes after nine seconds. At 5.5 nothing is open; then the
    /// player either waits until 9.5 or opens the shop and buys at 7.5. That purchase is answered
    /// only at 16.5, so its waiting picture still shows at 11.5.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_late_answer_opens_nothing_over_what_the_player_has_chosen(bool chooses) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Leagues"] }, game =>
        {
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 3000);
            game.Restart();
            game.CloseDialogs();
            game.Lag = static () => (270, 270);
            game.Input.Click("LobbyBrixaLeaguesButton");
            game.Wait(5.5);
            Assert.Empty(game.Dialogs);
            if (chooses)
            {
                game.Input.Click("TopBar/Middle/Coins/BtnBuy");
                game.Wait(2);
                game.Input.Click("Credits5/BuyBtn");
            }
            game.Wait(4);
            Assert.Equal(chooses ? typeof(ShopDialog) : typeof(BrixaLeaguesMainDialog), game.Dialogs[0].GetType());
            // His purchase still waits for its own answer.
            Assert.Equal(chooses, game.Shows("WaitingDailog"));
        });

    /// <summary>What was asked before it is answered meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_purchase_waits_for_its_own_answer(bool claims) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Wait(2);
        game.Lag = static () => (100, 100);
        if (claims) new UpdateReward("", "Remove", [], "", null).Send();
        else UserProfile.Instance.IncreaseBalance(0, AddCoinType.activity);
        game.Wait(1);
        game.Input.Click("Credits5/BuyBtn");
        // Each answer takes 200 frames, about 3.3 seconds. The earlier request is answered at 3.3
        // and the purchase at 4.3, so this look at 3.6 falls between them: the first answer
        // mustn't take away the picture of the second.
        game.Wait(2.6);
        Assert.True(game.Shows("WaitingDailog"));
    });

    /// <summary>Answers to what was asked before and after come first.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gems_that_go_for_a_mission_stay_away_and_those_that_come_meanwhile_stay(bool refused) => PlayedGame.Run(
        Seat.Seasoned with { Level = 12, Events = ["DailyMission", "DiamondChallenge"] }, game =>
        {
            var (profile, had) = (UserProfile.Instance, UserProfile.Instance.gems);
            var mission = DailyMissionManager.Instance.GetCurrentMission()!;
            // The server knows no task of this name and refuses, after which the ten gems must
            // come back.
            if (refused) mission.taskName = "none";
            // The balance request is answered after half a second, before the look at one second.
            // It knows nothing of the gems spent since, yet mustn't bring them back.
            game.Lag = static () => (0, 30);
            profile.IncreaseBalance(0, AddCoinType.activity);
            game.Wait(0.1);
            // The mission's answer takes 2.5 seconds, so the gift of 50 gems below, sent without
            // lag, is answered first.
            game.Lag = static () => (0, 150);
            MissionDiamondChallengeManager.Instance.UseGemsComplete(10, mission, null);
            game.Wait(1);
            Assert.Equal(had - 10, profile.gems);
            game.Lag = null;
            new ReceiveRewardRequest(new() { ["receiveType"] = Gems }, null).Send();
            game.Wait(3);
            // With the mission paid, 50 come and 10 go, which makes 40 more; when it is refused,
            // the full 50 remain.
            Assert.Equal(had + (refused ? 50 : 40), profile.gems);
            Assert.Equal(profile.gems, game.Server.Setup.Read(game.Uid).Gems);
            // The refused request leaves errors in the log, which are expected only in that case.
            if (!refused) return;
            game.Errors.Expect("No such task");
            game.Errors.Expect("UpdateStatusRequest");
        });

    /// <summary>What was asked while the store charged is answered between the credit and its own answer.</summary>
    [Fact]
    public void Gems_of_a_levels_bundle_come_once_and_stay() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call => call.Player.Part("LevelBundles")["multiplier"] = 2.0);
        game.Receive("OpenLevelBundleDialog", "{'Level':'100','Sku':'LevelBundle_4_99','Multiplier':2}");
        var had = UserProfile.Instance.gems;
        var all = had + game.Number("LevelBundleDialog/ContentPanel/Unit/Text");
        game.Click("LevelBundleDialog/ContentPanel/BtnAccept");
        game.Meet("LocalStoreDialog");
        game.Lag = static () => (0, 90);
        game.Input.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        // A new entry is made at each change of the gems. A second credit or a fall in between
        // would leave more than the two values expected at the end.
        var seen = new List<long> { had };
        for (var frame = 0; frame < 600; frame++)
        {
            // This request goes out 45 frames after the tap and comes back 90 frames later, with a
            // record of its own that mustn't disturb the credit.
            if (frame == 45) UserProfile.Instance.IncreaseBalance(0, AddCoinType.activity);
            game.Step();
            if (UserProfile.Instance.gems is var gems && gems != seen[^1]) seen.Add(gems);
        }
        Assert.Equal([had, all], seen);
        Assert.Equal(all, game.Server.Setup.Read(game.Uid).Gems);
    });

    /// <summary>
    /// The client credits the gems, but the request that follows is lost and the game is killed.
    /// The next run has to settle the purchase without adding the gems a second time, even for a
    /// moment, which is why an onlooker keeps the highest count.
    /// </summary>
    [Fact]
    public void A_purchase_that_was_credited_before_a_kill_counts_once_in_the_next_run()
    {
        var eye = new MostGems();
        PlayedGame.Run(Seat.Seasoned with { Onlooker = eye }, game =>
        {
            PaymentManager.BuyCoins(PaymentManager.GetInstance.getGemSku("Gems_0_99")!);
            game.Meet("LocalStoreDialog");
            var had = UserProfile.Instance.gems;
            // Only requests to paths ending in "hr" are lost; the others still reach the server.
            game.Server.Faults = static path => path.EndsWith("hr") ? Server.Fault.LoseRequest : Server.Fault.None;
            game.Input.Click("LocalStoreDialog/ContentPanel/BtnAccept");
            game.Until(() => UserProfile.Instance.gems > had);
            var all = UserProfile.Instance.gems;
            game.Wait(0.1);
            game.Server.Faults = null;
            game.Lag = static () => (0, 15);
            game.Restart(killed: true);
            game.Wait(4);
            Assert.Equal(all, eye.Most);
            Assert.Equal(all, game.Server.Setup.Read(game.Uid).Gems);
            game.Errors.Forgive("SlotUpdataAsset");
        });
    }

    /// <summary>
    /// A look at the end would miss gems that rose too high and were corrected, so this remembers
    /// the peak over both runs.
    /// </summary>
    sealed class MostGems : IOnlooker
    {
        public long Most { get; private set; }

        public void Meets(PlayedGame game, UIDialog dialog, bool wanted) { }
        public void Picture(PlayedGame game, string title) { }

        public void Sees(PlayedGame game)
        {
            // The loading scene is left out, so what the profile holds there doesn't count.
            if (game.Scene != "Loading") Most = Math.Max(Most, UserProfile.Instance.gems);
        }
    }

    /// <summary>Each answer knows only what the server had booked by then.</summary>
    [Fact]
    public void Gifts_that_are_collected_faster_than_answers_come_all_count_at_once() => PlayedGame.Run(Seat.Seasoned,
        static game =>
    {
        var (before, collected) = (game.Coins, 0);
        // The first gift reaches the server at frame 40 and its answer comes at frame 80. By then
        // three gifts have been collected, at frames 0, 30 and 60, but the answer knows only one;
        // the client must keep the other two on top.
        game.Lag = static () => (40, 40);
        for (var frame = 0; frame < 400; frame++)
        {
            if (frame % 30 == 0 && collected < 4)
            {
                UserProfile.Instance.IncreaseBalance(1_000_000, AddCoinType.activity);
                Game.Features.Kit.Payout.Fly(game.Find("TopBar/Middle/Gems"));
                collected++;
            }
            game.Step();
            // Compared in each frame, so a balance that drops with an old answer and recovers with
            // the next is caught.
            Assert.Equal(before + collected * 1_000_000, game.Coins);
        }
        Assert.Equal(game.Coins, game.Number("TopBar/Middle/Coins/Text"));
    });

    /// <summary>
    /// What comes first is answered after a second, the gift behind it at once: with a record that has both.
    /// </summary>
    [Theory]
    [InlineData("gift")]
    [InlineData("prize")]
    [InlineData("level")]
    public void The_balance_shows_what_has_come_and_never_falls_whichever_answer_is_first(string first) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Enter();
            if (first == "level")
                game.Server.Setup.Change(game.Uid,
                    static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            // Forces a winning spin, which the check of onceSpinWinCoins below confirms. Without a
            // win, nothing would show whether the display gives it away too early.
            SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win2,5", ["Hit"] = true };
            var had = game.Coins;
            game.Lag = static () => (0, 60);
            game.Input.Click("BottomBar/BtnSpin");
            game.Until(() => game.Machine.spinning);
            Assert.True(game.Machine.onceSpinWinCoins > 0);
            // From here on, had is the most that may be shown while the reels run: the old balance
            // less the bet, plus the gifts that Collect adds. The spin's win and the held-back
            // prize stay out of it.
            had -= game.Machine.currentBetNumber;
            if (first == "gift") Collect();
            if (first == "prize")
                new ReceiveRewardRequest(new() { ["receiveType"] = nameof(SlowAnswerTests) }, null).Send();
            game.Step();
            // The gift below is answered at once and so overtakes what was sent with a second's
            // lag. With "gift" first the limit ends two million above the balance after the bet,
            // otherwise one million.
            game.Lag = null;
            Collect();

            var balance = game.Find("TopBar/Middle/Coins/Text").Get<IncreaseText>()!;
            var shown = balance.display;
            // The condition serves as a look at each step. It returns false so that the spin runs
            // to its end.
            game.FinishSpin(() =>
            {
                Assert.True(balance.display >= shown, "The balance falls");
                shown = balance.display;
                if (game.Machine.machineController.ReelsRun) Assert.InRange(shown, 0, had);
                return false;
            });
            // Prizes still held back are paid out now; only then can the display equal what the
            // server has booked.
            ComingCoins.Current.PayPrizes();
            Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Number("TopBar/Middle/Coins/Text"));

            void Collect()
            {
                had += Gift;
                UserProfile.Instance.IncreaseBalance(Gift, AddCoinType.activity);
                Game.Features.Kit.Payout.Fly(game.Find("TopBar/Middle/Gems"));
            }
        });

    /// <summary>The coins and gems of a list come with the answer. A notice has gone by then if that is late.</summary>
    [Theory]
    [InlineData("Empty", 0, 2)] // A letter.
    [InlineData("OpenGift", 0, 2)]
    [InlineData("OpenGift", 60, 0)]
    [InlineData("OpenGiveRewardDialog", 60, 2)]
    public void What_a_button_claims_flies_once_and_reaches_the_balance(string action, int lag, int flights) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            // One event serves all cases, as its Result decides how it is shown. The server gets
            // it as well as the client, because the claim is answered from the server's record.
            var sent = Json.ParseDict($$"""
                {
                  "Result": "{{action}}", "TriggerPoint": "AtOnce", "Para": {
                    "inbox": { "Priority": 99, "content": "For you" },
                    "ButtonAction": { "Type": "AddRewards", "Para": {
                      "Reward": [{ "Type": "Coins", "Count": 5000000 }, { "Type": "Gems", "Count": 27 }]
                    } }
                  }
                }
                """)!;
            game.Server.Setup.Change(game.Uid, call => ServerEvents.Add(call, "prize", sent));
            var prize = EventManager.Instance.CreateQMEvent(sent);
            // A letter is opened from the mailbox, while the other kinds are started directly.
            if (action == "Empty") game.Click("BtnMail");
            else prize.doAction();
            game.Until(() => game.Dialogs.Count > 0);
            game.Wait(2);
            // Taken after the window has opened and before the tap, so the differences below are
            // the claim's alone.
            var (coins, gems, flown) = (game.Coins, UserProfile.Instance.gems, 0);
            // Counts flights: two stand for coins and gems, one each. When the notice has gone
            // before a two-second answer, none is expected, but the amounts must still arrive.
            game.Stage.Bus.Listen<Node, PathType, int>(AddAmount.CollectBonus, (_, _, _) => flown++);
            game.Lag = () => (lag, lag);
            game.Click(action == "Empty" ? "InboxItem/BtnAccept" : "ContentPanel/BtnAccept");
            game.Wait(5);
            game.CloseDialogs();
            Assert.Equal((coins + 5_000_000, gems + 27, flights),
                (game.Number("TopBar/Middle/Coins"), game.Number("TopBar/Middle/Gems"), flown));
        });

    /// <summary>The server books it after the sign-up, whose answer comes last.</summary>
    [Fact]
    public void A_gift_that_overtakes_the_answer_to_the_next_sign_up_counts() => PlayedGame.Run(Seat.Seasoned,
        static game =>
        {
            // The gift needs 40 frames to the server and none back. The sign-up is sent a frame
            // later, arrives at once and answers after 60, so its record lacks the gift although
            // it comes last.
            game.Lag = static () => (40, 0);
            UserProfile.Instance.IncreaseBalance(1_000_000, AddCoinType.activity);
            game.Step();
            game.Lag = static () => (0, 60);
            game.BeginAnew();
            game.Lag = null;
            game.Settle();
            // Both sides are compared after everything has settled, so a gift wiped out by the
            // older record would show as a difference.
            Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Coins);
        });

    /// <summary>Else the club's hall would open over whatever he has chosen since.</summary>
    [Fact]
    public void Who_joins_a_club_waits_for_its_door() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["BrixaClan"] }, static game =>
        {
            game.Click("LobbyBrixaClanButton");
            var clubs = game.Meet("BrixaClanMainDialog");
            game.Lag = static () => (120, 120);
            game.Input.Click(game.Find("ClubList").Get<Engine.Controls.ListView>()!.RowAt(0)!.Node.Find("BtnJoin")!);
            // Halfway through the four seconds of the answer, the close button must be out of
            // reach. Two seconds after the answer, the club's window must be the only one.
            game.Wait(2);
            Assert.False(game.Reaches(clubs.BtnClose!.Node));
            game.Wait(4);
            Assert.Equal("BrixaClanClubMainDialog", Assert.Single(game.Dialogs).Node.Name);
        });

    /// <summary>A claim that takes long holds the player's taps, but not in what he has opened since.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_late_waiting_picture_covers_nothing_that_the_player_has_chosen(bool chooses) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Lag = static () => (150, 150);
            new UpdateReward("", "Remove", [], "", null).Send();
            game.Wait(1);
            if (chooses) game.Input.Click("TopBar/Middle/Coins/BtnBuy");
            game.Wait(2);
            Assert.Equal(!chooses, game.Shows("WaitingDailog/BgImage"));
            game.Wait(3);
            Assert.False(game.Shows("WaitingDailog"));
        });

    [Fact]
    public void A_late_waiting_picture_covers_no_spin_that_began_before_it() => PlayedGame.Run(Seat.Seasoned,
        static game =>
    {
        game.Enter();
        game.Lag = static () => (150, 150);
        new UpdateReward("", "Remove", [], "", null).Send();
        game.Wait(1);
        game.Lag = null;
        game.StartSpin();
        game.Wait(1.5);
        Assert.False(game.Shows("WaitingDailog"));
    });

    [Fact]
    public void What_asks_by_itself_covers_no_notice_of_a_failed_request() => PlayedGame.Run(Seat.Seasoned,
        static game => game.Offline("updateReward", Server.Fault.LoseRequest,
            static () => new UpdateReward("", "Remove", [], "", null).Send(), () =>
            {
                game.Lag = static () => (60, 60);
                UserProfile.Instance.IncreaseBalance(0, AddCoinType.activity, showWaitingDailog: true);
                game.Wait(1);
                Assert.True(game.Reaches(game.Find("OOPSTDialog/ContentPanel/BtnAccept")));
                game.Lag = null;
                game.Wait(3);
            }));

    [Fact]
    public void Who_thinks_long_about_a_purchase_still_sees_that_it_is_under_way() => PlayedGame.Run(Seat.Seasoned,
        static game =>
    {
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Click("Credits5/BuyBtn");
        game.Meet("LocalStoreDialog");
        game.Wait(61);
        game.Lag = static () => (60, 60);
        game.Input.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Wait(1);
        Assert.True(game.Shows("WaitingDailog/BgImage"));
        game.Until(static () => DialogManager.IsOpen<PurchaseSuccessDialog>());
        Assert.False(game.Shows("WaitingDailog"));
    });

    [Fact]
    public void A_purchase_without_an_order_says_so_in_the_shop() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Server.Faults = static path => path.EndsWith("neworder") ? Server.Fault.LoseReply : Server.Fault.None;
        game.Click("Credits5/BuyBtn");
        game.Until(static () => DialogManager.IsOpen<PurchaseFailDialog>());
        Assert.False(game.Shows("WaitingDailog"));
    });

    [Fact]
    public void The_end_of_a_race_breaks_into_no_spin_that_began_before_the_answer() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["SkyRace"] }, static game =>
        {
            game.Click("SkyRaceBtn");
            game.Enter();
            game.Met.Clear();
            game.Server.Setup.Change(game.Uid, static call =>
            {
                FeatureTable.Get<SkyRaceEvent>().StateOf(call)!.Gained = 4;
                call.Player.Exp = call.World.Levels.Exp(30) - 1;
            });
            game.StartSpin();
            game.Lag = static () => (60, 60);
            game.FinishSpin(static () => SkyRaceManager.Instance.IsRequesting);
            game.Until(static () => SkyRaceManager.Instance.IsRequesting);
            game.Machine.autoRun = true;
            game.StartSpin();
            game.Wait(20);
            // What the server tells later knows nothing of that race any more.
            SkyRaceManager.Instance.UpdateStatus();
            game.Wait(3);
            Assert.DoesNotContain(nameof(SkyRaceMainDialog), game.Met);
            game.Machine.autoRun = false;
            game.GoToLobby(closeDialogs: false);
            game.Meet<SkyRaceMainDialog>();
        });

    [Fact]
    public void A_die_rattles_until_the_answer_has_stopped_it() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["SnakeLadderGame"] }, static game =>
        {
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<SnakesEvent>().StateOf(call)!.Score = 9);
            game.Restart();
            game.CloseDialogs();
            game.Click("SnakeLadderButton");
            game.Click("Level1/BtnAccept");
            game.Meet("SnakeLadderGamePanelDialog");
            game.Lag = static () => (120, 120);
            game.Input.Click("Ledge/BtnRoll");
            game.Wait(3.9);
            Assert.True(Rattles());
            game.Wait(0.3);
            Assert.False(Rattles());

            static bool Rattles() => AudioManager.Instance.FindAudio("roll")?.Playing == true;
        });
}
