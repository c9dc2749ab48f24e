namespace Events.Coupons;

/// <summary>The ladder of coupons: each package of coins uses one and unlocks a larger one.</summary>
public sealed class NormalCouponDialog : CouponDialog
{
    public const string Key = "NormalCoupon", NormalCouponAnimationMsg = "NormalCouponAnimationMsg";

    [Child("ContentPanel/Steps")] NormalCouponItemUI[] steps = [];

    /// <summary>It follows a purchase: it shows the step that was just used, and then climbs.</summary>
    bool IsBuy;

    internal static QMEvent? Coupon => CouponManager.Instance.GetCouponEventByFeature(Key);

    internal static int Index => Coupon?.GetIntValueByPath("Coupon", "index") ?? int.MaxValue;

    internal static void OpenSpecial(Purchased purchased) =>
        SlotEventPoint.OpenSpecial(purchased, Key, Key + "Ad", CallBack);

    static void CallBack(QMEvent waiting) =>
        DialogManager.OpenAtOnce<NormalCouponDialog>(null, static dialog => dialog.IsBuy = true, waiting.onEnd);

    protected override void Started()
    {
        base.Started();
        foreach (var step in steps) step.Show(IsBuy ? Index - 1 : Index);
        if (IsBuy) this.After(0.8, () => Stage.Bus.Send(NormalCouponAnimationMsg));
    }
}
