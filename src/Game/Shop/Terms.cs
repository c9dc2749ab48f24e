using Game.Actions;

namespace Game.Shop;

/// <summary>
/// What the rest of the game adds to packages. Each part of it sets its own entry, from a module initializer in its own
/// file; an absent one changes nothing.
/// </summary>
public static class Terms
{
    /// <summary>Multiplier of the chosen coupon, by "ShopCouponID", "GemsCouponID" or "PigCouponID".</summary>
    public static Func<string, float> Coupon = static _ => 0;

    /// <summary>The event of the chosen coupon, by the same keys.</summary>
    public static Func<string, QMEvent?> CouponEvent = static _ => null;

    /// <summary>Purchase bonus of the player's VIP level.</summary>
    public static Func<float> VipBonus = static () => VipPerk("PurchaseBonusAddition", 0);
    public static Func<float> VipPointMultiple = static () => VipPerk("VIPPointMultiple", 1);

    /// <summary>Store bonus of the player's league division.</summary>
    public static Func<float> LeagueBonus = static () => 1;

    /// <summary>The shop's up-to bonus for a price point.</summary>
    public static Func<string, float> UpTo = static _ => 0;

    /// <summary>Reward entries that the shop adds to a price point now.</summary>
    public static Func<string, IEnumerable<object?>> Rewards = static _ => [];

    /// <summary>Whether the player's chosen price cut runs.</summary>
    public static Func<bool> PriceCutRuns = static () => false;

    /// <summary>The price cut that runs for a package.</summary>
    public static Func<string, PriceCut?> PriceCut = static _ => null;

    static float VipPerk(string name, float otherwise) =>
        DictionaryUtil.GetFloatByKey(QMConfig.Instant.GetListValue("VIP", "VIPLevelProfile")?.ElementAtOrDefault(UserProfile.Instance.vipLevel) as Dict, name, otherwise);
}
