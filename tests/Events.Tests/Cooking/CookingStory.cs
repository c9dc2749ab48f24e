/*
 * Plays one long game in a single run, from the first banners to prizes that were left lying after
 * the event, and checks the client's dialogs and balances along the way. Play calls the steps in a
 * fixed order on one PlayedGame, and a step builds on the dialogs, bells, baskets and round that
 * the steps before it left. Where play alone would take too long, Change writes the needed state
 * on the server and has the client fetch it. The small helpers at the end are shared walks through
 * hints and dialogs, and CookingTests uses Change as well.
 */
using Events.Cooking;
using Game.Account;
using Game.Actions;
using Game.Slots.Runtime;
using Server.Events.Cooking;
using Server.Features;

namespace Events.Tests.Cooking;

/// <summary>
/// A week in the bistro: learn, earn, cook, finish a level and the round, and choose the rank's prizes.
/// </summary>
public sealed class CookingStory : StoryTest
{
    /// <summary>
    /// Rail is the button beside the reels and needs a machine to be entered; Lobby works only
    /// outside of one.
    /// </summary>
    const string Rail = "SlotCookingMasterBtn", Lobby = "CookingMasterLobbyBtn";

    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["CookingMaster"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("CookingMasterActivityDialog", "OpenCookingMasterActivityDialog"), new("CookingMasterStartDialog")];

    /// <summary>
    /// Looked up at each use, so a step that runs after a restart does not hold on to a manager
    /// from before it.
    /// </summary>
    static CookingMasterManager Kitchen => CookingMasterManager.Instance;

    protected override void Play(PlayedGame game)
    {
        foreach (var banner in new[] { "CookingAd", "CookingDashAd", "CookingRankAd" })
        {
            game.Until(() => game.Shows(banner));
            game.Wait(1);
            game.Picture(banner);
        }
        // The order matters: Earn needs the tutorial to be over, ShopAndDash spends the 310 bells
        // that Earn ends with, and the wheel at the end of the level leads to the second level,
        // from which Rank starts.
        Learn(game);
        Earn(game);
        ShopAndDash(game);
        FinishLevelWithWildBaskets(game);
        Rank(game);
        FinishRoundAfterARestart(game);
        BuyOnSale(game);
        ChoosePrizesWeeksLater(game);
        LeaveAPrizeLying(game);
    }

    /// <summary>
    /// Walks through the numbered hints. Numbers 5 and 9 to 11 have no Hint call: the Accept after
    /// hint 4 and the Serve after hint 8 stand in their places.
    /// </summary>
    static void Learn(PlayedGame game)
    {
        game.Click(Lobby);
        game.Meet<CookingMasterLevelDialog>();
        Hint(game, "1/BlackMask");
        Hint(game, "2/Level1/NotDonePanel/DoingPanel/BtnPlay");
        game.Meet<CookingMasterMainDialog>();
        Hint(game, "3/BlackMask");
        Hint(game, "4/BasketItem1/BtnExchange");
        Accept<CookingMasterMaterialRewardDialog>(game);
        // News from the server must not take the tutorial's basket away.
        Kitchen.UpdateStatus();
        Hint(game, "6/DishItem1/Cook");
        game.Meet<CookingMasterCookDialog>();
        Hint(game, "7/BlackMask");
        Hint(game, "8/BtnAccept");
        Serve(game);
        Hint(game, "12/BlackMask");
        game.Wait(0.6);
        // The level has four dishes and the tutorial has just cooked one, so three remain.
        Assert.Equal(3, game.Number("CookDonePanel/Win/Text"));
        game.Picture("three to go");
        game.Wait(1);
        Assert.False(Kitchen.guide);
        game.CloseDialogs();
    }

    /// <summary>
    /// Shows first that a spin below the minimum bet moves nothing, then fulfils the task at a
    /// sufficient bet and follows the bells into the bistro.
    /// </summary>
    static void Earn(PlayedGame game)
    {
        game.Enter();
        // The bet goes into the profile first, and the controller then takes it over. At 1000 it
        // lies below the task's minimum, which is why the progress is still 0 after the spin.
        UserProfile.Instance.currentBetNumber = 1000;
        SlotController.Current!.SetCurrentBetNumber();
        game.Spin();
        Assert.Equal(0, Kitchen.GetCurrencyTaskProgress());
        game.Click(Rail);
        game.Wait(0.5);
        game.Picture("the bet is too low");
        game.Click(Rail + "/BetPanel/BtnBetup");
        game.Server.Setup.Give(game.Uid, "CookingMasterCoinBooster", 60);
        // A known start makes the reward readable: 270 and the 40 of the task give 310.
        Change(game, state => state.Score = 270);
        game.Restart();
        game.Enter();
        SlotController.Current!.RaiseBet(Kitchen.GetCurrencyTaskMinBet());
        game.Spin();
        game.Click(Rail);
        game.Wait(0.5);
        Assert.Equal("SPIN 20 TIMES", game.Text("DoingPanel/Text1"));
        game.Picture("the task");
        // Bells rise above 270 only when the task pays, so this spins just as long as the task
        // takes.
        game.SpinUntil(() => Kitchen.Currency > 270);
        game.Wait(0.5);
        Assert.Equal(("YOU GET 40", 310), (game.Text("CompletePanel/CollectText"), Kitchen.Currency));
        game.Picture("bells");
        game.Meet("CookingMasterMaximumCurrencyDialog");
        game.Click("CookingMasterMaximumCurrencyDialog/ContentPanel/BtnAccept");
        game.Meet<CookingMasterMainDialog>();
    }

