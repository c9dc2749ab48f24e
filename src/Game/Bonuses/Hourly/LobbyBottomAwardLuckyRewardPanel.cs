/*
 * Offers the lucky coins in a timed booth, and leaves the payment to the centre.
 */
namespace Game.Bonuses.Hourly;

public sealed class LobbyBottomAwardLuckyRewardPanel : TimedBooth
{
    /// <summary>
    /// The centre's flag keeps the booth closed between the tap and the answer, while the old timer
    /// still reads as passed.
    /// </summary>
    protected override bool IsReady => LobbyBottomAwardMgr.IsLuckyCoinsCollcet() && !Centre.IsLuckyCoinsCollecting;
    protected override DateTime Due => UserProfile.Instance.GetHourlyLuckyCoinsTimer();
    protected override int AdStatus => GroupConfig.luckyCoinsAdStatus;
    protected override (string, string) Video => ("LuckyReward", "HourlyLuckyCoins");

    protected override long Amount(float factor) => LobbyBottomAwardMgr.mHourlyLuckyCoinsBase.Times(factor);

    protected override void Collect(Node button) => Centre.CollectLuckyCoins(button);
}
