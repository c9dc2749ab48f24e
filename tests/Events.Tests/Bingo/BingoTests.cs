/*
 * Checks single rules of the bingo event, each in a game of its own, apart from the rows of a
 * card, which need no game. Most tests open the card, change the server's state behind the game's
 * back and then tap. Changing it after the card is open leaves the game with old numbers, while a
 * restart after the change makes it start from the new ones. Mark holds the common course for
 * prizes that a killed game never showed: win, kill, be told, kill again and not be told.
 */
using Engine.Graphics;
using Events.Bingo;
using Game.Data;
using Game.Dialogs;
using Game.Shop;
using Game.UI.Flights;
using Server.Economy;
using Server.Events.Bingo;
using Server.Features;
using Fault = Server.Fault;

namespace Events.Tests.Bingo;

public sealed class BingoTests
{
    static readonly Seat Player = Seat.Seasoned with { Level = 30, Events = ["Bingo"] };

    static BingoGameManager Bingo => BingoGameManager.Instance;

    /// <summary>
    /// Cells count row by row on a card five wide. The expected number is that of winning cells,
    /// not of lines: the row 0 to 4 and the column 2, 7, 12, 17, 22 share cell 2, so they give 5 +
    /// 5 - 1 = 9. Cells 3 to 7 are five in sequence but run over the end of a row, so they give 0.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 6, 7, 8, 9)]
    [InlineData(5, 4, 8, 12, 16, 20)]
    [InlineData(4, 0, 4, 20, 24)]
    [InlineData(9, 0, 1, 2, 3, 4, 7, 12, 17, 22)]
    [InlineData(0, 3, 4, 5, 6, 7)]
    public void Rows_columns_diagonals_and_corners_win(int winning, params int[] cells)
    {
        var card = BingoCard.Deal(new Random(1), 4);
        // Turns positions into the numbers that this card has there, as Called holds numbers.
        card.Called = [.. cells.Select(cell => card.Numbers[cell])];
        Assert.Equal(winning, card.FullLines().Count);
    }

    /// <summary>At 600 spins an hour and the usual bet, with nothing bought and no ball from any prize.</summary>
    [Fact]
    public void An_hour_a_day_finishes_the_round_but_not_in_its_first_half() => PlayedGame.Run(Player, game =>
        game.Server.Setup.Change(game.Uid, call =>
        {
            // A fixed seed, so each run draws the same cards and calls.
            var (rules, random, calls) = (FeatureTable.Get<BingoEvent>().Rules(call), new Random(1), 0);
            // The cards of all levels together make up one round.
            var cards = Utilities.ListObjectToListInt(
                DictionaryUtil.GetListValue(call.World.Content.Section("BingoGame"), "LevelCardCountList")).Sum();
            // Plays ten rounds of cards, each until its first full line, and counts the calls, so
            // that one lucky round weighs little.
            for (var i = 0; i < 10 * cards; i++)
                for (var card = BingoCard.Deal(random, 0); card.FullLines().Count == 0; calls++)
                    card.Called.Add(card.Draw(random, rules.HitChance));
            // Calls of one round, times the spins that a ball takes, over 600 spins an hour. For
            // example 9,000 calls in ten rounds are 900 a round, and at 3 spins each that is 2,700
            // spins or 4.5 hours, which means as many days.
            Assert.InRange(calls / 10 * rules.Earning!.Spins / 600, 3.5, 6.5);
        }));

    [Fact]
    public void A_wild_ball_that_the_server_refuses_comes_back_and_frees_the_play_button() => PlayedGame.Run(Player,
        game =>
    {
        Bingo.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        // Comes after the card is open, so the game still believes in its one ball and lets it be
        // used, and only the server refuses.
        game.Server.Setup.Change(game.Uid, call => FeatureTable.Get<BingoEvent>().StateOf(call)!.WildBalls = 0);
        game.Click("WildPanel/Animation/BtnStart");
        game.Click("Cell_0/Animation/Button");
        game.Errors.Forgive("");
        Assert.Equal(1, Bingo.GetWildBall());
        // The cells are no longer on offer, so the ball isn't armed any more either.
        Assert.False(game.Shows("Cell_1/Animation/Button"));
        Assert.Equal(BingoGamePlayButtonStart.SpinButtonState.NORMAL,
            game.Find("Ledge/BtnPlay").Get<BingoGamePlayButtonStart>()!.state);
    });

    /// <summary>The play button is switched off meanwhile, and nothing else tells of the numbers.</summary>
    [Fact]
    public void A_wild_ball_in_use_says_what_it_waits_for() => PlayedGame.Run(Player, static game =>
    {
        Bingo.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        game.Click("WildPanel/Animation/BtnStart");
        Assert.True(game.Find("BingoGameMainPanelDialog").GetBelow<BingoGameWildTipPanel>()!.open);
    });

