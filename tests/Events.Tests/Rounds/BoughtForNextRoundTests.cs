/*
 * Plays whole rounds of events through a PlayedGame and checks that what a player bought, won or
 * put by is still there, and explained, when he comes back later. A test seats a player, gives or
 * sells him something, lets days pass with Restart, and then compares. Counters are read from the
 * state stored on the server, while letters and boosters are looked up in the running client.
 * CloseDialogs follows most restarts, since windows that open on arrival would otherwise be in the
 * way of the next step.
 */
using Engine.Graphics;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Inbox;
using Server.Economy;
using Server.Events.WinPromotions;
using Server.Features;

namespace Events.Tests.Rounds;

/// <summary>Who plays on Sundays only always buys on an event's last evening, and takes last weekend's prizes.</summary>
public sealed class BoughtForNextRoundTests
{
    /// <summary>
    /// Both dates are Sundays. A stay of 6 days and one of 20 lead to the Saturday after the
    /// purchase and to a Friday 26 days after it, so the balance has to outlast the calendar's
    /// change of rounds.
    /// </summary>
    [Theory]
    [InlineData("2030-05-26", "CircleRoadGame", "CircleRoadGameDiceBooster_1_99", 12)]
    [InlineData("2030-06-02", "pickGame", "PickCard_2_99", 15)]
    public void What_was_bought_and_not_spent_waits_for_the_next_round(
        string sunday, string key, string sku, int bought)
    {
        // Parse yields a time without a kind, and SpecifyKind marks it as UTC without moving it:
        // 2030-05-26 20:00 stays 20:00.
        using var game = new PlayedGame(Seat.Seasoned with
        {
            ByCalendar = true, Start = DateTime.SpecifyKind(DateTime.Parse(sunday + " 20:00"), DateTimeKind.Utc),
        });
        // The balance before the purchase is the baseline, so the test doesn't depend on how many
        // cards a seat begins with.
        var first = Cards();
        game.Buy(sku);
        Assert.Equal(first + bought, Cards());
        foreach (var days in (int[])[6, 20])
        {
            game.Restart(days);
            game.CloseDialogs();
        }
        Assert.Equal(first + bought, Cards());

        // A missing entry on the way to Score reads as 0, so a state that was dropped between
        // rounds fails the comparison just as a reduced one does.
        double Cards() => DictionaryUtil.GetDoubleValue(
            game.Server.Setup.Read(game.Uid).State, 0.0, key, "State", "Score");
    }

    /// <summary>
    /// The winner's prize and the purchase come first, because the booster is taken from a letter a
    /// day later. The wait of 70 outlasts a one-minute booster, so seconds that ran from the letter
    /// on would be gone before the spin.
    /// </summary>
    [Fact]
    public void The_seconds_of_a_booster_from_a_letter_begin_with_the_first_spin()
    {
        using var game = new PlayedGame(Seat.Seasoned with
        {
            Level = 120, Greeted = true, Events = ["WinnerClub", "WinnerBooster"],
            Prepare = Seat.Welcomed,
        });
        game.CloseDialogs();
        game.Server.Setup.Give(game.Uid, "WinnerClub", 7);
        game.Restart();
        game.CloseDialogs();
        game.Buy("Shop_1_99");
        game.CloseDialogs();
        game.Restart(days: 1);
        TakeBooster(game);
        game.Wait(70);
        game.CloseDialogs();
        game.Enter();
        game.SpinFor(1, 1000);
        // A missing node or missing extra data makes the expression null, which fails the
        // assertion just as false does.
        Assert.True(BuffDataManager.Instance.GetBuffNodeByKey("WinnerBooster")?.ExtraData?.ContainsKey("extraCoins"));
    }

    [Fact]
    public void Each_prize_of_last_weekend_says_what_it_is_for()
    {
        using var game = new PlayedGame(Seat.Seasoned with
        {
            Level = 90, Greeted = true, ByCalendar = true, Start = new(2030, 3, 2, 10, 0, 0, DateTimeKind.Utc),
            Prepare = Seat.Welcomed,
        });
        game.CloseDialogs();
        // From Saturday, 2 March, these steps lead to Saturday the 9th, Sunday the 10th and
        // Saturday the 16th. Points are given before each step, so there is progress to reward
        // whenever a weekend closes.
        foreach (var days in (int[])[7, 1, 6])
        {
            game.Server.Setup.Give(game.Uid, "MissionPoint", 30);
            game.Restart(days);
            game.CloseDialogs();
        }
        // Whole texts are compared: a letter fails the test if it says just this general sentence
        // and doesn't name its reason.
        Assert.DoesNotContain("A prize is waiting for you.",
            Letters(game).Select(static letter => letter.Node.Get<Label>("Text")!.Text));
    }

