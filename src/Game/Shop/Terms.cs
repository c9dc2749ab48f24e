using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Shop;

/// <summary>
/// What the rest of the game adds to packages. Each part of it sets its own entry, from a module initializer in its own
/// file; an absent one changes nothing, and a second one is refused.
/// </summary>
public static class Terms
{
    static readonly HashSet<string> Taken = [];

    /// <summary>Multiplier of the chosen coupon, by "ShopCouponID", "GemsCouponID" or "PigCouponID".</summary>
    public static Func<string, float> Coupon { get; set => field = Once(value); } = static _ => 0;

    /// <summary>The event of the chosen coupon, by the same keys.</summary>
    public static Func<string, QMEvent?> CouponEvent { get; set => field = Once(value); } = static _ => null;

    /// <summary>Purchase bonus of the player's VIP level.</summary>
    public static Func<float> VipBonus { get; set => field = Once(value); } = static () =>
        VipPerk("PurchaseBonusAddition", 0);
    public static Func<float> VipPointMultiple { get; set => field = Once(value); } = static () =>
        VipPerk("VIPPointMultiple", 1);

    /// <summary>Store bonus of the player's league division.</summary>
    public static Func<float> LeagueBonus { get; set => field = Once(value); } = static () => 1;

    /// <summary>The shop's up-to bonus for a price point.</summary>
    public static Func<string, float> UpTo { get; set => field = Once(value); } = static _ => 0;

    /// <summary>Reward entries that the shop adds to a price point now.</summary>
    public static readonly List<Func<string, IEnumerable<object?>>> Rewards = [];

    /// <summary>Whether the player's chosen price cut runs.</summary>
    public static Func<bool> PriceCutRuns { get; set => field = Once(value); } = static () => false;

    /// <summary>The price cut that runs for a package.</summary>
    public static Func<string, PriceCut?> PriceCut { get; set => field = Once(value); } = static _ => null;

    static T Once<T>(T value, [CallerMemberName] string entry = "") =>
        Taken.Add(entry) ? value : throw new InvalidOperationException($"Terms.{entry} is set already");

    static float VipPerk(string name, float otherwise) =>
        DictionaryUtil.GetFloatByKey(QMConfig.Instant.GetListValue("VIP", "VIPLevelProfile")
            ?.ElementAtOrDefault(UserProfile.Instance.vipLevel) as Dict, name, otherwise);
}