    /// <summary>
    /// Needs the main dialog open with 310 bells. The three baskets cost 95 together, which leaves
    /// the 215 that are checked below.
    /// </summary>
    static void ShopAndDash(PlayedGame game)
    {
        game.Click("BasketItem3/BtnInfo");
        game.Wait(0.5);
        game.Picture("what a basket holds");
        foreach (var basket in new[] { 3, 2, 1 })
        {
            game.Wait(1.1);
            game.Click($"BasketItem{basket}/BtnExchange");
            Accept<CookingMasterMaterialRewardDialog>(game);
        }
        game.Wait(0.7);
        game.Picture("to the storage room");
        Assert.Equal(215, game.Number("Top/Currency/Text"));
        game.Click("BtnDash/BtnCollect");
        // Read before the dialog is accepted, so that the 3 gems of the dash show up as a
        // difference.
        var gems = UserProfile.Instance.gems;
        Accept<CookingMasterDashDialog>(game);
        game.Meet<CookingMasterMainDialog>();
        Assert.Equal((gems + 3, "2nd"), (UserProfile.Instance.gems, game.Text("BtnDash/Text")));
        game.Picture("the bistro");
        Visit(game, "BtnDash", nameof(CookingMasterDashDialog));
        Visit(game, "BtnStorageRoom", nameof(CookingMasterStorageRoomDialog));
        Visit(game, "Top/BtnInfo", "CookingMasterInfoDialog");
    }

    static void FinishLevelWithWildBaskets(PlayedGame game)
    {
        // Replaces whatever the baskets brought, so that the need for wild baskets does not depend
        // on what was drawn. Three of them are fewer than the dishes still require.
        Change(game, state => (state.Materials, state.WildBaskets) = (new() { ["honey"] = 40, ["bowl"] = 1 }, 3));
        Visit(game, "DishItem2/Dish", nameof(CookingMasterCookDialog));
        game.Click("BtnUseWildBasket");
        game.Meet<CookingMasterWildBasketDialog>();
        // Taken before anything is added by hand. The message names this need less the three
        // baskets held: a need of 10 would read NEED 7 MORE.
        var need = CookingMasterWildBasketDialog.OnQuickExchangeNeedCount();
        game.Click("Dish2/Material1/BtnAdd");
        game.Click("BtnQuickExchange");
        game.Meet<CookingMasterWildBasketTipsDialog>();
        Assert.Contains($"NEED {need - 3} MORE", game.Text("CookingMasterWildBasketTipsDialog/ContentPanel/Text"));
        game.Meet<CookingMasterMainDialog>();
        // The add that was clicked before must leave nothing picked once the player is back in the
        // bistro.
        Assert.Equal(0, Kitchen.NowWildBasketCount);

        // One more than needed, so that the basket left at the end proves that exactly the need
        // was taken.
        Change(game, state => state.WildBaskets = need + 1);
        game.Click("BtnUseWildBasket");
        game.Meet<CookingMasterWildBasketDialog>();
        game.Click("BtnQuickExchange");
        game.Wait(0.3);
        game.Picture("all is filled");
        Accept<CookingMasterWildBasketDialog>(game);
        game.Until(() => game.Dialogs is [.., CookingMasterWildBasketConfirmDialog]);
        Assert.Contains($"Use {need} of", game.Text("CookingMasterWildBasketConfirmDialog/ContentPanel/Text"));
        Accept<CookingMasterWildBasketConfirmDialog>(game);
        Accept<CookingMasterMaterialRewardDialog>(game);
        Assert.Equal(1, Kitchen.WildBasket);
        // The first dish was cooked in the tutorial, so only 2 to 4 are left to finish the level.
        for (var dish = 2; dish <= 4; dish++)
        {
            game.Wait(2);
            if (dish == 3) game.Picture("ready to cook");
            game.Click($"DishItem{dish}/Cook");
            Accept<CookingMasterCookDialog>(game);
            Serve(game);
        }
        Collect<CookingMasterLevelAwardDialog>(game);

        game.Meet<CookingMasterLevelWheelDialog>();
        // Taken after the level's award has been booked and before the spin, so that the
        // differences belong to the wheel alone.
        var (coins, gems, offered) = (game.Coins, UserProfile.Instance.gems, game.Number("Prize/Amount/Text"));
        var wheel = game.Find("Wheel/Turning").Get<Game.UI.Wheels.WheelController_Float>()!;
        game.Click("CookingMasterLevelWheelDialog/ContentPanel/BtnSpin");
        game.Until(() => game.Shows("CookingMasterLevelWheelDialog/Confetti"));
        // The wedge multiplies the offer, and the turn costs 15 gems. An offer of 1000 on a wedge
        // of 2 pays 2000 coins; a fraction is cut off by the cast.
        Assert.Equal(((long)(offered * wheel.GetTargetWedgeValue()), gems - 15),
            (game.Coins - coins, UserProfile.Instance.gems));
        game.Meet<CookingMasterLevelDialog>();
        game.Wait(1);
        game.Click("Level2/NotDonePanel/DoingPanel/BtnPlay");
        game.Wait(1);
        // The count of 1 makes sure that the level dialog has gone and only the bistro is left
        // open.
        Assert.Equal(("BURGER", 1), (game.Text("DishItem1/Order/DishName"), game.Dialogs.Count));
    }

