using System.Globalization;
using Engine.Animation;

namespace Events.Coupons;

/// <summary>The ladder of coupons: each package of coins uses one and unlocks a larger one.</summary>
public sealed class NormalCouponDialog : CouponDialog
{
    public const string Key = "NormalCoupon";

    [Child("ContentPanel/Steps")] Animator[] steps = [];

    internal static QMEvent? Coupon => CouponManager.Instance.GetCouponEventByFeature(Key);

    static int Index => Coupon?.GetIntValueByPath("Coupon", "index") ?? int.MaxValue;

    internal static void OpenSpecial(Purchased purchased) =>
        SlotEventPoint.OpenSpecial(purchased, Key, Key + "Ad", static waiting =>
        DialogManager.OpenAtOnce<NormalCouponDialog>(null, static dialog => dialog.Climb(), waiting.onEnd));

    int _shown;

    public override void InitUI()
    {
        base.InitUI();
        _shown = Index;
        foreach (var (i, step) in steps.Index())
        {
            var award = QMConfig.Instant.GetListValue(Key, "BingoGameSpecial",
                (i + 1).ToString(CultureInfo.InvariantCulture))?.FirstOrDefault() as Dict;
            MonoFun.FindTextAndSetText(step.Node, "Text",
                Utilities.TestPercentString(DictionaryUtil.GetFloatValue(award, 0, "ExtraData", "multipler")));
        }
    }

    protected override void Started()
    {
        base.Started();
        foreach (var (i, step) in steps.Index())
            step.Trigger(i + 1 < _shown ? "done" : i + 1 == _shown ? "doing" : "lock");
    }

    /// <summary>Shows the step that was just used, ticks it off and unlocks the next.</summary>
    void Climb()
    {
        var used = --_shown - 1;
        this.After(0.8, () => steps.ElementAtOrDefault(used)?.Trigger("done"));
        this.After(1.8, () =>
        {
            steps.ElementAtOrDefault(used + 1)?.Trigger("unlock");
            AudioEntity.Instance.PlayEffect("JackpotUnlock");
        });
    }
}
