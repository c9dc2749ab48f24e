/*
 * Checks single rules of the cooking event: what pays and how much, what is refused, what a lost
 * request or reply may cost, and which dialog follows which. Apart from two tests of plain
 * calculations, each test plays a game of its own, so they share no state and can run in any
 * order. A test usually sets the server's state through CookingStory.Change, acts by clicks or
 * directly on Kitchen, waits for the answer, and then compares coins, bells or dialogs. Orders
 * reaches the server's tasks for the two tests that need an order of a certain kind.
 */
using Engine.Input;
using Events.Album;
using Events.Cooking;
using Events.Travel;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Rules;
using Server;
using Server.Live;

namespace Events.Tests.Cooking;

public sealed class CookingTests
{
    static readonly Seat Player = Seat.Seasoned with { Level = 30, Events = ["CookingMaster"] };

    /// <summary>
    /// The first entry is the order now being worked on. It can be read only with a server call at
    /// hand, hence inside Setup.Change.
    /// </summary>
    static readonly TaskList Orders = new("CookingMasterCurrencyTask");

    static CookingMasterManager Kitchen => CookingMasterManager.Instance;
    static FantacyTravelGameManager Travel => FantacyTravelGameManager.Instance;

    /// <summary>
    /// The dish amounts fit 1 plus 0.5 for each round, with at most 2 added: round 3 gives 2.5, and
    /// round 6 gives 3 instead of 4. The level coins rise from 7 to 13 by round 3 and stay there in
    /// round 6.
    /// </summary>
    [Theory]
    [InlineData(0, 7, 1)]
    [InlineData(3, 13, 2.5)]
    [InlineData(6, 13, 3)]
    public void Coins_grow_with_the_round_up_to_their_limits(int round, double level, double dish)
    {
        var awards = new CookingAwards(Json.ParseDict("""
            { "BaseLevelRatio": 2, "LevelRatio": 3, "RoundRatio": 1, "MaxRoundRatio": 4, "HCoinsAward": { "Count": 1 },
              "DishRatio": 0.5, "MaxDishRatio": 2, "DishReward": [[{ "Type": "HCoins", "Count": 1 }]] }
            """)!);
        Assert.Equal((level, dish), (DictionaryUtil.GetDoubleByKey(awards.LevelCoins(round, 3), "Count"),
            DictionaryUtil.GetDoubleByKey(awards.Dish(round, 0)![0] as Dict, "Count")));
    }

