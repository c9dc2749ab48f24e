/*
 * Plays one newcomer's game through the offers around purchases, the bonus wheel, the special
 * rewards, the rating and e-mail questions and the VIP points. Play runs these parts in a fixed
 * order on one profile, so coins and open dialogs carry over from each part to the next. Gain and
 * Buy come from HourlyStory, and most steps compare what Gain reports for a click with the amount
 * shown on screen. Dialogs lists openings apart from that story, each with its action and
 * arguments where it needs them.
 */
using Game.Account;
using Game.Actions.Awards;
using Game.Bonuses;
using Game.Bonuses.Wheels;
using Game.Core;
using Game.Shop;
using Game.Slots.Panels;
using static Game.Tests.Bonuses.HourlyStory;

namespace Game.Tests.Bonuses;

/// <summary>
/// The promotions around purchases, the special rewards, and the questions for a rating and an address.
/// </summary>
public sealed class BonusOffersStory : StoryTest
{
    /// <summary>
    /// Play relies on these events: the lucky win, the double wheel, the bonus wheel and the VIP
    /// points are each met there.
    /// </summary>
    protected override Seat Seat => Seat.Newcomer with
    {
        Level = 38, Coins = 50_000_000,
        Events = ["LuckyTimes", "DoubleLuckyWheel", "BonusWheel", "DealWheelSale", "DoubleDailyBonusRewards",
            "KickOffVIPPoint"],
    };

    /// <summary>
    /// Dialog and action names are looked up as text and must match the game's spelling, odd as it
    /// is. The wealth wheel's shop dialog cannot open from a name alone: it needs an award, here
    /// built from 3,000,000 shop coins, so it brings its own Open.
    /// </summary>
    protected override IEnumerable<Opening> Dialogs =>
    [
        new("LuckyTimesDialog", "OpenLuckyTimesDialog", "{'isMain': true}"),
        new("DealWheeSaleDialog", "OpenDealWheeSaleDialog"),
        new("DoubleDailyBonusRewardsDialog", "OpenDoubleDailyBonusRewardsDialog"),
        new("DoubleLuckyWheelActivityDialog", "OpenDoubleLuckyWheelActivityDialog"),
        new("KickOffVIPPointRuleDialog"), new("KickOffVIPPointLearnMoreDialog"), new("SpecialRewardsRuleDialog"),
        new("WealthWheelGameShopCoinsDialog")
        {
            Open = static _ => BonusViews.Open<WealthWheelGameShopCoinsDialog>(static dialog =>
                dialog.RefreshUI(AwardNodeManager.CreateAwardNodeByDict(Server.Economy.Awards.Of("ShopCoins",
                    3_000_000))!, [])),
        },
        new("EvaluationRateUsDialog"), new("GetEmailDialog", "OpenGetEmail"),
    ];

    protected override void Play(PlayedGame game)
    {
        game.Do("OpenDailyBonus");
        // C# works out arguments from left to right, so the tile's amount is read before the click
        // that takes it.
        Assert.Equal(game.Number("DailyItem1/Coins"), Gain(game, () => game.Click("DailyBonusDialog/Ledge/BtnAccept")));
        game.CloseDialogs();
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Meet("ShopDialog");
        Assert.Equal(GroupConfig.levelData.shopcoin, Gain(game, () => game.Click("CollectBonus/BonusBtn")));
        Purchases(game);
        BonusWheel(game);
        SpecialRewards(game);
        Questions(game);

        game.Do("OpenKickOffVIPPoint");
        var promised = game.Number("KickOffVIPPointActivityDialog/ContentPanel/TotalPoint");
        game.Meet("KickOffVIPPointActivityDialog");
        var points = UserProfile.Instance.vipPoint;
        // The promised points are not yet in the total noted above. They must be there when the
        // game starts again 40 days later, and exactly once.
        game.Restart(days: 40);
        game.Meet("KickOffVIPPointActivityDialog");
        Assert.Equal((true, points + promised), (promised > 0, UserProfile.Instance.vipPoint));
    }

