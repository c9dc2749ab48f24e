using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Activities;

namespace Game.Shop.Vip;

/// <summary>
/// The VIP ladder, and the perks of the level that counts for the player: the server's, and one more while the VIP
/// booster runs.
/// </summary>
public sealed class VipConfig
{
    public const string VIPBooster = "VIPBooster";

    static readonly VIPLevelData None = new([]);

    VipConfig() { }

    public static VipConfig GetInstance() => Singleton<VipConfig>.getInstance();

    [ModuleInitializer]
    internal static void Register()
    {
        UserProfile.VipLevelRule = static level =>
            GetInstance() is { HasVipBooster: true } vip ? Math.Min(level + 1, vip.MaxVIPLevel) : level;
        Terms.VipPointMultiple = static () => Math.Max(1, GetInstance().GetCurrentVIPPointMultiple());
        PurchaseSteps.Unlocked.Add(3, "VIP level", VipLevelUpDialog.OpenVip);
        PurchaseCompletion.Preparing.Add(21, "VIP points", static deal => SetPoints(deal.Sku));
    }

    /// <summary>
    /// A purchase earns at the multiple that it was made with, also when its points bring a higher one or the booster
    /// has ended since the tap.
    /// </summary>
    internal static void SetPoints(Sku sku)
    {
        if (sku.GetRewardItemByType("VipPoint") is not { } points || points.ContainsKey("ExtraData")) return;
        points["Count"] = (long)(DictionaryUtil.GetLongByKey(points, "Count") * Terms.VipPointMultiple());
        points["ExtraData"] = new Dict { [Actions.Awards.VipPointAward.Earned] = true };
    }

    static List<object?> Levels => QMConfig.Instant.GetListValue("VIP", "VIPLevelProfile") ?? [];

    public int VIPExchangeRate => QMConfig.Instant.GetIntValue(1, "VIP", "ExchangeRate");
    public int AddVipPointOnLevelUp => QMConfig.Instant.GetIntValue(10, "VIP", "AddVipPointOnLevelUp");
    public int VIPLevelCount => Levels.Count;
    public int MaxVIPLevel => Math.Max(0, VIPLevelCount - 1);

    /// <summary>Asked anew each time, as the server does: a new player level may open the booster.</summary>
    public bool HasVipBooster => ActivityDataManager.Instance.GetCheckLevel(VIPBooster);

    public int vipLevel => Math.Min(UserProfile.Instance.vipLevel, MaxVIPLevel);
    public int vipPoint => UserProfile.Instance.vipPoint;

    /// <summary>Null outside the ladder.</summary>
    public VIPLevelData? GetVipLevelData(int level) =>
        Levels.ElementAtOrDefault(level) is Dict profile ? new(profile) : null;

    public VIPLevelData GetCurrentVipData() => GetVipLevelData(vipLevel) ?? None;

    /// <summary>At the top, the top's own.</summary>
    public VIPLevelData GetNextVipData() => GetVipLevelData(vipLevel + 1) ?? GetCurrentVipData();

    public long GetMinPointsRequireAt(int level) => GetVipLevelData(level)?.MinPointsRequire ?? long.MaxValue;

    /// <summary>The points that the next level takes.</summary>
    public long GetCurrentMinPointsRequire() => GetMinPointsRequireAt(vipLevel + 1);

    public float IncreasePoint() => GetCurrentMinPointsRequire() - GetCurrentVipData().MinPointsRequire;

    public float CurrentCompletePercent() => (vipPoint - GetCurrentVipData().MinPointsRequire) / IncreasePoint();

    public float GetCurrentPurchaseBonusAddition() => GetCurrentVipData().PurchaseBonusAddition;
    public int GetCurrentStoreBonus() => GetCurrentVipData().StoreBonus;
    public float GetCurrentWheelBonusAddition() => GetCurrentVipData().WheelBonusAddition;
    public float GetCurrentLotteryBonusAddition() => GetCurrentVipData().LotteryBonus;
    public float GetCurrentDailyBonusAddition() => GetCurrentVipData().DailyBonusAddition;
    public long GetCurrentCoinGift() => GetCurrentVipData().CoinGift;
    public int GetCurrentCoinGiftLimit() => GetCurrentVipData().CoinGiftLimit;
    public float GetCurrentDailyGift() => GetCurrentVipData().RewardsInbox;

    public int GetCurrentVIPPointMultiple() =>
        GetCurrentVipData().VIPPointMultiple * (HasVipBooster
            ? QMConfig.Instant.GetIntValue(1, VIPBooster, "Times") : 1);

    /// <summary>A level above the ladder counts as the top.</summary>
    public float GetBonusByType(int level, string type) => GetVipLevelData(Math.Min(level, MaxVIPLevel))?[type] ?? 0;

    public float GetCurrentBonusByType(string type) => GetCurrentVipData()[type];
}
