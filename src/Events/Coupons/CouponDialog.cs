using Events.Sales;

namespace Events.Coupons;

/// <summary>Announces its event's coupon or price cut. The button takes it and opens the shop.</summary>
public class CouponDialog : SaleDialog
{
    protected override void Lead()
    {
        var letter = feature == Registration.PriceCut
            ? Registration.Cut : CouponManager.Instance.GetCouponEventByFeature(feature);
        letter?.GetButtonAction()?.SetOwnerName(Node.Name).doAction();
    }
}
