/*
 * Draws one step of the coupon ladder. The dialog calls Show with the current index, or after a
 * purchase with the one before it, and then sends the animation message. On that message the used
 * step plays done, and the next one unlocks a second later.
 */
using System.Globalization;
using Engine.Animation;

namespace Events.Coupons;

/// <summary>One step of the ladder: used, the player's now, or still locked.</summary>
public sealed class NormalCouponItemUI : Component
{
    /// <summary>From 1.</summary>
    public int couponIndex;

    /// <summary>What the coupon of a step adds.</summary>
    internal static float Share(int step) => DictionaryUtil.GetFloatValue(QMConfig.Instant.GetListValue(
        NormalCouponDialog.Key, "BingoGameSpecial", step.ToString(CultureInfo.InvariantCulture))
        ?.FirstOrDefault() as Dict, 0, "ExtraData", "multipler");

    protected override void Created()
    {
        Node.Write("Text", Utilities.TestPercentString(Share(couponIndex)));
        Listen(NormalCouponDialog.NormalCouponAnimationMsg, PlayDoneAnimation);
    }

    /// <summary>
    /// With current at 3, steps 1 and 2 are done, 3 is doing and 4 is locked. Without a coupon the
    /// index is int.MaxValue, so the steps show done.
    /// </summary>
    internal void Show(int current) => Play(couponIndex < current ? "done" : couponIndex == current ? "doing" : "lock");

    void PlayDoneAnimation()
    {
        // The index has already moved on by now: at 3, step 2 is the one just used and step 3 the
        // one to unlock. The other steps keep their state.
        if (couponIndex + 1 == NormalCouponDialog.Index)
        {
            Play("done");
            AudioEntity.Instance.PlayEffect("BonusAdd");
        }
        else if (couponIndex == NormalCouponDialog.Index)
            this.After(1, () =>
            {
                Play("unlock");
                AudioEntity.Instance.PlayEffect("JackpotUnlock");
            });
    }

    void Play(string state) => Get<Animator>()!.Trigger(state);
}