    static void Rank(PlayedGame game)
    {
        Change(game, state => state.Points = 1200);
        game.Until(() => CookingMasterData.Instance.myRank == 1);
        game.Click("BtnRank");
        game.Meet<CookingMasterRankDialog>();
        Assert.Equal(1200, game.Number("PersonalItem/Score"));
        game.Click("PersonalItem/RewardPanel/Box");
        game.Meet<CookingMasterChooseRewardDialog>();
        game.Click("Band1/Award1");
        // While the event runs the prizes can only be looked at, so the click must not mark one.
        // Choosing works in ChoosePrizesWeeksLater, after the end.
        Assert.False(game.Shows("Band1/Award1/Chosen"));
        game.Meet<CookingMasterRankDialog>();
        game.Click("CookingMasterRankDialog/Top/BtnInfo");
        game.Meet("CookingMasterRankInfoDialog");
    }

    static void FinishRoundAfterARestart(PlayedGame game)
    {
        // Both awards wait on the server when the game starts anew. The client has to find them by
        // itself and offer them in order: level award, wheel, round award.
        Change(game, state =>
            (state.Round, state.Level, state.LevelAwardWaits, state.RoundAwardWaits) = (1, 5, true, true));
        game.Restart();
        game.Click(Lobby);
        Collect<CookingMasterLevelAwardDialog>(game);
        game.Meet<CookingMasterLevelWheelDialog>();
        // Accepting instead of spinning takes the offer as it stands, so the amount shown is the
        // amount booked.
        Collect<CookingMasterLevelWheelDialog>(game, "Prize/Amount/Text");
        Collect<CookingMasterRoundAwardDialog>(game);
        game.Meet<CookingMasterLevelDialog>();
        Assert.Equal((2, 0), (Kitchen.NowRound, Kitchen.NowLevel));
        game.CloseDialogs();
    }

    /// <summary>The open game learns of the sale at midnight.</summary>
    static void BuyOnSale(PlayedGame game)
    {
        // Without bells the bistro offers the boosters by itself. Starting from 0 also makes the
        // 250 below the purchase alone, which later shows up as 260 with the ten of a new round.
        Change(game, state => state.Score = 0);
        game.Skip(days: 5.5);
        game.CloseDialogs();
        game.Click(Lobby);
        game.Meet("CookingMasterBuffDialog");
        Assert.Equal(("WAS $9.99", "ONLY $4.99"),
            (game.Text("WildBaskets/ContentPanel/TodayPanel"), game.Text("WildBaskets/ContentPanel/BtnAccept")));
        var wild = Kitchen.WildBasket;
        game.Pay("WildBaskets/ContentPanel/BtnAccept");
        game.Meet<CookingMasterMainDialog>();
        Assert.Equal((250, wild + 40), (Kitchen.Currency, Kitchen.WildBasket));
        game.Restart();
        game.CloseDialogs();
        game.Until(() => game.Shows("CookingSaleAd"));
        game.Wait(1);
        game.Picture("the sale");
    }

