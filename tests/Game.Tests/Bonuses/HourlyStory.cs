/*
 * Plays the hourly centre in one long run: free coins, the mega wheel with its paid follower, the
 * lottery, and last the dice. Play leads through these stages in order, and each leaves the
 * counters and the multiplier that the next one needs. Gain, Buy, Open and Prepare are the shared
 * steps, and the first two also serve other tests of this namespace. Since Gain compares the
 * game's balance with the server's, each prize measured by it is checked on both sides.
 */
using Game.Account;
using Game.Core;
using Game.Bonuses.Hourly;
using Game.UI.Wheels;

namespace Game.Tests.Bonuses;

/// <summary>
/// From the first collect of the hourly centre to its lottery, with the paid rounds that follow the free ones.
/// </summary>
public sealed class HourlyStory : StoryTest
{
    /// <summary>Two promotions fill the rows of what comes with a paid round.</summary>
    protected override Seat Seat =>
        Seat.Newcomer with { Level = 38, Coins = 500_000_000, Events = ["WinAgain", "BrixaLotto"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("LobbyBottomAwardMultiplierDialog"), new("LobbyBottomCollectTipDialog"), new("SpecialRewardsOOPSDialog")];

    protected override void Play(PlayedGame game)
    {
        game.Picture("ready in the lobby");
        // The measure for the checks that follow: the super coins pay it once, the lucky coins a
        // quarter of it, rounded down.
        var hourly = UserProfile.Instance.timelyBonus;
        Open(game);
        Assert.Equal(hourly, Gain(game, () => game.Click("SuperCoins/CollectPanel/BtnAccept")));
        Assert.Equal(hourly / 4, Gain(game, () => game.Click("LuckyCoins/CollectPanel/BtnAccept")));
        game.Wait(2);
        game.Picture("waiting");
        game.CloseDialogs();
        game.Click("Hourly/Turbo");
        game.Wait(1);
        game.Picture("waiting in the lobby");

        game.Enter();
        // The multiplier has to reach 2 here, because the wheel's expected wedges include it.
        game.SpinUntil(() => LobbyBottomAwardMgr.Instance.mNowMultiplier == 2);
        game.CloseDialogs();
        game.Click("TopBar/BtnMenu");
        game.Wait(1);
        game.Picture("in a machine");
        Prepare(game, ("hourlyCoinsNum", 5), ("hourlyWheelNum", 2));
        // Prepare has restarted the game, so this shows that the multiplier outlasts a restart on
        // the same day. At the end, a restart a day later puts it back to 1.
        Assert.Equal(2, LobbyBottomAwardMgr.Instance.mNowMultiplier);
        Wheels(game);
        Lotteries(game);
        Dice(game);

        game.Restart(days: 1);
        Assert.Equal(1, LobbyBottomAwardMgr.Instance.mNowMultiplier);
    }

    /// <summary>The coins that something brings, which game and server must agree on.</summary>
    internal static long Gain(PlayedGame game, Action act)
    {
        var before = game.Coins;
        act();
        // Without this the server might not have booked the change yet, and the comparison would
        // fail by chance.
        game.Settle();
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Coins);
        return game.Coins - before;
    }

    /// <summary>
    /// A purchase takes two clicks: the offer's button, and then the confirmation in the local
    /// store.
    /// </summary>
    internal static void Buy(PlayedGame game, string button)
    {
        game.Click(button);
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
    }

    static void Open(PlayedGame game)
    {
        game.CloseDialogs();
        game.Click("Hourly/BtnCollect");
        game.Meet<LobbyBottomAwardDialog>();
    }

    /// <summary>
    /// Sets VIP level 2 and the given counters on the server, then restarts, since the running game
    /// wouldn't learn of them.
    /// </summary>
    static void Prepare(PlayedGame game, params (string Key, long Value)[] values)
    {
        game.Server.Setup.Change(game.Uid, call =>
        {
            call.Player.VipLevel = 2;
            foreach (var (key, value) in values) call.SetGroup(key, value);
        });
        game.Restart();
    }