    static void Purchases(PlayedGame game)
    {
        // Each purchase leads to the double wheel, which starts from the coins just bought. The
        // third also brings the lucky win, which pays the bought amount a second time and must be
        // accepted before the wheel shows.
        for (var count = 1; count <= 3; count++)
        {
            game.CloseDialogs();
            PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku("Shop_9_99")!);
            var bought = Gain(game, () => game.Click("LocalStoreDialog/ContentPanel/BtnAccept"));
            if (count == 3)
            {
                game.Meet("LuckyTimesWinDialog");
                Assert.Equal(bought, Gain(game, () => game.Click("LuckyTimesWinDialog/ContentPanel/BtnAccept")));
            }
            game.Meet("DoubleLuckyWheelMainDialog");
            Assert.Equal(bought, game.Number("DoubleLuckyWheelMainDialog/ContentPanel/Coins"));
            game.Click("DoubleLuckyWheelMainDialog/ContentPanel/BtnAccept");
            // Both amounts are read before the accept. The gems expected are those owned plus
            // those won, and they are compared with the server's record, not with the client's own
            // count.
            var (coins, gems) = (game.Number("WInCoins"), UserProfile.Instance.gems + game.Number("GemPanel"));
            if (count == 1) game.Picture("both wheels have stopped");
            Assert.Equal(coins, Gain(game, () => game.Click("SettlementPanel/ContentPanel/BtnAccept")));
            Assert.Equal(gems, game.Server.Setup.Read(game.Uid).Gems);
        }
        game.CloseDialogs();
        Assert.Single(game.Met, "LuckyTimesWinDialog");
    }

    static void BonusWheel(PlayedGame game)
    {
        game.Enter();
        // The wheel is opened after a big win, so the machine is spun until there is one, for at
        // most 1500 spins.
        game.SpinUntil(() => BigWinDialog.bigWinCoins > 0, most: 1500);
        game.CloseDialogs();
        game.Do("OpenBonusWheelMainDialog");
        // The same dialog is met twice, first as the bonus wheel and then as the plus wheel, and
        // each turn is bought. The win is in the balance before the settlement is accepted, so
        // here the shown amount is read after Gain.
        for (var wheel = 0; wheel < 2; wheel++)
        {
            game.Meet("BonusWheelMainDialog");
            var won = Gain(game, () => Buy(game, "BonusWheelMainDialog/ContentPanel/BtnAccept"));
            Assert.Equal(game.Number("WInCoins"), won);
            if (wheel == 0) game.Picture("multiplied");
            game.Click("SettlementPanel/ContentPanel/BtnAccept");
            game.Wait(1.5);
            if (wheel == 0) game.Picture("plus wheel");
        }
        game.GoToLobby();
    }

    static void SpecialRewards(PlayedGame game)
    {
        game.Click("Hourly/BtnCollect");
        game.Click("Top/BtnSpecial");
        game.Click("SpecialRewardsMainDialog/ContentPanel/BtnSpin");
        Collect();
        for (var video = 0; video < 2; video++)
        {
            // Stands in for a watched video by sending the message that reports its end. One spin
            // and two videos make three collections, after which 4 spins are shown as left.
            game.Stage.Bus.Send("OnWatchAdCompleteMsg", new Game.Actions.QMAction());
            Collect();
        }
        game.Meet("SpecialRewardsMainDialog");
        Assert.Equal(4, game.Number("SpinLeftPanel/Text"));
        Assert.True(game.Find("Gifts").Children[0].Find("Done")!.Active);
        game.CloseDialogs();

        // Accepts one reward, then waits until two dialogs are open and a little longer, so that
        // the next step does not run into the closing settlement.
        void Collect()
        {
            Gain(game, () => game.Click("SpecialRewardsSettlementDialog/ContentPanel/BtnAccept"));
            game.Until(() => game.Dialogs.Count == 2);
            game.Wait(0.2);
        }
    }

    static void Questions(PlayedGame game)
    {
        game.Do("OpenEvaluation");
        game.Click("EvaluationDialog/ContentPanel/BtnCancel");
        game.Click("TogglePanel/Payout");
        Assert.Equal(UserProfile.Instance.timelyBonus, Gain(game, () => game.Click("SubmitBtn")));

        const string accept = "CollectEmailDialog/ContentPanel/BtnAccept";
        game.Receive("OpenCollectEmail", "{'reward': [{'Type': 'HCoins', 'Count': 5}]}");
        // The address is typed in two parts. " ann@example" is refused for want of a domain
        // ending; with ".com " added it passes, in spite of the spaces at both ends.
        game.Type("InputField", " ann@example");
        game.Click(accept);
        Assert.Equal("Email format error", game.Text("Error"));
        game.Type("InputField", ".com ");
        game.Click(accept);
        // The accept above hands in the address and this one collects: 5 HCoins are worth five
        // timely bonuses. One more accept must pay nothing.
        Assert.Equal(5 * UserProfile.Instance.timelyBonus, Gain(game, () => game.Click(accept)));
        Assert.Equal(0, Gain(game, () => game.Click(accept)));
    }
}
