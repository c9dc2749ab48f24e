/*
 * Checks the sources of hats (daily and club missions, medals, lottery tickets) and collecting
 * under awkward timing or lost replies. The source tests bring the player close to the reward
 * through the server's state or the game's own dialogs, trigger it, and end in AssertShown, which
 * waits for the window that announces the hats. The collecting tests set the hats on the server
 * and restart, so that the client opens the booth with prizes due.
 */
using Events.Clans;
using Events.HatCarnival;
using Events.Missions.Daily;
using Events.Tests.Missions;
using Game.Account;
using Game.Data;
using Game.Slots.Runtime;
using Server;
using Server.Events.Clans;
using Server.Events.HatCarnival;
using Server.Events.Medals;
using Server.Features;

namespace Events.Tests.HatCarnival;

/// <summary>Where hats come from, and the ways of collecting that the story doesn't take.</summary>
public sealed class HatCarnivalTests
{
    static HatCarnivalManager Hats => HatCarnivalManager.Instance;

    /// <summary>
    /// HatCarnival is put first for each seat, so callers name only the events that they need
    /// besides it.
    /// </summary>
    static Seat With(params string[] events) => Seat.Seasoned with { Level = 30, Events = ["HatCarnival", .. events] };

    [Fact]
    public void A_daily_mission_brings_a_hat_that_comes_after_its_window() =>
        PlayedGame.Run(With("DailyMission", "MissionPass"), static game =>
    {
        game.CloseDialogs();
        game.NearlyFinishMission();
        game.Enter();
        game.SpinUntil(static () => DailyMissionManager.Instance.GetCurrentMission()!.IsTaskCollect());
        game.Until(() =>
        {
            // The mission's window is left alone while it is on top; other windows are answered,
            // so that they don't hold up the hat.
            if (game.Dialogs is not [.., { Node.Name: MissionPlay.Window }]) game.Answer();
            return Hats.mHatScore == 1;
        });
        AssertShown(game, 1);
        Assert.False(game.Shows(MissionPlay.Window));
        game.CloseDialogs();
        game.Spin();
        // Index 1 shows that the mission has moved on from the first one, and the button has
        // counted the hat.
        Assert.Equal((1, "1/20"), (DailyMissionManager.Instance.GetCurrentMission()!.index,
            game.Text("SlotHatCarnivalBtn/Text")));
    });

    [Fact]
    public void A_hat_that_automatic_spins_have_brought_waits_for_their_end() =>
        PlayedGame.Run(With("DailyMission", "MissionPass"), static game =>
    {
        game.CloseDialogs();
        game.NearlyFinishMission();
        game.Enter();
        var input = game.Input;
        // Holding the button for two seconds starts automatic spins, where a short tap would make
        // a single one.
        Engine.Input.Hand.Press(input, game.Find("BottomBar/BtnSpin"));
        game.Wait(2);
        input.Release();
        game.Until(static () => Hats.mHatScore == 1);
        game.Until(() => game.Dialogs.Count == 0, most: 20);
        var spins = UserProfile.Instance.spinCount;
        // At least three more spins must follow: from 40, the count has to reach 43. That shows
        // that the hat hasn't stopped the automatic run.
        game.Until(() => UserProfile.Instance.spinCount > spins + 2);
        game.Click("BottomBar/BtnSpin");
        // Windows aren't closed on the way, or the announcement that AssertShown looks for could
        // be lost.
        game.GoToLobby(closeDialogs: false);
        AssertShown(game, 1);
    });

