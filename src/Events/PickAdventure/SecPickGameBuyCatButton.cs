namespace Events.PickAdventure;

/// <summary>Cats for sale. The dialog around it closes when they are bought.</summary>
public sealed class SecPickGameBuyCatButton : UIDialogSubUI
{
    const string Cat = "SecPickGameCat";

    /// <summary>
    /// The key of the event's configuration that names the package, and what the purchase is filed under.
    /// </summary>
    public string mSkuName = "", mSource = "";

    public override void OnAwake()
    {
        var name = QMConfig.Instant.GetStringValue("", SecPickGameManager.Key, mSkuName);
        if (PaymentManager.GetInstance.getSku(name) is not { } sku) return;
        Node.Write("ContentPanel/BtnAccept/Text", "ONLY " + sku.PriceText);
        if (AwardNodeManager.GetAwardNodeFromRewardListByType(sku.reward, Cat) is { } cats)
            Node.Write("ContentPanel/Text", $"X{cats.GetCountInLongType()}");
        Node.OnTap("ContentPanel/BtnAccept", () => PaymentManager.BuyCoins(sku, new Dict
        {
            ["reward"] = sku.reward, ["source"] = mSource,
            ["BuyAction"] = (Action<PurchaseResult>)(_ => this.Living()?.CloseDialog()),
        }));
        Node.Get<PurChaseBenefits>("ContentPanel/PurchaseBenefits")
            ?.InitGoodsItem(sku.Without(Cat), SkuType.SecPickGameCat);
    }
}
