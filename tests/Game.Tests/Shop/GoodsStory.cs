/*
 * Plays through purchases that bring many kinds of goods and takes pictures of the dialogs that
 * list them. Play first buys a gem package and a booster bundle through the store's dialog, then
 * calls the success dialog directly with a made-up package, and last puts a row of benefits into a
 * sale dialog and follows its button to the full list.
 */
using Game.Data;
using Game.Rules;
using Game.Shop;
using Game.UI;

namespace Game.Tests.Shop;

/// <summary>Purchases of all kinds with what they bring.</summary>
public sealed class GoodsStory : StoryTest
{
    /// <summary>
    /// Takes a real package and adds the first few of nine kinds of goods to the rewards it already
    /// has.
    /// </summary>
    static Sku Rich(int goods)
    {
        var sku = PaymentManager.GetInstance.getSku("Shop_9_99")!;
        // Nothing was paid for it, and a coin pack would lead on to the coupons of events.
        sku.CoinType = nameof(SkuType.Game);
        string[] kinds = ["Gems", "DoubleXp", "Turbo", "CashBack", "GoldenStamp", "LuckyBox", "MegaWinner",
            "WinnerClub", "BigWinWheel"];
        // Kinds with names longer than eight letters, such as GoldenStamp, get a count of 3; the
        // shorter ones, up to DoubleXp with exactly eight, get 120.
        sku.reward.AddRange(kinds.Take(goods)
            .Select(kind => new Dict { ["Type"] = kind, ["Count"] = kind.Length > 8 ? 3L : 120L }));
        return sku;
    }

    /// <summary>
    /// The same dialog is opened with a short list and with all nine kinds.
    /// </summary>
    protected override IEnumerable<Opening> Dialogs =>
    [
        new("PurchaseAwardSuccessDialog") { Open = _ => IPurchaseDialogs.Current.ShowAwards(Rich(2)) },
        new("PurchaseAwardSuccessDialog") { Open = _ => IPurchaseDialogs.Current.ShowAwards(Rich(9)) },
    ];

    protected override void Play(PlayedGame game)
    {
        // Takes whichever gem package comes first, so the story doesn't depend on its name.
        var gems = PaymentManager.GetInstance.GemSkus.Values.First().name;
        foreach (var sku in new[] { PaymentManager.GetInstance.getGemSku(gems)!,
            PaymentManager.GetInstance.getSku("BoosterBundle_4_99")! })
        {
            PaymentManager.BuyCoins(sku);
            game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
            game.Meet("PurchaseSuccessDialog");
            game.CloseDialogs();
        }

        IPurchaseDialogs.Current.ShowCoins(Rich(8), 123_000_000);
        game.Meet("PurchaseSuccessDialog");
        game.Picture("nine goods");
        game.CloseDialogs();

        game.Do("OpenLevelBlastSaleDialog");
        // The row is hung into the open dialog's node, so that dialog has to be met first.
        MonoFun_Slot.CreatePurchaseBenefits(Rich(7), game.Meet("LevelBlastSaleDialog").Node);
        game.Wait(0.5);
        game.Picture("benefits");
        game.Click("MoreBtn");
        game.Meet<ShopMoreDialog>();
    }
}
