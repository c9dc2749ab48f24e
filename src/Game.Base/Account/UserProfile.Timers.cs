using Game.Rules;

namespace Game.Account;

public sealed partial class UserProfile
{
    /// <summary>When the shop's bonus can be collected.</summary>
    public DateTime GetShopBonusTimer() => At(GroupConfig.shopCoinStartTime, GroupConfig.shopCoinCoolTime * 60L);

    /// <summary>Seconds that the hourly bonus takes to fill; each of its buffs halves them.</summary>
    public long GetHourlyBonusDelayTime() =>
        GroupConfig.hourlyCoolTime >> HourlyWait.Buffs.Count(BuffDataManager.Instance.CheckBuffExistByKey);

    public DateTime GetHourlyBonusTimer() => TimeUtils.ToDateTimeFromMillTimeStamp(
        HourlyWait.Due(GroupConfig.hourlyStartTime, GroupConfig.hourlyCoolTime * 1000L, HourlyWait.Buffs
            .Select(static buff => BuffDataManager.Instance.GetBuffNodeByKeyNotCheck(buff)?.endTime ?? 0)));

    public long GetHourlyLuckyCoinsDelayTime() => GroupConfig.hourlyLuckyCoinsTime;

    public DateTime GetHourlyLuckyCoinsTimer() =>
        At(GroupConfig.hourlyLuckyCoinsStartTime, GetHourlyLuckyCoinsDelayTime());

    static DateTime At(long start, long delay) => TimeUtils.ToDateTimeFromTimeStamp(start / 1000 + delay);
}
