/*
 * Reads one level's perks from its entry in the VIP config. Each property looks its key up anew at
 * every call and keeps nothing, and VipConfig wraps an entry whenever a level is asked for.
 * VipConfig also wraps an empty entry, for a ladder without the current level, so reading mustn't
 * depend on a key being there.
 */
namespace Game.Shop.Vip;

/// <summary>One VIP level and its perks. Shares are fractions: 0.5 is half as much again.</summary>
public sealed class VIPLevelData(Dict profile)
{
    public string Name => DictionaryUtil.GetDictStringByKey(profile, "Name");
    public long MinPointsRequire => DictionaryUtil.GetLongByKey(profile, "MinPointsRequire", 100000);
    public long RewardsInbox => DictionaryUtil.GetLongByKey(profile, "RewardsInbox", 1000);
    public long CoinGift => DictionaryUtil.GetLongByKey(profile, "CoinGift");
    public int CoinGiftLimit => DictionaryUtil.GetIntByKey(profile, "CoinGiftLimit");
    public int StoreBonus => DictionaryUtil.GetIntByKey(profile, "StoreBonus");
    public int FanPageGift => DictionaryUtil.GetIntByKey(profile, "FanPageGift");
    /// <summary>
    /// Terms.VipPointMultiple raises a 0 to 1, so that a purchase at such a level keeps its points.
    /// </summary>
    public int VIPPointMultiple => DictionaryUtil.GetIntByKey(profile, "VIPPointMultiple");
    public float PurchaseBonusAddition => this["PurchaseBonusAddition"];
    public float DailyBonusAddition => this["DailyBonusAddition"];
    public float HourlyBonusAddition => this["HourlyBonusAddition"];
    public float WheelBonusAddition => this["WheelBonusAddition"];
    public float LotteryBonus => this["LotteryBonus"];
    public float ScratchBonus => this["ScratchBonus"];
    public float KickOffVIPPointMultipler => this["KickOffVIPPointMultipler"];
    public float KickOffVIPPointPencent => this["KickOffVIPPointPencent"];

    public string? Icon => TypeUtil.VipLevelIconByName(Name);

    /// <summary>Any perk by its key; 0 when the level hasn't it.</summary>
    public float this[string key] => DictionaryUtil.GetFloatByKey(profile, key);
}
