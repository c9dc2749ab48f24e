using Game.Rules;
using Game.Shop;

namespace Game.Actions.Awards;

/// <summary>Coins or gems.</summary>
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
    public override double GetCount() => PlayersUnits.Coins(this, base.GetCount());
    public override string GetType2() => Type + "_1";
    public override string GetAwardTextGroupText(string group) => Utilities.AbbreviateNumber(GetCount());
}

/// <summary>Coins by an average bet, which the entry may carry.</summary>
public sealed class ABCoinsAward : CurrencyAward
{
    public override double GetCount() => PlayersUnits.Coins(this, base.GetCount());
}

/// <summary>Coins in the player's average bets.</summary>
public sealed class AverageBetCoinsAward : CounterAward
{
    public override double GetCount() => PlayersUnits.Coins(this, base.GetCount());
    public override bool IsReward() => true;
}

/// <summary>Coins in smallest packages of the shop.</summary>
public sealed class PidCoinsAward : CounterAward
{
    public override void RefreshData(Dict awardDict)
    {
        base.RefreshData(awardDict);
        Count = PlayersUnits.Coins(this, Count);
    }

    public override string GetAwardTextGroupText(string group) => Utilities.AbbreviateNumber(GetCount());
}

/// <summary>The coins of one of the shop's five largest packages.</summary>
public sealed class ShopCoinsAward : CurrencyAward
{
    public Sku? mySku { get; private set; }

    public override void RefreshData(Dict awardDict)
    {
        base.RefreshData(awardDict);
        mySku = CoinAwards.PackageOf(ExtraData, PlayersUnits.Instance) is { Length: > 0 } name
            ? PaymentManager.GetInstance.getSku(name) : null;
        Count = PlayersUnits.Coins(this, Count);
    }

    public override string GetLabel() => mySku?.PriceText ?? "";
    public override string GetIconName() => Type + GetStringFromExtraDataByKey("SubType");
    public override string GetAwardTextGroupText(string group) => Utilities.AbbreviateNumber(GetCount());
}

/// <summary>What the coins of awards are counted in, for the player of this game.</summary>
sealed class PlayersUnits : CoinAwards.IUnits
{
    public static readonly PlayersUnits Instance = new();

    public long HourlyBonus => UserProfile.Instance.timelyBonus;
    public long AverageBet => GroupConfig.avgBet();

    public IReadOnlyList<string> Packages => (QMConfig.Instant.GetListValue("Payment", "ShopPidData") ?? [])
        .ConvertAll(static row => DictionaryUtil.GetDictStringByKey(row as Dict, "Sku"));

    public long? Package(string sku) => PaymentManager.GetInstance.getSku(sku)?.defaultCoins;

    /// <param name="count">The award's, with what multiplies it.</param>
    public static double Coins(AwardNode award, double count) =>
        CoinAwards.Coins(award.Type, count, award.ExtraData, Instance);
}
