using Game.Actions;

namespace Game.Bonuses;

/// <summary>What the player's VIP level and buffs add to the bonuses.</summary>
public static class Perks
{
    public const string PowerWheel = "PowerWheel", Turbo = "Turbo", OneHRSpeedy = "OneHRSpeedy",
    SuperDice = "SuperDice",
        DailyRewardBooster = "DailyRewardBooster", WheelBonus = "WheelBonusAddition";

    public static List<object?> VipLevels => QMConfig.Instant.GetListValue("VIP", "VIPLevelProfile") ?? [];

    /// <param name="level">The player's own when left out.</param>
    public static float Vip(string perk, int? level = null, float otherwise = 0) =>
        DictionaryUtil.GetFloatByKey(VipLevel(level), perk, otherwise);

    public static string VipName(int? level = null) => DictionaryUtil.GetDictStringByKey(VipLevel(level), "Name");

    public static BuffItem? Buff(string key) => BuffDataManager.Instance.GetBuffNodeByKey(key);

    public static bool Has(string buff) => Buff(buff) != null;

    /// <summary>The "Multiplier" of a buff while it runs, else 1.</summary>
    public static float Factor(string buff) => DictionaryUtil.GetFloatByKey(Buff(buff)?.ExtraData, "Multiplier", 1);

    static Dict? VipLevel(int? level) => VipLevels.ElementAtOrDefault(level ?? UserProfile.Instance.vipLevel) as Dict;
}
