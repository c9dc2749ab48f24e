/*
 * Offers the lottery once three mega wheels are counted, and opens LotteryGameDialog with the
 * centre's mark, which carries the multiplier to it. The booth only shows a best case; the dialog
 * draws the real ball.
 */
namespace Game.Bonuses.Hourly;

/// <summary>Counts the mega wheels that lead to the lottery, and shows what its best ball brings.</summary>
public sealed class LobbyBottomAwardLotteryGamePanel : BonusBooth
{
    bool IsCollecting;

    protected override bool IsReady => LobbyBottomAwardMgr.IsLotteryGameCollcet();

    /// <summary>
    /// Takes the last entry of the list as the best, so the configured balls must stand in
    /// ascending order.
    /// </summary>
    static long BestBall => DictionaryUtil.GetLongByKey(
        QMConfig.Instant.GetListValue(LotteryGameDialog.Section, "LotteryData")?.LastOrDefault() as Dict, "Value");

    public override void RefreshUI()
    {
        base.RefreshUI();
        ShowMarks(GroupConfig.hourlyWheelNum);
    }

    protected override long Amount(float factor) => LotteryGameDialog.BaseCoins(factor)
        .Times(BestBall, 1 + Perks.Vip(LotteryGameDialog.Section), Perks.Factor(Perks.DailyRewardBooster));

    protected override void Collect(Node button)
    {
        // Stops a second tap from opening a second lottery; only the callback given to Open lowers
        // the flag.
        if (IsCollecting) return;
        IsCollecting = true;
        BonusViews.Open<LotteryGameDialog>(static dialog => dialog.paras["isSignUp"] = true, () => IsCollecting = false,
            Centre.Mark());
    }
}
