using Game.Actions;
using Game.Lobby;

namespace Game.Shop.Offers;

/// <summary>
/// The one badge on the lobby's buy button: a ready store bonus, else a level's bundle, else extra spins.
/// </summary>
public sealed class BuyPanel : Component
{
    public const string BuyPanelMsg = "BuyPanelMsg", BuyPanelEventComplete = "BuyPanelEventComplete";

    protected override void Created()
    {
        foreach (var message in (ReadOnlySpan<string>)["RefreshBuyPanlIcon", LevelBundleUI.LevelBundlePurchase,
            "OnLevelCloseMsg"])
            Listen(message, CheckShowExtraSpinIcon);
        CheckShowExtraSpinIcon();
    }

    public void CheckShowExtraSpinIcon()
    {
        var bonus = UserProfile.Instance.GetShopBonusTimer() <= ServerTime.Now;
        var bundle = EventManager.Instance.GetQMEventListByEnterName("OnLevelBundle")!
            .Where(static offer => offer.CheckSatisfy()).Select(static offer => offer.GetParaFloatByPath("Multiplier"))
            .Append(0).Max();
        var spins = ShopManager.Packages("ShopPidData").Exists(static package => package.ContainsKey("ExtraSpin"));
        MonoFun.FindSceneObjectAndSetActive(Node, "ShopBonus", bonus);
        MonoFun.FindSceneObjectAndSetActive(Node, "LevelBundle", !bonus && bundle > 0);
        MonoFun.FindTextAndSetText(Node, "LevelBundle/Text", Utilities.TestPercentString(bundle));
        MonoFun.FindSceneObjectAndSetActive(Node, "ExtraSpin", !bonus && bundle <= 0 && spins);
        Node.Find("ShopIcon")?.DestroyNow();
        if (ShopIconManager.Instance.GetShopIconItems() is [{ ResourcePath: not "" } first, ..])
            MonoFun.LoadSceneObjectBypath(first.ResourcePath, Node)?.Name = "ShopIcon";
    }
}
