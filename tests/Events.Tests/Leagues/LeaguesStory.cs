/*
 * Plays one player's way through several league seasons as a single story. Play runs the chapters
 * in order, and each builds on the last: the boosted days count towards the season's length, and
 * the division won in WinTheSeason raises the free coins and the shop's coins afterwards.
 * SetSeason writes points and division on the server, and a restart brings them into the game. The
 * chapters compare the coins, gems and scores on show with the manager's figures and the server's
 * books.
 */
using Events.Leagues;
using Game.Account;
using Game.Bonuses;
using Game.Shop;
using Server.Events.Leagues;
using Server.Features;

namespace Events.Tests.Leagues;

/// <summary>Join, look around, boost, win the season, rise, and fall again weeks later.</summary>
public sealed class LeaguesStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["Leagues"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("BrixaLeaguesActivityDialog", "OpenBrixaLeaguesActivityDialog")];

    static BrixaLeaguesManager League => BrixaLeaguesManager.Instance;

    protected override void Play(PlayedGame game)
    {
        Join(game);
        LookAround(game);
        WinTheSeason(game);
        CollectWithTheBonus(game);
        BuyWithTheBonus(game);
        FallWeeksLater(game);
    }

    static void Join(PlayedGame game)
    {
        Open(game);
        // The guide lies over the dialog and takes one tap for each of its three steps.
        for (var step = 0; step < 3; step++)
        {
            game.Click("Guide/MaskPanel");
            game.Wait(0.5);
        }
        game.Picture("not ranked");
        game.CloseDialogs();
        game.Enter();
        game.Click("SlotBrixaLeaguesButton");
        game.Click("BottomBar/BtnMore");
        game.Wait(0.5);
        game.Picture("what a bet earns");
        game.SpinUntil(() => League.PointEnter);
        game.FinishSpin();
        // The bet is the same throughout, so whatever the spins and wins brought must be a whole
        // number of SpinScores.
        Assert.Equal(0, League.MyScore % League.SpinScore);
        game.Wait(1);
        game.Click("SlotBrixaLeaguesButton");
        game.Wait(1);
        game.Picture("beside the reels");
        game.GoToLobby();
    }

    static void LookAround(PlayedGame game)
    {
        // Written before the restart, which lets the game load division and points. The two days
        // count towards the season that WinTheSeason ends.
        SetSeason(game, division: 2, points: 3000);
        game.Restart(days: 2);
        Open(game);
        foreach (var button in new[] { "TabAward", "TabDivision", "TabLeague" })
        {
            game.Click(button);
            game.Wait(0.3);
            game.Picture(button);
        }
        game.Click("Top/BtnInfo");
        game.Meet("BrixaLeaguesInfoDialog");
        game.Meet<BrixaLeaguesMainDialog>();
        // Gems and SpinScore are noted before the first booster, to measure both purchases
        // together.
        var (gems, unit) = (UserProfile.Instance.gems, League.SpinScore);
        for (var bought = 0; bought < 2; bought++)
        {
            game.Click("BtnBooster");
            game.Meet<BrixaLeaguesBuffDialog>();
            game.Click("BrixaLeaguesBuffDialog/ContentPanel/BtnAccept");
            game.Wait(2);
        }
        // The first booster costs 30 gems and the second 45, yet the points are only doubled, not
        // doubled twice.
        Assert.Equal((gems - 30 - 45, 2 * unit), (UserProfile.Instance.gems, League.SpinScore));
        game.CloseDialogs();
    }

    static void WinTheSeason(PlayedGame game)
    {
        // The points have to be in place while the season still runs, because its end settles by
        // them.
        SetSeason(game, division: 2, points: 90_000);
        game.Restart();
        game.CloseDialogs();
        // The pool is read before the end, since the new season would show another.
        var (coins, pool) = (game.Coins, League.FinalPrizePoolAward());
        // With the two days of LookAround this makes 7.1, just past the end of a season of seven
        // days.
        game.Skip(5.1);
        game.Meet<BrixaLeaguesResultDialog>();
        game.Click("BrixaLeaguesResultDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Shows("YouRankPanel/Text"));
        game.Wait(1);
        game.Picture("the final rank");
        // The settlement opens above the dialogs already there and is the third of them.
        game.Until(() => game.Dialogs.Count == 3);
        game.Meet("BrixaLeaguesSettlementDialog");
        game.Click("BrixaLeaguesSettlementDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Shows("Ledge/BtnNext"));
        game.Meet<BrixaLeaguesProcessDialog>();
        // The way on is the one button on offer, so the player can't leave before the new division
        // is shown.
        Assert.Equal(["BtnNext"], game.Offered().Select(static button => button.Name));
        game.Click("Ledge/BtnNext");
        game.Wait(2.5);
        game.Meet<BrixaLeaguesLevelDialog>();
        game.CloseDialogs();
        // The prize is 16 percent of the pool, cut to whole coins. The player has risen from
        // division 2 to 3 and starts the new season without points.
        Assert.Equal((coins + (long)(0.16 * pool), 3, 0L), (game.Coins, League.Level, League.MyScore));
        Assert.Equal(1.2f, Neighbours.LeagueFactor());
    }

    static void CollectWithTheBonus(PlayedGame game)
    {
        game.Restart();
        game.CloseDialogs();
        game.Click("Hourly/BtnCollect");
        game.Wait(4);
        game.Picture("the division raises the free coins");
        // Division 3 raises the free coins by a fifth, and the cast drops the fraction: 1001 would
        // become 1201.
        var (before, raised) = (game.Coins, (long)(UserProfile.Instance.timelyBonus * 1.2f));
        Assert.Equal(raised, game.Number("SuperCoins/CommonPanel/CoinsText"));
        game.Click("SuperCoins/CollectPanel/BtnAccept");
        game.Settle();
        // The server's books are asked as well, so the amount on show is also the one that was
        // paid.
        Assert.Equal(before + raised, game.Server.Setup.Read(game.Uid).Coins);
    }

    static void BuyWithTheBonus(PlayedGame game)
    {
        game.Restart();
        game.CloseDialogs();
        Game.UI.MonoFun_Slot.OpenShopWithAction("story");
        game.Meet<ShopDialog>();
        game.Click("ShopBtnDivision");
        game.Meet<BrixaLeaguesDivisionDialog>();
        game.CloseDialogs();
        // The offer's amount is read before the purchase, to prove that the shop promises what is
        // booked.
        var (coins, shown) = (game.Coins, PaymentManager.GetInstance.getSku("Shop_4_99")!.finalCoins);
        game.Buy("Shop_4_99");
        game.Settle();
        // Division 3 adds two percent in the shop, and finalCoins must already contain them, since
        // nothing more is added here.
        Assert.Equal((1.02f, coins + shown), (Terms.LeagueBonus(), game.Server.Setup.Read(game.Uid).Coins));
        game.CloseDialogs();
    }

    static void FallWeeksLater(PlayedGame game)
    {
        // A hundred points are just enough for a result, unlike the 99 further down, but too few
        // to stay in division 3.
        SetSeason(game, division: 3, points: 100);
        game.Met.Clear();
        // Thirty days are longer than four seasons, yet the player falls by one division only,
        // from 3 to 2.
        game.Restart(days: 30);
        game.Meet<BrixaLeaguesResultDialog>();
        game.Click("BrixaLeaguesResultDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Shows("Ledge/BtnNext"));
        game.CloseDialogs();
        Assert.Equal(2, League.Level);
        Assert.DoesNotContain("BrixaLeaguesSettlementDialog", game.Met);

        // 99 points don't count: the next season simply begins.
        SetSeason(game, division: 2, points: 99);
        game.Restart();
        game.CloseDialogs();
        game.Met.Clear();
        game.Skip(7);
        game.Wait(2);
        // The division stays, the points are gone, and the end lies ahead again, so a new season
        // is already running.
        Assert.Equal((2, 0L, true), (League.Level, League.MyScore, League.GetExpireDateTime() > game.Server.Now));
        Assert.DoesNotContain("BrixaLeaguesResultDialog", game.Met);
    }

    static void Open(PlayedGame game)
    {
        game.CloseDialogs();
        game.Click("LobbyBrixaLeaguesButton");
        game.Meet<BrixaLeaguesMainDialog>();
    }

    /// <summary>
    /// Points belong to the season and the division to what lasts beyond it, so they are written in
    /// two places. The running game doesn't learn of it from here; each caller restarts afterwards.
    /// </summary>
    static void SetSeason(PlayedGame game, long division, long points) => game.Server.Setup.Change(game.Uid, call =>
    {
        FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = points;
        BrixaLeaguesEvent.ForGood(call)["lv"] = division;
    });
}