    static void Wheels(PlayedGame game)
    {
        const string prize = "SettlementPanel/ContentPanel/WInCoins", accept = "SettlementPanel/ContentPanel/BtnAccept";
        Open(game);
        game.Click("MegaWheel/CollectPanel/BtnAccept");
        Buy(game, "PowerWheelSaleDialog/ContentPanel/BtnAccept");
        game.Click("PurchaseSuccessDialog/ContentPanel/BtnAccept");
        game.Find("HourlyWheelDialog");
        game.Wait(4);
        game.Picture("mega wheel");
        // Power wheel, VIP level and multiplier have all raised the top prize, and the small ones no less.
        var (table, wheel) = (DealWheelDialog.GetWheelDataByDealRound(1)!,
            game.Find("HourlyWheelDialog").GetBelow<WheelController_Long>()!);
        Assert.Equal(wheel.GetWedgeValueByIndex(0), game.Number("Prize/Amount"));
        // Multiplying before dividing keeps the factor of 4.4 in whole numbers: a table value of
        // 10 with an hourly bonus of 1,000 gives 44 * 10 * 1,000 / 10 = 44,000.
        for (var i = 0; i < table.Count; i++)
            Assert.Equal(44 * table.GetValue(i) * UserProfile.Instance.timelyBonus / 10, wheel.GetWedgeValueByIndex(i));
        var won = Gain(game, () =>
        {
            game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
            game.Click("BtnStop");
            // Waits inside the measured action for the sum to appear, so that the wheel has
            // stopped before the balance is compared.
            game.Find(prize);
        });
        Assert.Equal(game.Number(prize), won);
        game.Picture("mega wheel won");
        game.Click(accept);

        game.Click("DealWheelDialog/ContentPanel/BtnCloseSure");
        game.Wait(1);
        game.Picture("last chance");
        // The prize is booked with the purchase, before the wheel turns. The spin afterwards only
        // shows it, so its settlement must name the sum already gained.
        won = Gain(game, () => Buy(game, "CloseSurePanel/ContentPanel/BtnAccept"));
        game.Click("DealWheelDialog/ContentPanel/BtnSpin");
        Assert.Equal(game.Number(prize), won);
        game.Click(accept);
        game.Meet<LobbyBottomAwardDialog>();
        // The wheel has raised its counter from 2 to 3, which makes the lottery ready, and the
        // purchase has moved the deal to round 2.
        Assert.Equal((0, 3, 2), (GroupConfig.hourlyCoinsNum, GroupConfig.hourlyWheelNum,
            GroupConfig.GetInt("DealWheelRound", 1)));
    }

    static void Lotteries(PlayedGame game)
    {
        game.Click("Lottery/CollectPanel/BtnAccept");
        game.Click("LotteryGameDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        game.Picture("mixing");
        game.Wait(2.6);
        game.Picture("drawn");
        Collect();
        Buy(game, "LotteryGamePayDialog/ContentPanel/BtnBuy");
        Collect();
        game.CloseDialogs();
        Assert.Equal(0, GroupConfig.hourlyWheelNum);

        // The game stops before a bought ball is collected.
        Prepare(game, ("hourlyWheelNum", 3));
        // Makes sure that the kept prize met further down comes from the killed game and not from
        // an earlier step.
        Assert.DoesNotContain("BonusKeptDialog", game.Met);
        Open(game);
        game.Click("Lottery/CollectPanel/BtnAccept");
        game.Click("LotteryGameDialog/ContentPanel/BtnAccept");
        Collect();
        Buy(game, "LotteryGamePayDialog/ContentPanel/BtnBuy");
        // The bought ball's prize is noted while shown; the game is killed before anybody collects
        // it.
        var shown = game.Number("RewardText");
        game.Restart(killed: true);
        game.Meet("BonusKeptDialog");
        // Single precision rounds the two sums apart.
        Assert.InRange(Gain(game, () => game.Click("BonusKeptDialog/ContentPanel/BtnAccept")), shown - 100,
            shown + 100);
        game.CloseDialogs();

        // The shown sum is the first argument and so is read before the click closes its dialog.
        void Collect() => Assert.Equal(game.Number("RewardText"),
            Gain(game, () => game.Click("CollectBonusDialog/ContentPanel/BtnCollect")));
    }

    static void Dice(PlayedGame game)
    {
        // Both boosters must be given before Prepare, whose restart loads them.
        game.Server.Setup.Give(game.Uid, "SuperDice", 600);
        game.Server.Setup.Give(game.Uid, "Turbo", 600);
        Prepare(game, ("hs", 0));
        game.Click("Hourly/Turbo");
        Assert.StartsWith("Turbo State", game.Text("Hourly/NoHRSpeedyTurboPanel"));
        Open(game);
        game.Click("SuperDice/CollectPanel/BtnAccept");
        var shown = game.Number("SettlementPanel/CoinsText");
        game.Picture("dice");
        Assert.Equal(shown, Gain(game, () => game.Click("SettlementPanel/BtnAccept")));
        game.CloseDialogs();
    }
}
