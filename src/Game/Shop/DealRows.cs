/*
 * Fills DealTable when the module loads. DealTable.Run later hands a purchase to the first row, by
 * place, whose test accepts it. That row's handler names the purchase with As, credits it, then
 * decides what the player sees. Parameters are set before Credit, which hands Para over with the
 * request.
 */
using System.Runtime.CompilerServices;
using Game.Lobby;

namespace Game.Shop;

/// <summary>The kinds of purchases that need nothing of a feature but its parameters.</summary>
static class DealRows
{
    [ModuleInitializer]
    internal static void Register()
    {
        // These wheels leave the payment of a bought spin to the purchase.
        DealTable.Add(6, "deal wheel", Named("DealWheel"),
            d => d.As("DealWheel", d.ParasCoins).With("DealWheelReset").Credit(d.ParasCoins).ShowIfResumed());
        // Kept has to follow Credit: Credit notes the purchase for a later showing, and Kept
        // forgets that note.
        DealTable.Add(7, "level clash", Named("LevelClash"), d => d.As("LevelClash", 0).Credit(0).Kept());
        DealTable.Add(10, "tickets", d => d.Sku.CoinType is nameof(SkuType.Lottery) or nameof(SkuType.Scratch),
            d => d.As(d.Sku.CoinType, d.ParasCoins).With("finalCoins", "drawn").Credit(0).Kept().ShowIfResumed());
        // Shown directly instead of through Show, so even a resumed order doesn't wait for the
        // server's answer.
        DealTable.Add(11, "booster", Kind(SkuType.Booster), d =>
        {
            d.As(DictionaryUtil.GetDictStringByKey(d.Paras, "type"), 0).Credit(0);
            IPurchaseDialogs.Current.ShowCoins(d.Sku, 0);
        });
        DealTable.Add(12, "winner booster", Kind(SkuType.WinnerBooster),
            d => ShowAwards(d.As(d.Sku.CoinType, 0).Credit(0)));
        DealTable.Add(13, "gems", Kind(SkuType.Gem), d => d.As(d.Sku.CoinType, 0).CreditGems(d.Gems).ShowGems());
        // The awards appear only once the server has answered with success, and offers and shop
        // aren't told.
        DealTable.Add(14, "pick game cat", Named("SecPickGameCat"),
            d => d.As(d.Sku.CoinType, 0).With("source").Credit(0, _ => ShowAwards(d), tells: false));
        // Sets the type without As, so no reward is built or sent.
        DealTable.Add(15, "bonus wheel", Kind(SkuType.BonusWheel), d =>
        {
            d.Para["type"] = d.Sku.CoinType;
            d.Credit(d.ParasCoins).ShowIfResumed();
        });
        DealTable.Add(17, "cocktail treat", Kind(SkuType.CocktailTreat),
            d => d.As(d.Sku.CoinType, d.ParasCoins).Named().Credit(d.ParasCoins).Show(d.ParasCoins));
        DealTable.Add(18, "welcome home", Kind(SkuType.WelcomeHomeOffer),
            d => d.As(d.Sku.CoinType, d.ParasCoins).Named().With("round")
            .Credit(d.ParasCoins, static _ => Stage.Current.Bus.Send("OnUnlockWelcomeHomeOfferMsg"))
                .Show(d.ParasCoins));
        DealTable.Add(19, "level bundle", Kind(SkuType.LevelBundle), LevelBundle);
        // Nothing is shown here; the animation message goes out after a successful answer and
        // reads Coins at that moment.
        DealTable.Add(22, "piggy bank", Kind(SkuType.Piggy), d => d.As(d.Sku.CoinType, d.Coins).Named()
            .Credit(d.Coins, _ => Stage.Current.Bus.Send("OnPlayPiggyAnimationMsg", d.Coins)));
        // Run throws when no row accepts, so this one has to stay behind the others and accept
        // everything.
        DealTable.Add(100, "package", static _ => true,
            d => d.As(d.Sku.CoinType, d.Coins).Named().Credit(d.Coins).Show(d.Coins));
    }

    /// <summary>Coins and gems depend on the level at which the bundle was offered.</summary>
    static void LevelBundle(Deal d)
    {
        // A resumed order takes its gems from LevelBundleUI instead of the buyer's parameters. The
        // count is written into the package before As passes it on.
        var gems = DictionaryUtil.GetLongByKey(d.Paras, "Gems");
        if (d.Result.IsResumed) gems = LevelBundleUI.TakeResumed(d.Sku);
        if (d.Sku.GetRewardItemByType("Gems") is { } item)
        {
            d.Sku.reward.Remove(item);
            item["Count"] = gems;
            d.Sku.reward.Add(item);
        }
        d.As(d.Sku.CoinType, d.ParasCoins);
        // The server books them with the awards, so the request itself names none.
        d.Para["gems"] = 0L;
        d.Credit(d.ParasCoins, gems: gems).Show(d.ParasCoins);
    }

    static void ShowAwards(Deal d) => IPurchaseDialogs.Current.ShowAwards(d.Sku);

    /// <summary>
    /// Matches part of the name, case-sensitively. A booster whose name contains "DealWheel" goes
    /// to place 6, not 11.
    /// </summary>
    static Func<Deal, bool> Named(string part) => d => d.Sku.name.Contains(part, StringComparison.Ordinal);

    static Func<Deal, bool> Kind(SkuType type) => d => d.Sku.CoinType == type.ToString();
}
