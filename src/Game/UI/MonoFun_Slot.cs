using System.Numerics;
using Engine.Graphics;
using Game.Actions;
using Game.Shop;

namespace Game.UI;

/// <summary>What the buttons do that open the shop and the piggy bank. Each notes from where.</summary>
public static class MonoFun_Slot
{
    /// <param name="btnMessageType">The page: "Credits", "Gems" or "Boosters".</param>
    /// <param name="callBack">Called when the shop has closed, at once when it can't open.</param>
    /// <param name="qmAction">Its parameters reach the shop; it ends with the shop, or at once when that can't
    /// open.</param>
    public static void OpenShopWithAction(Node obj, string buttonName, Action? myAction = null, bool onClick = false,
        QMAction? qmAction = null, string btnMessageType = "Credits", Action? callBack = null) =>
        OpenShopWithAction($"{obj.Name}/{buttonName}", myAction, onClick, qmAction, btnMessageType, callBack);

    public static void OpenShopWithAction(string source, Action? myAction = null, bool onClick = false,
        QMAction? qmAction = null, string btnMessageType = "Credits", Action? callBack = null)
    {
        myAction?.Invoke();
        if (IShopOpener.Current.Open(source, btnMessageType, onClick, callBack, qmAction)) return;
        qmAction?.onEnd();
        callBack?.Invoke();
    }

    /// <summary>
    /// The stamps and the row of what comes with a package, above the canvas of <paramref name="transfm"/>.
    /// </summary>
    public static StampItAndBenefits? CreateStampItAndBenefits(Node? transfm, Sku mySku,
        SkuType skuType = SkuType.CoinPack,
        int order = 30)
    {
        if (MonoFun.LoadSceneObjectBypath("StampItAndBenefits", transfm)?.Get<StampItAndBenefits>() is not { } block)
            return null;
        if (transfm!.Get<Canvas>() is { } canvas) order = canvas.Order + 3;
        Safely.Call(() => block.PurchaseBenefits(mySku, skuType, order), "stamps and benefits",
            failed: block.Node.Destroy);
        return block;
    }

    /// <summary>With the player's stamps, if he has a card for them.</summary>
    public static void CreateStampsOrBenefits(Sku sku, Node dialog, SkuType skuType = SkuType.CoinPack)
    {
        if (Stamps.StampCard.Data == null) CreatePurchaseBenefits(sku, dialog);
        else CreateStampItAndBenefits(dialog, sku, skuType);
    }

    /// <summary>The row of what comes with a package, under a dialog: it stands below the dialog's panel.</summary>
    public static PurChaseBenefits? CreatePurchaseBenefits(Sku? mySku, Node? transfm, bool isAddCanvas = false,
        int canvas = 0,
        float scale = 1, float posX = 0, float posY = 0) =>
        mySku == null ? null : Benefits(transfm, scale, new(posX, posY), isAddCanvas ? canvas : null,
            row => row.PurchaseBenefits(mySku));

    /// <summary>
    /// The same row at a given place, or with <paramref name="setPosition"/> rising into sight after the delay.
    /// </summary>
    public static PurChaseBenefits? CreatePurchaseBenefits(Node? transfm, Sku mySku, SkuType skuType = SkuType.CoinPack,
        bool setPosition = false, float delay = 2, float scale = 1, float posX = 0, float posY = 0,
            bool isAddCanvas = false, int canvas = 0) =>
        Benefits(transfm, scale, new(posX, posY), isAddCanvas ? canvas : null,
            row => row.PurchaseBenefits(mySku, skuType, setPosition, delay));

    /// <summary>An error in the row is reported, and the offer stands without it.</summary>
    static PurChaseBenefits? Benefits(Node? parent, float scale, Vector2 place, int? order,
        Action<PurChaseBenefits> fill)
    {
        if (MonoFun.LoadSceneObjectBypath("PurchaseBenefits", parent)?.Get<PurChaseBenefits>() is not { } row)
            return null;
        (row.Node.Scale, row.Node.LocalPosition) = (new(scale), place);
        if (order is { } layer) MonoFun.AddCanvas(row.Node, layer);
        Safely.Call(() => fill(row), "purchase benefits", failed: row.Node.Destroy);
        return row;
    }

    /// <param name="obj">The icon that was tapped.</param>
    /// <param name="parent">The bar in which it lies.</param>
    public static void OpenPiggyBank(Node obj, Node parent)
    {
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(obj.Name);
        if (QMActionManager.getInstance().getAction("OpenPiggyBank") is not { } action) return;
        (action.para["OpenMethod"], action.para["OnClick"]) = ("OpenAtOnce", true);
        action.log = new Dict { ["PlaceMent"] = $"{parent.Name}/{obj.Name}" };
        action.SetOwnerName(obj.Name).SetOwner(obj).doAction();
    }
}
