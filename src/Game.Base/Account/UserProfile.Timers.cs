using Game.Rules;

namespace Game.Account;

public sealed partial class UserProfile
{
    /// <summary>Whether a buff of this name runs. Set by the buffs.</summary>
    static bool Buff(string name) => BuffDataManager.Instance.CheckBuffExistByKey(name);

    /// <summary>When the shop's bonus can be collected.</summary>
    public DateTime GetShopBonusTimer() => At(GroupConfig.shopCoinStartTime, GroupConfig.shopCoinCoolTime * 60L);

    /// <summary>Seconds that the hourly bonus takes to fill; two buffs halve them.</summary>
    public long GetHourlyBonusDelayTime()
    {
        float delay = GroupConfig.hourlyCoolTime;
        if (Buff("Turbo")) delay /= 2;
        if (Buff("OneHRSpeedy")) delay /= 2;
        return (long)delay;
    }

    public DateTime GetHourlyBonusTimer() => TimeUtils.ToDateTimeFromMillTimeStamp(
        HourlyWait.Due(GroupConfig.hourlyStartTime, GroupConfig.hourlyCoolTime * 1000L, HourlyWait.Buffs
            .Select(static buff => BuffDataManager.Instance.GetBuffNodeByKeyNotCheck(buff)?.endTime ?? 0)));

    public long GetHourlyLuckyCoinsDelayTime() => GroupConfig.hourlyLuckyCoinsTime;

    public DateTime GetHourlyLuckyCoinsTimer() =>
        At(GroupConfig.hourlyLuckyCoinsStartTime, GetHourlyLuckyCoinsDelayTime());

    static DateTime At(long start, long delay) => TimeUtils.ToDateTimeFromTimeStamp(start / 1000 + delay);
}