    [Fact]
    public void The_wild_ball_looks_off_while_a_call_is_shown() => PlayedGame.Run(Player, static game =>
    {
        Bingo.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        game.Click("Ledge/BtnPlay");
        var wild = game.Find("WildPanel").Get<BingoGameWildPanel>()!;
        // Looked at right after the tap, before the reply can end the request.
        Assert.Equal((true, "disable"), (Bingo.IsRequesting, wild.currentAniTrigger));
        game.Until(() => !Bingo.IsRequesting);
        Assert.Equal("idle", wild.currentAniTrigger);
    });

    /// <summary>After the last level comes the round's prize too.</summary>
    [Theory]
    [InlineData(1, 1, 2, Fault.None)]
    [InlineData(4, 4, 5, Fault.LoseReply)]
    [InlineData(8, 10, 1, Fault.None)]
    [InlineData(8, 10, 1, Fault.LoseReply)]
    public void A_level_whose_prize_a_killed_game_hasnt_shown_is_told_by_the_next(int level, int card, int next,
        Fault network) => PlayedGame.Run(Player, game =>
    {
        Mark(game, network, (_, state) =>
        {
            (state.Level, state.CardOfLevel) = (level, card);
            (state.Card.Called, state.Card.Chests) = (state.Card.Numbers[..4], []);
        });
        // Past the last card of level 4 comes level 5, and past the last of level 8 the next
        // round's level 1.
        Assert.Equal(next, Bingo.LevelIndex);
    });

    [Theory]
    [InlineData(Fault.None)]
    [InlineData(Fault.LoseReply)]
    public void A_chest_that_a_killed_game_hasnt_handed_over_is_told_by_the_next(Fault network) =>
        PlayedGame.Run(Player, game => Mark(game, network, static (rules, state) =>
        {
            // The chest gets a single fixed award of coins, so the dialog to wait for is certain.
            rules.Chest = [Awards.Of("HCoins", 1)];
            // Puts the chest on cell 4, the one that Mark taps.
            state.Card.Chests = [state.Card.Numbers[4]];
        }, "BingoGameCoinsAwardDialog"));

    /// <summary>Marks the fifth cell and kills the game. The next one tells of all coins that this has won.</summary>
    /// <param name="dialog">Is open by then, if the answer comes.</param>
    static void Mark(PlayedGame game, Fault network, Action<BingoRules, BingoState> deal, string dialog = "")
    {
        game.Server.Setup.Change(game.Uid, call =>
            deal(FeatureTable.Get<BingoEvent>().Rules(call), FeatureTable.Get<BingoEvent>().StateOf(call)!));
        // The game has to start from the dealt state, or it would show the card that it knew
        // before.
        game.Restart();
        game.Enter();
        Bingo.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        var coins = game.Coins;
        game.Click("WildPanel/Animation/BtnStart");
        // The fault strikes only requests for rewards, so the rest of the game goes on as usual.
        // It is set just before the tap that wins.
        game.Server.Faults = path => path.EndsWith("receiveReward") ? network : Fault.None;
        game.Click("Cell_4/Animation/Button");
        // When the reply is lost the dialog may never come, so it is awaited only on a working
        // network.
        if (network == Fault.None && dialog != "") game.Until(() => game.Shows(dialog));
        game.Wait(1);
        game.Restart(killed: true);
        game.Errors.Forgive("ReceiveRewardRequest");
        game.Meet("PlayedOutDialog");
        Assert.True(game.Coins > coins);
        // The sum told must equal everything that was added since before the tap, so an award left
        // out of the message fails here.
        Assert.Equal((game.Coins - coins, "YOUR PRIZE"), (game.Number("PlayedOutDialog/ContentPanel/Text"),
            game.Text("PlayedOutDialog/ContentPanel/Title")));
        game.CloseDialogs();
        game.Met.Clear();
        // A second kill after the message was closed: the prize counts as told and mustn't come
        // back.
        game.Restart(killed: true);
        game.CloseDialogs();
        Assert.DoesNotContain("PlayedOutDialog", game.Met);
    }