    [Fact]
    public void What_a_bonus_game_wins_counts_for_the_order_too() =>
        PlayedGame.Run(Player with { Level = 75 }, static game =>
    {
        // Turns the order into one that counts wins. The target of 1000 is far off, so the order
        // is not completed and replaced while the test counts.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var order = Orders.All(call)[0];
            (order.Data["type"], order.Data["targetx"]) = ("WinTime", 1000L);
        });
        game.Restart();
        game.Enter("Redavaz100E");
        // A bet below the order's minimum would count nothing, as CookingStory shows; the highest
        // one rules that out.
        Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
        var (wins, counted) = (0L, 0L);
        // Keeps the expected count independently of the order, from the requests that the server
        // answers: a spin or a bonus game with a positive amount is one win, anything else adds 0.
        game.Server.Setup.OnAnswered = (_, call) =>
            wins += call.Text("reason") is "spin" or "bonusgame" && call.Number("number") > 0 ? 1 : 0;
        game.SpinUntil(() => game.Machine.IsInBonusGame);
        game.FinishSpin();
        game.Settle();
        game.Server.Setup.Change(game.Uid, call => counted = Orders.All(call)[0]["currentx"]);
        // Server and client must agree. The progress is the share of the target, so 12 wins would
        // show as 0.012.
        Assert.Equal((wins, wins / 1000f), (counted, Kitchen.GetCurrencyTaskProgress()));
    });

    [Fact]
    public void Free_spins_after_a_done_order_count_for_the_next() =>
        PlayedGame.Run(Player with { Level = 75 }, static game =>
    {
        game.Enter();
        Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
        game.SpinUntil(() => game.Machine.IsInFreeSpin);
        game.Settle();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Set while the free spins are already running. With a target of 1 the next win
            // completes the order, and the spins after it have to go to its successor.
            var order = Orders.All(call)[0];
            (order.Data["type"], order["targetx"], order["currentx"]) = ("WinTime", 1, 0);
        });
        var before = Kitchen.Currency;
        game.FinishSpin();
        game.Settle();
        Assert.InRange(Kitchen.Currency, before + 1, int.MaxValue);
        // The first entry is by now the following order, and a count above its start shows that
        // the remaining wins were not dropped.
        game.Server.Setup.Change(game.Uid, static call => Assert.NotEqual(0, Orders.All(call)[0]["currentx"]));
    });

    /// <summary>
    /// PerRow gives the length of the full row. Five lie in one row, 6 in two rows of 3, 7 in 4 and
    /// 3, 8 in two rows of 4, and 9 in 5 and 4.
    /// </summary>
    [Fact]
    public void Seven_materials_lie_in_rows_of_four_and_three() =>
        Assert.Equal([5, 3, 4, 4, 5], new[] { 5, 6, 7, 8, 9 }.Select(CookingMasterMaterialRewardDialog.PerRow));

    /// <summary>
    /// The player has only what the seat starts with, so each request asks for something not yet
    /// due. In the fourth, 9 and -8 add up to a single basket, so looking at the sum would not tell
    /// what is asked for.
    /// </summary>
    [Theory]
    [InlineData("""{ "subType": "Cook", "dishIndex": "waffle" }""")]
    [InlineData("""{ "subType": "ExchangeMaterial", "basketIndex": 1 }""")]
    [InlineData("""{ "subType": "UseWildBasket", "dishMaterialMap": { "egg": 4 } }""")]
    [InlineData("""{ "subType": "UseWildBasket", "dishMaterialMap": { "egg": 9, "milk": -8 } }""")]
    [InlineData("""{ "subType": "LevelAward", "price": 100 }""")]
    [InlineData("""{ "subType": "RoundAward" }""")]
    public void What_the_player_has_not_earned_is_refused(string ask) => PlayedGame.Run(Player, game =>
    {
        var refused = false;
        // Success fails the test at once; the refusal has to come through the second callback,
        // which the wait below depends on.
        Kitchen.Claim(Json.ParseDict(ask)!, _ => Assert.Fail(), () => refused = true);
        game.Until(() => refused);
        game.Errors.Expect("refused");
        game.Errors.Expect("ReceiveRewardRequest");
    });

    [Fact]
    public void A_failed_claim_can_be_tried_again_and_the_wheel_pays_its_own_coins_once() =>
        PlayedGame.Run(Player, game =>
    {
        CookingStory.Change(game, state => state.LevelAwardWaits = true);
        Kitchen.OpenLevelAwardDialog();
        var award = game.Meet<CookingMasterLevelAwardDialog>();
        // Taken away while the dialog is open, so that the first click is refused. Then the award
        // is put back, and the same dialog must still accept a second click.
        CookingStory.Change(game, state => state.LevelAwardWaits = false);
        game.Click(award.Node.Find("ContentPanel/BtnAccept")!);
        CookingStory.Change(game, state => state.LevelAwardWaits = true);
        game.Click(award.Node.Find("ContentPanel/BtnAccept")!);
        // Exactly one dialog may be left: the award's has closed, and the wheel has opened once.
        game.Until(() => game.Dialogs is [CookingMasterLevelWheelDialog]);

        // The offer outlasts a kill.
        game.Restart(killed: true);
        var wheel = game.Meet<CookingMasterLevelWheelDialog>();
        var expected = game.Coins + game.Number("Prize/Amount/Text");
        for (var i = 0; i < 2; i++)
        {
            // Names a far higher sum under the wheel's own event ID. The server books the offer
            // instead, and the second pass with the same ID adds nothing, so both passes end at
            // the same balance.
            UserProfile.Instance.IncreaseBalance(999_999_999, AddCoinType.CookingMaster,
                new() { ["EventID"] = wheel.qmAction!.eventID });
            game.Settle();
            Assert.Equal(expected, game.Coins);
        }
    });

    /// <summary>
    /// With a lost request the server has not heard of the turn; with a lost reply it has already
    /// booked it. In the last case the event is also over before the turn, which must still be
    /// honoured.
    /// </summary>
    [Theory]
    [InlineData(Fault.LoseRequest, false)]
    [InlineData(Fault.LoseReply, false)]
    [InlineData(Fault.LoseReply, true)]
    public void A_lost_turn_of_the_wheel_costs_nothing_and_counts_once_when_it_is_sent_again(Fault fault, bool ended) =>
        PlayedGame.Run(Player, game =>
    {
        CookingStory.Change(game, state => state.LevelAwardWaits = true);
        // Collecting without the dialog leaves the wheel's offer open, and the restart then brings
        // up the wheel by itself.
        Kitchen.CollectLevelAwardRequest(_ => { });
        game.Restart();
        game.Meet<CookingMasterLevelWheelDialog>();
        var (coins, gems, price) = (game.Coins, UserProfile.Instance.gems, game.Number("BtnSpin/GemsPanel/Text"));
        if (ended) game.Server.Setup.StopEvent("CookingMaster");
        // The last argument runs while the connection is still down: until an answer arrives,
        // neither coins nor gems may change on the client.
        game.Offline("/", fault,
            () => game.Click("CookingMasterLevelWheelDialog/ContentPanel/BtnSpin"),
            () => Assert.Equal((coins, gems), (game.Coins, UserProfile.Instance.gems)));
        game.Until(() => game.Shows("CookingMasterLevelWheelDialog/Confetti"));
        game.Wait(3);
        // The prize is read again after the turn, since the wedge has multiplied the offer by
        // then. One price and one prize mean that sending again did not book twice.
        Assert.Equal((coins + game.Number("Prize/Amount/Text"), gems - price), (game.Coins, UserProfile.Instance.gems));
    });

    [Fact]
    public void Picks_that_are_sent_again_lead_on_to_the_prizes() => PlayedGame.Run(Player with
    {
        Events = [.. Player.Events, "BrixaCardGame"],
    }, game =>
    {
        // Enough points to reach all seven bands, in each of which the loop below picks a prize.
        CookingStory.Change(game, state => state.Points = 1_000_000);
        game.Restart(days: 10);
        game.Meet<CookingMasterRankSettlementDialog>();
        var expected = game.Coins + game.Number("ContentPanel/CoinsText");
        game.Click("CookingMasterRankSettlementDialog/ContentPanel/BtnAccept");
        for (var band = 1; band <= 7; band++) game.Click($"Band{band}/Award3");
        game.Click("CookingMasterChooseRewardDialog/ContentPanel/BtnAccept");
        // The server has received the picks when the reply is lost. Sending them again must lead
        // on to the prizes instead of stopping at the confirmation.
        game.Offline("/", Fault.LoseReply,
            () => game.Click("CookingMasterChooseRewardConfirmDialog/ContentPanel/BtnAccept"));
        game.Until(() => game.Dialogs is [.., CookingMasterChooseRewardSettlementDialog]);
        Assert.Equal(expected, game.Coins);
        game.CloseDialogs();
        Assert.Equal([], BrixaCardGameManager.Instance.Packs);
    });

    /// <summary>The same night brings the week's gift, which can wait in the inbox.</summary>
    [Fact]
    public void Who_has_won_a_place_is_told_at_the_first_visit_after_it() => PlayedGame.Run(Player with
    {
        Level = 120, ByCalendar = true, Greeted = true, Prepare = Seat.Welcomed, Events = [],
        Start = new(2030, 3, 10, 18, 0, 0, DateTimeKind.Utc),
    }, static game =>
    {
        CookingStory.Change(game, static state => state.Points = 1_000_000);
        // 0.6 days are 14 hours and 24 minutes, which takes the clock from 18:00 to about 08:24 on
        // the next morning.
        game.Restart(days: 0.6);
        game.Enter();
        Assert.Contains("CookingMasterRankSettlementDialog", game.Met);
    });

    [Fact]
    public void A_task_that_is_claimed_anew_after_a_lost_reply_is_paid_and_told_once() => PlayedGame.Run(Player, game =>
    {
        game.Enter();
        Game.Slots.Runtime.SlotController.Current!.RaiseBet(Kitchen.GetCurrencyTaskMinBet());
        // Collects each answer to the second claim, so that a repeated callback would show as a
        // longer list.
        var heard = new List<bool>();
        game.Offline("receiveReward", Fault.LoseReply, () => game.SpinUntil(() => game.Shows("OOPSTDialog")), () =>
        {
            // The fault has to go before the claim is repeated, or this reply would be lost too.
            game.Server.Faults = null;
            Kitchen.CollectCurrencyTask((_, success) => heard.Add(success));
            game.Settle();
        });
        Assert.Equal([true], heard);
        game.Errors.Expect("OnFaieled:ReceiveRewardRequest");
    });

    /// <summary>The back key leads out of the tutorial, whose first basket was on the house.</summary>
    [Fact]
    public void A_basket_that_is_bought_in_the_middle_of_the_tutorial_is_paid_and_brings_its_goods() =>
        PlayedGame.Run(Player, static game =>
    {
        FollowTutorialToCook(game);
        game.Meet<CookingMasterCookDialog>();
        game.Back();
        // Exactly the price of the third basket, so the 0 below shows that it was paid in full
        // although the tutorial's first basket was free.
        CookingStory.Change(game, static state => state.Score = 60);
        game.Click("ContentPanel/BasketItem3/BtnExchange");
        game.Meet<CookingMasterMaterialRewardDialog>();
        Assert.Equal(0, Kitchen.Currency);
        // The player may own some of a material already, so the stock has to be at least what the
        // basket brought, not equal to it.
        Assert.All(Kitchen.GetMaterialRewardList(), static material =>
            Assert.InRange(Kitchen.GetDishMaterialCount(material.id), Kitchen.GetMaterialCountById(material.id), 99));
        Assert.True(Kitchen.GetDishByIndex(0)!.IsCanCook);
    });

    [Fact]
    public void The_tutorial_lets_go_of_who_cooks_after_the_end() => PlayedGame.Run(Player, static game =>
    {
        FollowTutorialToCook(game);
        game.Click("GuidePanel/7/BlackMask");
        // The event ends between two hints, while the tutorial still covers the cook dialog.
        game.Skip(days: 8);
        game.Click("GuidePanel/8/BtnAccept");
        game.Meet("TimeIsUpDialog");
        game.Click("TimeIsUpDialog/ContentPanel/BtnAccept");
        // This click can only land if the tutorial's cover is gone, so it is itself the check.
        game.Click("CookingMasterCookDialog/ContentPanel/BtnClose");
    });

    [Fact]
    public void A_player_who_only_wants_to_get_on_is_paid_his_settlement() => PlayedGame.Run(Player, game =>
    {
        CookingStory.Change(game, state => state.Points = 1_000_000);
        game.Restart(days: 10);
        // Does nothing but close what appears; that alone has to lead through the choice of prizes
        // to the final settlement.
        game.CloseDialogs();
        Assert.Contains(nameof(CookingMasterChooseRewardSettlementDialog), game.Met);
    });

    [Fact]
    public void Who_has_no_place_yet_reaches_no_prize() => PlayedGame.Run(Player, static game =>
    {
        // Puts the dialog into its settlement state for a player without points, where even the
        // last band must not be marked as reached.
        Kitchen.Open<CookingMasterChooseRewardDialog>(static dialog => dialog.OnCheckSettlementReward());
        game.Meet<CookingMasterChooseRewardDialog>();
        Assert.False(game.Shows("Band7/Reach"));
    });

    [Fact]
    public void A_round_begins_with_the_bells_for_a_basket() => PlayedGame.Run(Player, static game =>
    {
        // Skips the tutorial, so that the basket is paid with the bells a round starts with and is
        // not the free one.
        Kitchen.guide = false;
        Kitchen.OpenIndieGameMainPanelDialog();
        game.Wait(2);
        game.Click("BasketItem1/BtnExchange");
        game.Meet<CookingMasterMaterialRewardDialog>();
    });

    /// <summary>A second later the bistro offers them by itself.</summary>
    [Fact]
    public void Who_taps_a_basket_at_once_without_bells_is_offered_the_boosters_once() => PlayedGame.Run(Player, game =>
    {
        CookingStory.Change(game, static state => state.Score = 0);
        Kitchen.guide = false;
        Kitchen.OpenIndieGameMainPanelDialog();
        // The tap must fall within the first second, before the bistro makes its own offer. The
        // two seconds after it span that moment, so a second dialog would be seen.
        game.Wait(0.5);
        game.Input.Click("BasketItem1/BtnExchange");
        game.Wait(2);
        Assert.Single(game.Dialogs, static dialog => dialog.Node.Name == "CookingMasterBuffDialog");
    });

    /// <summary>Between the windows of the dish, the bistro isn't free yet to offer the award by itself.</summary>
    [Fact]
    public void Who_cooks_the_last_dish_at_once_meets_the_levels_award_once() => PlayedGame.Run(Player, static game =>
    {
        // Three of the four dishes are done and the materials are enough for the last one, so
        // cooking it completes the level.
        CookingStory.Change(game, static state => (state.Cooked, state.Materials) =
            (["waffle", "sandwich", "croissant"], new() { ["egg"] = 2, ["butter"] = 1, ["honey"] = 1, ["pan"] = 1 }));
        Kitchen.guide = false;
        Kitchen.OpenIndieGameMainPanelDialog();
        game.Wait(0.5);
        game.Input.Click("DishItem1/Cook");
        game.Click("CookingMasterCookDialog/ContentPanel/BtnAccept");
        game.Meet<CookingMasterLevelAwardDialog>();
        Assert.Single(game.Dialogs, static dialog => dialog is CookingMasterLevelAwardDialog);
    });

    [Fact]
    public void The_rounds_chests_wait_for_the_next_travel() =>
        PlayedGame.Run(Player with { Events = ["CookingMaster", "FantacyTravelGame"] }, game =>
    {
        CookingStory.Change(game, state => state.RoundAwardWaits = true);
        Assert.True(Kitchen.CollectRoundAwardRequest(_ => { }));
        game.Until(() => !Kitchen.IsRequesting);
        // Goes day by day until the travel event opens. The limit of 28 keeps the loop finite if
        // it does not.
        for (var day = 0; day < 28 && !Travel.IsUnlock; day++) game.Restart(days: 1);
        // One more start, to show that the chests are neither lost nor handed out again.
        game.Restart();
        Assert.Equal(2, Travel.GetBoxNumberByType("Rare"));
    });

    /// <summary>
    /// At 600 spins an hour a spin is worth about one bell. Nothing is bought, and no wild basket is used.
    /// </summary>
    [Fact]
    public void An_hour_a_day_finishes_the_round_in_its_second_half() => PlayedGame.Run(Player, game =>
    {
        CookingStory.Change(game, state => state.Score = 10_000);
        Kitchen.guide = false;
        while (!Kitchen.ShowRoundAward)
        {
            // An award that waits comes first, then any dish that can be cooked; a basket is
            // bought only when neither is possible, so no more bells are spent than needed.
            if (Kitchen.ShowLevelAward) Kitchen.CollectLevelAwardRequest(_ => { });
            else if (Kitchen.GetDishListNowLevel().Find(dish =>
                dish is { IsCanCook: true, IsCompleted: false }) is { } ready)
                Kitchen.CookDishRequest(ready.id, _ => { });
            else Kitchen.ExchangeDishMaterialRequest(2, _ => { });
            // The next choice depends on the state that the answer brings, so no request may
            // overlap another.
            game.Until(() => !Kitchen.IsRequesting);
        }
        // The bells spent, at 600 an hour, give the hours of play. With 7,600 left, 2,400 were
        // spent, which is four hours or four days; 3 to 6 are allowed.
        Assert.InRange((10_000 - Kitchen.Currency) / 600.0, 3, 6);
    });

    /// <summary>
    /// The way of CookingStory.Learn without its pictures and checks. It ends on the click that
    /// opens the cook dialog, so the caller goes on with that dialog or hint 7.
    /// </summary>
    static void FollowTutorialToCook(PlayedGame game)
    {
        game.Click("CookingMasterLobbyBtn");
        game.Click("GuidePanel/1/BlackMask");
        game.Click("GuidePanel/2/Level1/NotDonePanel/DoingPanel/BtnPlay");
        game.Click("GuidePanel/3/BlackMask");
        game.Click("GuidePanel/4/BasketItem1/BtnExchange");
        game.Click("CookingMasterMaterialRewardDialog/ContentPanel/BtnAccept");
        game.Click("GuidePanel/6/DishItem1/Cook");
    }
}
