using Game.Lobby;

namespace Game.Shop.Offers;

/// <summary>
/// The one badge on the lobby's buy button: a ready store bonus, else a level's bundle, else extra spins.
/// </summary>
public sealed class BuyPanel : Component
{
    public const string BuyPanelMsg = "BuyPanelMsg", BuyPanelEventComplete = "BuyPanelEventComplete";

    const double Glance = 5;

    protected override void Created()
    {
        foreach (var message in (ReadOnlySpan<string>)["RefreshBuyPanlIcon", LevelBundleUI.LevelBundlePurchase,
            "OnLevelCloseMsg"])
            Listen(message, CheckShowExtraSpinIcon);
        CheckShowExtraSpinIcon();
        this.After(Glance, Watch);
    }

    public void CheckShowExtraSpinIcon()
    {
        ShowBadge();
        Node.Find("ShopIcon")?.DestroyNow();
        if (ShopIconManager.Instance.GetShopIconItems() is [{ ResourcePath: not "" } first, ..])
            MonoFun.LoadSceneObjectBypath(first.ResourcePath, Node)?.Name = "ShopIcon";
    }

    /// <summary>The bonus gets ready and bundles run out while the lobby stands.</summary>
    void Watch()
    {
        ShowBadge();
        this.After(Glance, Watch);
    }

    void ShowBadge()
    {
        var bonus = UserProfile.Instance.GetShopBonusTimer() <= ServerTime.Now;
        var bundle = LevelBundleBuyPanel.Best != null;
        var spins = ShopManager.Packages("ShopPidData").Exists(static package => package.ContainsKey("ExtraSpin"));
        MonoFun.FindSceneObjectAndSetActive(Node, "ShopBonus", bonus);
        MonoFun.FindSceneObjectAndSetActive(Node, "LevelBundle", !bonus && bundle);
        MonoFun.FindSceneObjectAndSetActive(Node, "ExtraSpin", !bonus && !bundle && spins);
    }
}
