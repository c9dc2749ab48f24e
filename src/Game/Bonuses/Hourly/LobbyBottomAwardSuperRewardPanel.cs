/*
 * Offers the super coins in a timed booth and decides whether this booth or the dice's is seen.
 * The dice booth inherits the timing and the switch, and replaces only the sum and the collecting.
 */
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>Super coins; while its buff runs, the super dice's booth stands in their place.</summary>
public class LobbyBottomAwardSuperRewardPanel : TimedBooth
{
    protected override bool IsReady => LobbyBottomAwardMgr.IsSuperCoinsCollcet() && !Centre.IsSuperCoinsCollecting;
    protected override DateTime Due => UserProfile.Instance.GetHourlyBonusTimer();
    protected override int AdStatus => GroupConfig.hourlyCoinsAdStatus;
    protected override (string, string) Video => ("SuperReward", "HourlyRewardCoins");

    public override void RefreshUI()
    {
        base.RefreshUI();
        // Both booths run this same test on their shared parent, so they agree on which one shows.
        var dice = Perks.Has(Perks.SuperDice);
        FindSceneObjectAndSetActive(Node.Parent, "SuperDice", dice);
        FindSceneObjectAndSetActive(Node.Parent, "SuperCoins", !dice);
    }

    /// <summary>
    /// The dice booth multiplies this result by its best number, so a change here changes both.
    /// </summary>
    protected override long Amount(float factor) => LobbyBottomAwardMgr.mHourlySuperCoinsBase.Times(factor);

    protected override void Collect(Node button) =>
        Centre.CollectSuperCoins(Centre.GetCurrentmHourlySuperCoins(), button);
}
