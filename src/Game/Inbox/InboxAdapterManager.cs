/*
 * Turns the adapter name of a letter into the object that fills the numbered places in its text.
 * An adapter only returns an array of values; DoAdapter in the base class puts the first in place
 * of {0}, the second in place of {1} and so on, so the order in each array must match the letter's
 * text. Where an adapter's product, price table or record is not found, it returns an empty array
 * and the places stay in the text as they are.
 */
using System.Globalization;
using Game.Actions.Activities;
using Game.Actions.Awards;
using Game.Shop;

namespace Game.Inbox;

/// <summary>The adapters by the name that a letter gives under "adapter".</summary>
public static class InboxAdapterManager
{
    /// <summary>
    /// A null or unknown name falls to the base adapter, which leaves the text unchanged.
    /// </summary>
    public static InboxAdapterBase CreateInboxAdapter(string? name) => name switch
    {
        "WatchAd" => new WatchAdInboxAdapter(),
        "Coupon" => new CouponInboxAdapter(),
        "PriceCut" => new PriceCutInboxAdapter(),
        "DoubleXp" => new DoubleXpInboxAdapter(),
        "Package" => new PackageInboxAdapter(),
        "ComebackTip" => new ComebackTipInboxAdapter(),
        "Game" => new GameInboxAdapter(),
        "Card" => new CardInboxAdapter(),
        _ => new InboxAdapterBase(),
    };
}

sealed class WatchAdInboxAdapter : InboxAdapterBase
{
    protected override string[] Values(Dict? inbox, Dict? para) =>
        [Utilities.ThousandSeparatorNumber(GroupConfig.levelData.adreward)];
}

sealed class CouponInboxAdapter : InboxAdapterBase
{
    protected override string[] Values(Dict? inbox, Dict? para) =>
        [Utilities.ToPercentNumber(DictionaryUtil.GetFloatByKey(inbox, "multipler"))];
}

sealed class PriceCutInboxAdapter : InboxAdapterBase
{
    /// <summary>
    /// The letter's "name" picks the section of the configuration whose PriceCut table is read.
    /// Both the table and a lowest price in it must be found.
    /// </summary>
    protected override string[] Values(Dict? inbox, Dict? para) =>
        QMConfig.Instant.GetDictionaryValue(DictionaryUtil.GetDictStringByKey(inbox, "name"), "PriceCut") is { } table
        && new ShopPriceCutData(table).GetMinPriceCut() is { } cut ? [Utilities.ToPercentNumber(cut.Off)] : [];
}

sealed class PackageInboxAdapter : InboxAdapterBase
{
    protected override string[] Values(Dict? inbox, Dict? para) =>
        PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(para, "Sku")) is { } sku
            ? [Utilities.ThousandSeparatorNumber(sku.finalCoins), sku.price.ToString(CultureInfo.InvariantCulture)]
            : [];
}

sealed class DoubleXpInboxAdapter : InboxAdapterBase
{
    /// <summary>
    /// Needs both the product and a DoubleXp award among its rewards. The duration is {1} here,
    /// which moves the price to {2}, whereas PackageInboxAdapter has the price at {1}.
    /// </summary>
    protected override string[] Values(Dict? inbox, Dict? para) =>
        PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(para, "Sku")) is { } sku
        && AwardNodeManager.GetAwardNodeFromRewardListByType(sku.reward, "DoubleXp") is { } award
            ? [
                Utilities.ThousandSeparatorNumber(sku.finalCoins), award.GetAwardDuration("{0}{1}"),
                sku.price.ToString(CultureInfo.InvariantCulture),
            ]
            : [];
}

sealed class ComebackTipInboxAdapter : InboxAdapterBase
{
    const int MostDays = 10;

    protected override string[] Values(Dict? inbox, Dict? para)
    {
        if (ActivityRecordManager.Instance.GetActivityRecordNodeByKey("Welcomeback") is not { } record) return [];
        // Days are capped before they multiply the coins: a backDay of 14 with a Count of 5000
        // counts as 10 days and tells of 50000 coins.
        var days = Math.Min(record.GetIntValueFromExtraDataByKey("backDay"), MostDays);
        var coins = Utilities.ThousandSeparatorNumber(record.Count * days);
        return [$"<sf>{coins}</sf>", days == 1 ? "1 day" : FormattableString.Invariant($"{days} days")];
    }
}

sealed class GameInboxAdapter : InboxAdapterBase
{
    protected override string[] Values(Dict? inbox, Dict? para) =>
        [Utilities.ThousandSeparatorNumber(DictionaryUtil.GetLongByKey(para, "Count"))];
}

sealed class CardInboxAdapter : InboxAdapterBase
{
    protected override string[] Values(Dict? inbox, Dict? para) =>
        [DictionaryUtil.GetDictStringByKey(para, "CardContent", " ")];
}
