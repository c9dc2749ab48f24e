using Game.Actions.Activities;

namespace Events.Sales;

/// <summary>Sells several packages side by side, and closes when one is bought.</summary>
public sealed class PackagesDialog : TradeUIDialog
{
    [Child("ContentPanel/Packages")] SpecialOfferItem[] items = [];

    /// <summary>The event whose end it counts down to.</summary>
    public string feature = "";

    public override void InitUI()
    {
        base.InitUI();
        foreach (var (i, item) in items.Index()) item.Node.ActiveSelf = item.Init(this, i);
        var end = ActivityDataManager.Instance.GetActivityNodeByKey(feature)?.endTime
            ?? NormalFeatureManager.Instance.CheckNormalFeature(feature)?.endDateTime;
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Time", end != null);
        if (end != null) CountdownText.Start(Node, "ContentPanel/Time/Text", end.Value, Close,
            form: TimeForm.DaysUpper);
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (this.Exists()) Close();
    }
}
