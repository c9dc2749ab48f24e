using Game.Actions.Activities;

namespace Events.Sales;

/// <summary>Announces a promotion of the shop, counts down to its end and leads there.</summary>
public class SaleDialog : EventNoticeDialog
{
    /// <summary>Of the shop.</summary>
    public string tab = "Credits";

    public SaleDialog() => opens = EventDoor.Shop;

    protected override DateTime? End => ActivityDataManager.Instance.GetActivityNodeByKey(feature)?.endTime ?? base.End;

    protected override void Accept()
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        Close();
        Lead();
    }

    protected virtual void Lead() => MonoFun_Slot.OpenShopWithAction(Node, "BtnAccept", btnMessageType: tab);
}
