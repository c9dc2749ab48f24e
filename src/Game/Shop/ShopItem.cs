/*
 * Shows one package as coins or as gems: Show picks the pair of amounts, fills the texts, swaps
 * the picture and stores what a tap buys. It can be called again on the same item, because the
 * click handler is added once and reads _buy only at the tap.
 */
using Engine.Controls;
using Engine.Graphics;

namespace Game.Shop;

/// <summary>One package of the shop.</summary>
public sealed class ShopItem : Component
{
    [Child("Coins")] Image pile = null!;
    [Child("CoinsText")] Label amount = null!;
    [Child("OldCoinsText")] Label old = null!;
    [Child("Strike")] Node strike = null!;
    [Child("More")] Node more = null!;
    [Child("More/Text")] Label moreText = null!;
    [Child("BtnAccept")] Button buy = null!;
    [Child("BtnAccept/Text")] Label price = null!;

    /// <summary>The picture in place of the coins when it sells gems.</summary>
    public string gemHeap = "1f48e";

    Action? _buy;
    string? _coinHeap;

    protected override void Created() => buy.Clicked.Add(() => _buy?.Invoke());

    public void Show(Sku sku, bool gem, Action<Sku> purchase)
    {
        var (now, before) = gem ? (sku.finalGems, sku.defaultGems) : (sku.finalCoins, sku.defaultCoins);
        amount.Text = Utilities.ThousandSeparatorNumber(now);
        old.Text = Utilities.ThousandSeparatorNumber(before);
        price.Text = sku.PriceText;
        // 1500 now against 1000 before gives 0.5. Math.Max keeps an amount of zero before from
        // being the divisor.
        moreText.Text = $"+{Utilities.TestPercentString((double)now / Math.Max(1, before) - 1)}";
        old.Node.ActiveSelf = strike.ActiveSelf = more.ActiveSelf = now > before;
        // Kept at the first call only, since at a later one the pile may already show gemHeap.
        _coinHeap ??= pile.Picture;
        foreach (var hero in Node.Children)
            if (hero.Name.StartsWith("Hero", StringComparison.Ordinal)) hero.ActiveSelf = !gem;
        pile.Picture = gem ? gemHeap : _coinHeap;
        _buy = () => purchase(sku);
    }
}
