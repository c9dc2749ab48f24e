using Game.Shop;

namespace Game.Actions.Awards;

/// <summary>Coins or gems, in whatever unit the entry counts them.</summary>
public abstract class CurrencyAward : CounterAward
{
    public override bool IsReward() => true;
    public override float GetDelayTime() => 1;
}

public sealed class CoinsAward : CurrencyAward
{
    public override string GetIconName() => "BCoins";
}

public sealed class GemsAward : CurrencyAward
{
    public override string GetAwardTextGroupText(string group) => Utilities.AbbreviateNumber(GetCount());
}

/// <summary>Coins in hourly bonuses of the player's level.</summary>
public sealed class HCoinsAward : CurrencyAward
{
    public override double GetCount() => base.GetCount() * UserProfile.Instance.timelyBonus;
    public override string GetType2() => Type + "_1";
    public override string GetAwardTextGroupText(string group) => Utilities.AbbreviateNumber(GetCount());
}

/// <summary>Coins by an average bet that the entry carries.</summary>
public sealed class ABCoinsAward : CurrencyAward
{
    public override double GetCount() => base.GetCount() * Factor(ExtraData);

    public static float Factor(Dict? extraData) => DictionaryUtil.GetFloatByKey(extraData, "reward_per", 1)
        * DictionaryUtil.GetFloatByKey(extraData, "reward_base", 1) * DictionaryUtil.GetLongByKey(extraData,
            "avgBet", 1);
}

/// <summary>Coins in the player's average bets.</summary>
public sealed class AverageBetCoinsAward : CounterAward
{
    public override double GetCount() => base.GetCount() * GroupConfig.avgBet();
    public override bool IsReward() => true;
}

/// <summary>Coins in smallest packages of the shop.</summary>
public sealed class PidCoinsAward : CounterAward
{
    public override void RefreshData(Dict awardDict)
    {
        base.RefreshData(awardDict);
        if (PaymentManager.GetInstance.getSku("Shop_0_99") is { } sku)
            Count = sku.defaultCoins * GetIntFromExtraDataByKey("PidCount");
    }

    public override string GetAwardTextGroupText(string group) => Utilities.AbbreviateNumber(GetCount());
}

/// <summary>The coins of one of the shop's five largest packages.</summary>
public sealed class ShopCoinsAward : CurrencyAward
{
    static readonly string[] Tiers = ["GRAND", "MAXI", "MAJOR", "MINOR", "MINI"];

    public Sku? mySku { get; private set; }

    /// <summary>The name of the package that an entry means; empty when there is none.</summary>
    /// <param name="shop">The shop's list, largest package first.</param>
    public static string SkuName(Dict? extraData, List<object?>? shop) => DictionaryUtil.GetDictStringByKey(
        shop?.ElementAtOrDefault(Array.IndexOf(Tiers, DictionaryUtil.GetDictStringByKey(extraData, "SubType"))) as Dict,
            "Sku");

    public override void RefreshData(Dict awardDict)
    {
        base.RefreshData(awardDict);
        var name = SkuName(ExtraData, QMConfig.Instant.GetListValue("Payment", "ShopPidData"));
        mySku = name == "" ? null : PaymentManager.GetInstance.getSku(name);
    }

    public override double GetCount() => mySku?.defaultCoins ?? base.GetCount();
    public override string GetLabel() => mySku?.PriceText ?? "";
    public override string GetIconName() => Type + GetStringFromExtraDataByKey("SubType");
    public override string GetAwardTextGroupText(string group) => Utilities.AbbreviateNumber(GetCount());
}
