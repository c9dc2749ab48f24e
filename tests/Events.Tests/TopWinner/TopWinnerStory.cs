/*
 * Follows one player through several rounds of the contest on a single game: choosing a
 * difficulty, reaching goals, buying in the bonus time, being paid, and coming last. Points are
 * set on the server and taken up by a spin or a restart, and each restart moves the clock to the
 * next phase. Coins are noted before each payment, so the steps that pay must keep their order.
 * IsChoosing and BannerRank show what the lobby makes of the same state.
 */
using Events.TopWinner;
using Game.Account;
using Game.Actions.Conditions;
using Game.Lobby;
using Server.Events.TopWinner;
using Server.Features;

namespace Events.Tests.TopWinner;

/// <summary>Choose, climb, collect a goal, buy in the bonus time, and be paid the rest weeks later.</summary>
public sealed class TopWinnerStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["TopWinner"] };

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("TopWinnerSaleDialog", "OpenTopWinnerActivityDialog", "{'Type': 1}"),
        new("TopWinnerBonusDialog", "OpenTopWinnerActivityDialog", "{'Type': 2}"),
        new("TopWinnerUpToDialog", "OpenTopWinnerActivityDialog",
            "{'Type': 3}") { State = game => game.Restart(days: 3.5) },
        new("TopWinnerInfoDialog", "OpenTopWinnerInfoDialog"),
    ];

    protected override void Play(PlayedGame game)
    {
        Assert.Equal("- -", BannerRank(game));
        Assert.True(IsChoosing);
        game.Enter();
        game.Click("SlotTopWinnerGameButton");
        game.Meet<TopWinnerChoiceUIDialog>();
        Assert.Equal("Reward:6.3M", game.Text("Hard/reward"));
        game.Click("Hard/Btn");
        game.Meet<TopWinnerRankUIDialog>();
        game.CloseDialogs();
        // Points are counted in usual bets, so that the goals are reached whatever the player
        // bets. The spin that follows lets the game learn of all five.
        game.Server.Setup.Change(game.Uid,
            call => FeatureTable.Get<TopWinnerEvent>().StateOf(call)!.Points = 6700 * Server.Economy.Bets.Usual(call));
        game.SpinUntil(() => TopWinnerManager.Instance.Collectable == 5);
        game.FinishSpin();
        game.Wait(1);
        game.Picture("the goals are reached");
        var coins = game.Coins;
        game.Click("CollectTopWinnerPanel/Panel/Frame");
        game.Meet<TopWinnerRankUIDialog>();
        game.Click("Goals/1/BtnCollect");
        game.Settle();
        // One goal is collected by hand and four are left for the restart to pay.
        Assert.Equal((coins + 315_000, 4), (game.Coins, TopWinnerManager.Instance.Collectable));

        // The other goals come by themselves.
        coins = game.Coins;
        game.Restart(days: 6);
        game.CloseDialogs();
        // 315,000 and 5,985,000 make 6,300,000, the 6.3M that the choice promised for Hard.
        Assert.Equal(coins + 5_985_000, game.Coins);
        Assert.False(IsChoosing);
        Assert.Equal($"{TopWinnerData.Instance.mTopWinner!.Rank}", BannerRank(game));
        game.Buy("Shop_4_99");
        game.Settle();
        game.CloseDialogs();
        Assert.True(TopWinnerManager.Instance.GetBonusPanelFlag);
        game.Click("TopWinnerButton");
        game.Meet<TopWinnerRankUIDialog>();
        Assert.Equal("+50%", game.Text("MyItem/BonusItem"));
        game.Picture("in the bonus time");
        game.Click("TabPrizes");
        game.Wait(0.3);
        game.Picture("prizes with their bonus");
        game.CloseDialogs();

        var (before, pool) = (game.Coins, 1200 * UserProfile.Instance.timelyBonus);
        game.Restart(days: 14);
        game.Meet("TopWinnerRewardDialog");
        game.CloseDialogs();
        // A tenth of the pool is cut to whole coins before the bonus of 50% is added, and the
        // result is cut again. With a timelyBonus of 1000, the pool is 1,200,000, the share
        // 120,000 and the payment 180,000.
        Assert.Equal(before + (long)((long)(0.1f * pool) * 1.5), game.Coins);

        // Who comes last is told so, once; who hasn't climbed has no place to be told.
        game.Restart(days: 9);
        // A single point gives the player a place, but the last one, so the end brings a message
        // and no prize.
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var state = FeatureTable.Get<TopWinnerEvent>().StateOf(call)!;
            (state.Difficulty, state.Points) = (1, 1);
        });
        game.Restart(days: 14);
        game.Meet("TopWinnerEndDialog");
        Assert.Contains("in place 200; prizes went to the first 100", game.Text("TopWinnerEndDialog/ContentPanel/Text"));
        game.CloseDialogs();
        // Met still holds the dialog from above, and without this the final check would fail at
        // once.
        game.Met.Clear();
        // The restart without a wait checks that the message is not repeated; the two after 14
        // days check that rounds without a choice bring none.
        foreach (var days in new[] { 0, 14, 14 })
        {
            game.Restart(days);
            game.CloseDialogs();
        }
        Assert.DoesNotContain("TopWinnerEndDialog", game.Met);
    }

    /// <summary>
    /// Asks through the condition system, with the JSON form that conditions are written in, so
    /// that this path is tested along with the answer.
    /// </summary>
    static bool IsChoosing =>
        ConditionManager.CreateConditionUnit(Game.Data.Json.Parse("""{"ChoiceTopWinner": true}"""), "test").IsSatisfy();

    static string BannerRank(PlayedGame game)
    {
        var carousel = game.Find("CarouselAdsPanel").Get<CarouselAdsPanelMgr>()!;
        // The carousel shows one banner at a time, so its turn has to be awaited before the rank
        // can be read.
        game.Until(() => carousel.Current?.CarouselAdKey == "TopWinner");
        game.Wait(1);
        game.Picture("banner");
        return game.Text("TopWinnerAd/Rank");
    }
}