    [Fact]
    public void A_club_mission_brings_a_hat() => PlayedGame.Run(With("Clans", "DailyMission"), static game =>
    {
        new BrixaClanRequest(new Dict { ["groupId"] = "104729" }, "join").Send();
        // The joining has to be settled first, because the change below takes the club and its
        // mission for granted.
        game.Settle();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var life = FeatureTable.Get<ClanEvent>().LifeOf(call)!;
            var mission = life.State.Club!.Mission!;
            (mission.Others, mission.Own, mission.Paid) = (1000, 0, 1);
            life.Contribute("DailyMission", 5);
        });
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Meet("BrixaClanMissionSettlementDialog");
        game.Click("BtnCollect");
        game.Until(static () => Hats.mHatScore == 1);
        AssertShown(game, 1);
    });

    [Fact]
    public void A_medal_brings_hats_that_show_when_its_picks_are_put_off() =>
        PlayedGame.Run(With("Medals"), static game =>
    {
        // One short of the target, so that the next spin completes the medal.
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<MedalEvent>().StateOf(call)!
            .Machines["OrchardRiot"] = new() { Current = 49, Target = 50 });
        game.Enter();
        // The bet is set in the profile and then passed to the controller, before the spin that is
        // to count for the medal.
        UserProfile.Instance.currentBetNumber = Events.Medals.MedalManager.Instance.Bet;
        SlotController.Current!.SetCurrentBetNumber();
        game.StartSpin();
        // Closing the window instead of picking is the case under test: the hats must show
        // although the picks are still open.
        game.Meet("MedalPlayBonusGameDialog").Close();
        AssertShown(game, 2);
    });

    [Fact]
    public void A_lottery_ticket_brings_hats() => PlayedGame.Run(With(), static game =>
    {
        game.CloseDialogs();
        game.Do("OpenDialog", new() { ["DialogName"] = "LotteryGamePayDialog" });
        game.Pay("LotteryGamePayDialog/ContentPanel/BtnBuy");
        game.Click("CollectBonusDialog/ContentPanel/BtnCollect");
        AssertShown(game, 3);
    });

    /// <summary>The booth's own way on to the prizes comes a second after the last hat.</summary>
    [Theory]
    [InlineData(0.3, 3)] // The hats are still being hung up.
    [InlineData(0.8, 0.5)]
    [InlineData(0.8, 3)]
    public void Who_buys_gold_right_after_new_hats_meets_the_store_the_prizes_and_the_coins(
        double looks, double thinks) =>
        PlayedGame.Run(With(), game =>
    {
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<HatCarnivalEvent>().StateOf(call)!.Hats = 7);
        game.Restart();
        game.CloseDialogs();
        game.Buy("Shop_1_99");
        game.Meet("PurchaseSuccessDialog").Close();
        game.Click("HatCarnivalScoreDialog/ContentPanel/BtnAccept");
        // With 0.3 the hats are still moving. With 0.8 the gold is tapped before the booth moves
        // on by itself, and thinks decides whether that moment falls into the time at the store:
        // 0.8 + 0.5 makes 1.3 seconds, 0.8 + 3 makes 3.8.
        game.Wait(looks);
        Tap("HatCarnivalMainDialog/Ledge/Unlock/BtnBuy");
        game.Until(() => game.Shows("LocalStoreDialog"));
        game.Wait(thinks);
        Tap("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Wait(3);
        game.Click("HatCarnivalRewardDialog/ContentPanel/BtnCollect");
        // The store's thanks come last, so the prizes have to be collected before this window is
        // waited for.
        game.Until(() => game.Shows("PurchaseSuccessDialog"));

        // Without a click's patience, which would let the prizes come first.
        void Tap(string path)
        {
            // Reaches comes first because Press names no target. A covered button fails the test
            // at once instead of being waited for.
            Assert.True(game.Reaches(game.Find(path)));
            game.Input.Press();
            game.Input.Release();
        }
    });

    [Fact]
    public void A_collect_and_a_purchase_of_gold_whose_replies_are_lost_pay_once() =>
        PlayedGame.Run(With(), static game =>
    {
        var gems = UserProfile.Instance.gems;
        OpenPrizes(8);
        game.Offline("receiveReward", Fault.LoseReply, () => game.Click("ContentPanel/BtnCollect"));
        game.Until(() => game.Dialogs.Count == 0);
        // Five gems, once: the reply was lost after the server had booked the prize, so a repeated
        // request must not pay again.
        Assert.Equal(gems + 5, game.Booked().Gems);

        OpenPrizes(16);
        // The store's answers have shown the device to be online.
        game.Stage.Bus.Listen(Game.Shop.PaymentManager.PurchaseEndedMsg,
            static () => Game.Platform.Device.Current.NetworkReachable = false);
        game.Offline("/hr", Fault.LoseReply, () => game.Pay("HatCarnivalFreeRewardDialog/ContentPanel/BtnBuy"));
        game.Click("HatCarnivalRewardDialog/ContentPanel/BtnCollect");
        game.Meet("PurchaseSuccessDialog");
        // Counted from the start, 75 gems are the first 5 plus 70 for the free and gold prizes at
        // 16 hats. A double payment would exceed that, and nothing may be left to collect.
        Assert.Equal((gems + 75, false), (game.Booked().Gems, Hats.CheckNowCollectReward()));

        // The number has to reach a step whose free prize is still uncollected, as 8 and then 16
        // do; otherwise the prize window wouldn't come and the wait would fail.
        void OpenPrizes(int hats)
        {
            game.Server.Setup.Change(game.Uid, call => FeatureTable.Get<HatCarnivalEvent>().StateOf(call)!.Hats = hats);
            game.Restart();
            game.CloseDialogs();
            Hats.OpenIndieGameMainPanelDialog();
            game.Until(() => game.Shows("HatCarnivalFreeRewardDialog"));
        }
    });

    static void AssertShown(PlayedGame game, int hats)
    {
        game.Until(() =>
        {
            // Windows in the way are answered, but the booth is left alone when it is on top.
            if (game.Dialogs is not [.., HatCarnivalMainDialog]) game.Answer();
            return game.Shows("HatCarnivalScoreDialog");
        });
        // The same number is compared with the total and with the gain on show, so this suits only
        // a player who had no hats before.
        Assert.Equal((hats, $"x{hats}"), (Hats.mHatScore, game.Text("HatCarnivalScoreDialog/ContentPanel/Text")));
    }
}