    /// <summary>In the last two he looks in during the next round, and plays something else.</summary>
    [Theory]
    [InlineData("TreasureHunterGame", "TreasureHunterGameRollTime_1_99", "Score", 1)]
    [InlineData("SecPickGame", "SecPickGameCat_1_99", "Cats", 1)]
    [InlineData("CircleRoadGame", "CircleRoadGameDiceBooster_1_99", "Score", 2)]
    [InlineData("CookingMaster", "CookingMasterWildBasket_9_99", "WildBaskets", 2)]
    [InlineData("BingoGame", "Shop_9_99", "WildBalls", 2)]
    public void What_was_bought_waits_until_it_is_spent(string key, string sku, string counter, int rounds) =>
        PlayedGame.Run(Seat.Seasoned with { Events = [key] }, game =>
    {
        game.Buy(sku);
        // This is the whole balance after the purchase, not the difference. It must come out the
        // same after one stay of 28 days, or after two that make 56.
        var bought = Left();
        for (var round = 0; round < rounds; round++)
        {
            game.Restart(days: 28);
            game.CloseDialogs();
        }
        Assert.Equal(bought, Left());

        double Left() => DictionaryUtil.GetDoubleValue(
            game.Server.Setup.Read(game.Uid).State, 0.0, key, "State", counter);
    });

    /// <summary>Of what is won free after it, nothing waits.</summary>
    [Fact]
    public void A_purchase_that_is_spent_keeps_nothing_else() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["pickGame"] }, static game =>
    {
        var first = Left();
        game.Buy("PickCard_2_99");
        game.CloseDialogs();
        // Setting the stored score to zero stands for spending all the cards, bought ones
        // included. The restart after it lets the client begin from the changed state.
        game.Server.Setup.Change(game.Uid, static call =>
            DictionaryUtil.GetDictionaryValue(call.Player.State, "pickGame", "State")!["Score"] = 0.0);
        game.Restart();
        game.CloseDialogs();
        // These seven are won free after the purchase was spent. The final balance must be the
        // first one again, with neither the 7 nor the purchased cards added to it.
        game.Server.Setup.Give(game.Uid, "PickCard", 7);
        game.Restart(days: 28);
        game.CloseDialogs();
        Assert.Equal(first, Left());

        double Left() => DictionaryUtil.GetDoubleValue(
            game.Server.Setup.Read(game.Uid).State, 0.0, "pickGame", "State", "Score");
    });

    [Fact]
    public void What_bought_boosters_have_put_by_says_so() => PlayedGame.Run(
        With("WinAgain", "MegaWinner", "JackpotWins", "UltimateWinner"), static game =>
    {
        game.CloseDialogs();
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        // The body is filled before the loop, because the features and Spin.TierOf are handed this
        // same call. One staged spin with a big win and a jackpot then gives all gathering
        // boosters something to put by.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            (call.Body["isMegawin"], call.Body["JackpotID"], call.Body["jackpotCoins"]) =
                (true, new List<object?> { 0L }, 50_000L);
            foreach (var buff in FeatureTable.All.OfType<GatheringBuff>())
                buff.OnSpin(call, new Spin("OrchardRiot", 1000, 1000, 900_000) { Tier = Spin.TierOf(call) });
        });
        game.Restart(days: 3);
        Assert.DoesNotContain("A prize is waiting for you.",
            Letters(game).Select(static letter => letter.Node.Get<Label>("Text")!.Text));
    });

    /// <summary>He takes a minute's booster, buys again, and takes another one before he goes to the reels.</summary>
    [Fact]
    public void Two_boosters_from_letters_run_for_two_minutes() => PlayedGame.Run(
        With("WinnerClub", "WinnerBooster"), static game =>
    {
        game.CloseDialogs();
        game.Server.Setup.Give(game.Uid, "WinnerClub", 7);
        // The first pass lets a day go by before the letter is opened and the second lets none, so
        // the second booster is taken while the first is still unused.
        foreach (var days in (int[])[1, 0])
        {
            game.Restart();
            game.CloseDialogs();
            game.Buy("Shop_1_99");
            game.CloseDialogs();
            game.Restart(days);
            TakeBooster(game);
            game.Wait(70);
        }
        game.CloseDialogs();
        game.Enter();
        game.Spin();
        var end = BuffDataManager.Instance.GetBuffNodeByKey("WinnerBooster")!.GetExpireDateTime();
        // Two boosters of a minute make 120 seconds, less what entering and spinning take. The
        // lower bound of 90 rules out that just one of them, with 60 at most, is running.
        Assert.InRange((end - ServerTime.Now).TotalSeconds, 90, 120);
    });

    static Seat With(params string[] events) => Seat.Seasoned with
    {
        Level = 120, Greeted = true, Events = events,
        Prepare = Seat.Welcomed,
    };

    /// <summary>
    /// Opens the inbox by way of the menu and returns its visible letters. Open dialogs are closed
    /// first so that the clicks reach the buttons, and the inbox stays open, so a caller can go on
    /// to click in it.
    /// </summary>
    static List<InboxItemUI> Letters(PlayedGame game)
    {
        game.CloseDialogs();
        game.Click("TopBar/Right/BtnMenu");
        game.Click("BtnInbox");
        return game.Find("PersonalDetailDialog").GetAllBelow<InboxItemUI>(hidden: false);
    }

    /// <summary>
    /// Single throws unless exactly one letter offers the booster. A letter without a Gain label
    /// compares null with true and is passed over.
    /// </summary>
    static void TakeBooster(PlayedGame game) => game.Click(Letters(game).Single(static letter =>
        letter.Node.Get<Label>("Gain")?.Text.Contains("WINNER BOOSTER") == true).Node.Find("BtnAccept")!);
}