    [Fact]
    public void A_list_of_levels_that_is_open_at_a_levels_end_doesnt_open_again() => PlayedGame.Run(Player, game =>
    {
        // Only cell 4 is missing from the top row, and no chest can get in between.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var card = FeatureTable.Get<BingoEvent>().StateOf(call)!.Card;
            (card.Called, card.Chests) = (card.Numbers[..4], []);
        });
        game.Restart();
        Bingo.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        game.Click("WildPanel/Animation/BtnStart");
        game.Click("Cell_4/Animation/Button");
        // Leaves for the list of levels while the finished card is still being dealt with, so the
        // list is already open when the level ends.
        game.Click("TopPanel/BtnBack");
        game.Until(() => game.Shows("BingoGameLevelSwitchDialog"));
        game.Click("BingoGameLevelSwitchDialog/ContentPanel/BtnAccept");
        game.Until(() => !Bingo.IsRequesting);
        game.Click("Level_2/CommonPanel_1/BtnPlay");
        game.Wait(1);
        // A list opened a second time would lie beside the card and make two dialogs.
        Assert.IsType<BingoGameMainPanelDialog>(Assert.Single(game.Dialogs));
    });

    [Fact]
    public void The_smallest_pack_brings_a_wild_ball_too() => PlayedGame.Run(Player, game =>
    {
        game.Buy("Shop_1_99");
        // The player starts with one wild ball, and the pack adds the other.
        Assert.Equal(2, Bingo.GetWildBall());
    });

    [Fact]
    public void A_tap_while_a_finished_card_is_still_shown_leaves_the_play_button_alive() => PlayedGame.Run(Player,
        game =>
    {
        Bingo.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        // Set by hand to hold the state in which a card is still being shown. The tap during it
        // must do nothing, and the one after it must mark a number.
        Bingo.IsRequesting = true;
        game.Click("Ledge/BtnPlay");
        Bingo.IsRequesting = false;
        game.Click("Ledge/BtnPlay");
        game.Until(() => Bingo.GetCollectedNumList().Count == 1);
    });

    [Fact]
    public void Who_taps_on_after_the_last_ball_is_told_once_that_none_is_left() => PlayedGame.Run(Player, game =>
    {
        Bingo.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Two balls for the first two taps, and no chests that could bring more. The third tap
            // goes to the button that appears when none is left.
            var state = FeatureTable.Get<BingoEvent>().StateOf(call)!;
            (state.Score, state.Card.Chests) = (2, []);
        });
        foreach (var button in new[] { "BtnPlay", "BtnPlay", "BtnPlay/BtnBuff" })
        {
            game.Click("Ledge/" + button);
            game.Until(() => !Bingo.IsRequesting);
        }
        game.Click("BingoGameBuffDialog/ContentPanel/BtnClose");
        // Time for a second message to open, if there were one.
        game.Wait(3);
        Assert.Single(game.Met, "BingoGameBuffDialog");
    });

    [Fact]
    public void A_pack_of_coins_pays_what_the_coupon_shows_and_brings_wild_balls() => PlayedGame.Run(Player, game =>
    {
        var sku = PaymentManager.GetInstance.getSku("Shop_9_99")!;
        // The coupon moves on with the purchase, so the promised sum has to be read beforehand.
        var (coins, shown) = (game.Coins, sku.finalCoins);
        Assert.Equal(0.25f, sku.CouponPromotion);
        PaymentManager.BuyCoins(sku, null);
        game.Meet("LocalStoreDialog");
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Meet("BingoGameSpecialDialog");
        // The server's balance is compared, and it must have grown by the full sum shown. Of the
        // three wild balls one was there before and two came with the pack.
        Assert.Equal((coins + shown, 3), (game.Server.Setup.Read(game.Uid).Coins, Bingo.GetWildBall()));
        Assert.Equal(0.5f, sku.CouponPromotion);
    });

    [Fact]
    public void Two_packs_bought_with_one_step_of_the_ladder_climb_once() => PlayedGame.Run(Player, game =>
    {
        game.Buy("Shop_9_99");
        // Bought before any dialog of the first purchase is dealt with. The coupon goes from 0.25
        // to 0.5 once and not a step further.
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        Assert.Equal(0.5f, PaymentManager.GetInstance.getSku("Shop_9_99")!.CouponPromotion);
    });

    /// <summary>The rail beside the reels shows four buttons, and bingo's is further down on most days.</summary>
    [Fact]
    public void Balls_fly_to_the_arrow_while_the_button_is_out_of_sight() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MissionPass", "GrowthTask", "BrixaCardGame", "BrixaLeagues", "Bingo"] },
        static game =>
        {
            // With five events on the rail and bingo the last of them, its button lies below the
            // four that can be seen.
            game.Enter();
            var ways = new List<BezierObject>();
            game.StartSpin();
            // Spins on until a flying object with the picture of a ball exists. Hidden ones count
            // too, since a ball may be there before it is shown.
            game.FinishSpin(() => (ways = DialogManager.Instance.FlyRoot.GetAllBelow<BezierObject>(hidden: true)
                .FindAll(static ball => ball.Get<Image>()?.Picture.Contains("BingoBall") == true)).Count > 0);
            // The last point of the curve is where the ball will land, so the flight needn't be
            // waited for.
            var landing = DialogManager.Instance.FlyRoot.ToWorld(ways[0].bezierCurve[^1]);
            Assert.True(game.Find("EventsLeft/Buttons/BtnBottom").Contains(landing), $"They land at {landing}");
        });
}