    static void ChoosePrizesWeeksLater(PlayedGame game)
    {
        game.Restart(days: 10);
        game.Meet<CookingMasterRankSettlementDialog>();
        // The prize is noted now but compared only after choosing, confirming and the last
        // settlement dialog, when all of it must have arrived.
        var (coins, prize) = (game.Coins, game.Number("ContentPanel/CoinsText"));
        Accept<CookingMasterRankSettlementDialog>(game);
        game.Meet<CookingMasterChooseRewardDialog>();
        // Where band 7 is reached, the loop below picks a second time in it, so a pick can be
        // changed until it is confirmed.
        game.Click("Band7/Award1");
        foreach (var band in Enumerable.Range(1, 7).Where(band => game.Shows($"Band{band}/Reach")))
            game.Click($"Band{band}/Award2");
        game.Wait(0.5);
        game.Picture("picked");
        Accept<CookingMasterChooseRewardDialog>(game);
        Accept<CookingMasterChooseRewardConfirmDialog>(game);
        Accept<CookingMasterChooseRewardSettlementDialog>(game);
        Assert.Equal(coins + prize, game.Coins);
        Assert.NotNull(BuffDataManager.Instance.GetBuffNodeByKey("Turbo"));

        // The settlement dialog was met earlier in this run; without clearing, the check below
        // would find that meeting.
        game.Met.Clear();
        game.Restart(days: 14);
        game.CloseDialogs();
        Assert.DoesNotContain(nameof(CookingMasterRankSettlementDialog), game.Met);
        // What was bought and not spent has stayed, and a round begins with ten.
        Assert.Equal((true, false, 0, 260), (Kitchen.IsUnlock, Kitchen.guide, Kitchen.NowRound, Kitchen.Currency));
    }

    static void LeaveAPrizeLying(PlayedGame game)
    {
        const string Left = "CookingMasterLeftAwardDialog";
        Change(game, state => (state.Level, state.LevelAwardWaits, state.RoundAwardWaits, state.Points)
            = (5, true, true, 1));
        // Summed while the event still runs, because the restart ten days later ends it. Only the
        // coins of the level and round awards count, as only the balance is compared.
        var prize = Kitchen.GetLevelAwardListNode().Concat(Kitchen.GetNowRoundAwardList())
            .Where(static award => award.Type == "HCoins").Sum(static award => award.GetCountInLongType());
        game.Restart(days: 10);
        game.Meet("CookingMasterEndDialog");
        // A single point gives place 80, beyond the 50 that win, so no rank prize mixes with the
        // awards left over.
        Assert.Contains("in place 80; prizes went to the first 50",
            game.Text("CookingMasterEndDialog/ContentPanel/Text"));
        game.CloseDialogs();
        game.Restart();
        game.Meet(Left);
        var coins = game.Coins;
        game.Click(Left + "/ContentPanel/BtnAccept");
        game.Until(() => !game.Shows(Left));
        Assert.Equal(coins + prize, game.Coins);
    }

    static void Hint(PlayedGame game, string path)
    {
        game.Until(() => game.Shows("GuidePanel/" + path));
        game.Wait(1);
        // A mask is only tapped away and gets no picture. For the others the number before the
        // slash names it: "4/BasketItem1/BtnExchange" gives "hint 4".
        if (!path.EndsWith("BlackMask", StringComparison.Ordinal)) game.Picture("hint " + path.Split('/')[0]);
        game.Click("GuidePanel/" + path);
    }

    static void Serve(PlayedGame game)
    {
        game.Until(() => game.Shows("Stove"));
        Accept<CookingMasterDishAwardDialog>(game);
        Accept<CookingMasterScoreAwardDialog>(game);
    }

    /// <summary>
    /// Meeting the main dialog again ends the visit, so the next door can be clicked from there.
    /// </summary>
    static void Visit(PlayedGame game, string door, string dialog)
    {
        game.Click(door);
        game.Meet(dialog);
        game.Meet<CookingMasterMainDialog>();
    }

    static void Accept<T>(PlayedGame game) where T : Game.Dialogs.UIDialog
    {
        // The dialog has to lie on top. The button is then looked up inside its own node, since
        // many dialogs have a BtnAccept at the same path.
        game.Until(() => game.Dialogs is [.., T]);
        game.Click(game.Meet<T>().Node.Find("ContentPanel/BtnAccept")!);
    }

    /// <summary>The server books the coins that the dialog shows.</summary>
    static void Collect<T>(PlayedGame game, string amount = "CoinsPanel/CoinsText") where T : Game.Dialogs.UIDialog
    {
        game.Until(() => game.Dialogs is [.., T]);
        game.Wait(1);
        // Both numbers are read before the click, because the dialog and its text go away with it.
        // Coins booked earlier than that would make the comparison fail.
        var expected = game.Coins + game.Number(amount);
        Accept<T>(game);
        game.Settle();
        Assert.Equal(expected, game.Coins);
    }

    /// <summary>Changes the player's state on the server, and has the game fetch it.</summary>
    internal static void Change(PlayedGame game, Action<CookingState> change)
    {
        // The player must already have a state in this event; without one the change would get
        // null.
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<CookingEvent>().StateOf(call)!));
        // The change is made on the server only. Until this fetch has settled, the client would go
        // on showing its old numbers.
        Kitchen.UpdateStatus();
        game.Settle();
    }
}
