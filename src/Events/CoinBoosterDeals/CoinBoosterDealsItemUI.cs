using Engine.Animation;
using Events.Sales;

namespace Events.CoinBoosterDeals;

/// <summary>One deal: the most that it can bring, and once it is taken what it has brought.</summary>
public sealed class CoinBoosterDealsItemUI : Component
{
    /// <summary>From 1.</summary>
    public int mIndex;

    Dict? Item => CoinBoosterDealsManager.Items.ElementAtOrDefault(mIndex - 1);

    internal bool IsFree => DictionaryUtil.GetBoolByKey(Item, "IsFree");

    /// <summary>A fresh copy: a deal before this one may have raised the VIP level.</summary>
    internal Sku? mySku => PaymentManager.GetInstance.getSku(ShopManager.SkuOf(Item));

    internal void Play(string state) => Get<Animator>()!.Trigger(state);

    /// <param name="round">How many deals show as taken.</param>
    internal void InitDealsItem(int round)
    {
        if (mySku is not { } sku) return;
        var drawn = mIndex <= round ? CoinBoosterDealsManager.Drawn(mIndex - 1) : null;
        var bonus = DictionaryUtil.GetFloatByKey(drawn, "coinsMultiplier", CoinBoosterDealsManager.UpTo(mIndex - 1));
        var plain = DictionaryUtil.GetLongByKey(drawn, "defaultCoins", sku.defaultCoins);
        Node.Write("Badge/Text", Utilities.TestPercentString(bonus));
        Node.Write("Badge/More", drawn == null ? "UP TO" : "GOT");
        // Nobody has ever paid for the free ones.
        Node.Write("OldCoinsText", IsFree ? "" : "WAS " + Utilities.ThousandSeparatorNumber(plain));
        Node.Write("CoinsText", (drawn == null ? "UP TO " : "")
            + Utilities.ThousandSeparatorNumber(PackageAmounts.Raised(plain, bonus)));
        Node.Write("BtnAccept/Text", IsFree ? "FREE" : sku.PriceText);
        Node.Write("Note", drawn != null ? "Collected" : IsFree ? "A gift for you" : "");
        // Each deal opens the next.
        Node.Get<Button>("BtnAccept")!.Interactable = mIndex <= round + 1;
        Node.Switch("PurchaseBenefits", drawn == null && !IsFree);
        Node.Get<PackageBenefits>("PurchaseBenefits")!.Show(sku);
    }
}
