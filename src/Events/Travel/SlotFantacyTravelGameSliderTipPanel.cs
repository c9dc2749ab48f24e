/*
 * Opens a tip on a bet change and runs a bar to the present bet's share of the highest one.
 * OnRefreshSlider decides whether to show, opens the tip or prolongs it, then starts the bar,
 * whose callbacks move the sparks and at the end trigger the box.
 */
using Engine.Animation;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Travel;

/// <summary>Shows a member, when the bet changes, how near it is to the highest: chests come faster there.</summary>
public sealed class SlotFantacyTravelGameSliderTipPanel : Component
{
    [Child("Box")] Animator mBoxAnimator = null!;
    [Child("Slider")] SmoothBar mSliderSmoothMgr = null!;
    [Child("Slider/Sparks")] Node sparks = null!;

    /// <summary>The machine sets its bet once when it opens.</summary>
    bool firstFlag;

    CommonAniTipPanel Tip => Get<CommonAniTipPanel>()!;

    protected override void Created()
    {
        Listen(SlotControllerConstants.OnBetChange, OnRefreshSlider);
        Tip.mCloseCallback = () => SetParticlesActive(false);
    }

    public void SetParticlesActive(bool isVisible) => sparks.ActiveSelf = isVisible;

    public void OnRefreshSlider()
    {
        // Read before the flag is set, so the first message only arms the tip and later ones show
        // it.
        var wanted = firstFlag && FantacyTravelGameManager.IsMember;
        firstFlag = true;
        if (!wanted) return;
        // An open tip only stays longer; its sparks are not switched off and on again.
        if (Tip.isOpening) Tip.KeepOpen();
        else
        {
            Tip.ShowAniTipsPane();
            SetParticlesActive(false);
            this.After(0.2f, () => SetParticlesActive(true));
        }
        var highest = BetConfig.GetInstance().GetMaxBetForCurrentLevel();
        // The cast keeps the fraction: a bet of 50 with a highest of 200 gives 0.25. A highest of
        // 0 gives an empty bar instead of a division by zero.
        mSliderSmoothMgr.SetValueSmooth(highest > 0 ? (float)UserProfile.Instance.currentBetNumber / highest : 0,
            part => MonoFun.SetRectTransformPosX(sparks, mSliderSmoothMgr.Node.Size.X * part),
            () => mBoxAnimator.Trigger("bonus"));
    }
}
