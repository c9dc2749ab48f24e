using System.Collections;
using Engine.Animation;

namespace Events.MachineQuest;

/// <summary>A machine's box of coins, with the lights along the trail that lead to it and on.</summary>
public sealed class BrixaQuestMachineBoxItem : PlayAnimatorMono
{
    const float FlySeconds = 0.7f;

    [Child("TipsPanel")] CommonAniTipPanel _tip = null!;

    /// <summary>The last box has none that lead on.</summary>
    public Animator? mPreLightAni, mNextLightAni;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", _tip.OnCommonAniTipButtonClick);
    }

    public void InitMachineReward(long coins) => Node.Write("TipsPanel/Animation/AwardPanel/Text", coins);
    public void OpenTipPanel() => _tip.OnOpenAniTipButtonClick();

    public void ShowOpened(bool opened)
    {
        var trigger = opened ? "done" : "rest";
        PlayAnimation(trigger);
        mPreLightAni?.Trigger(trigger);
        mNextLightAni?.Trigger(trigger);
    }

    /// <summary>
    /// The lights run up to it, it shakes, and it flies to the target. The last one springs open there.
    /// </summary>
    public IEnumerator OnCollectAward(Node target, bool last)
    {
        mPreLightAni?.Trigger("win");
        AudioEntity.Instance.PlayEffect("starsfly");
        yield return Wait.Seconds(2);
        PlayAnimation("shake");
        if (!last) yield return Wait.Seconds(1.5f);
        var box = Node.Find("Closed")!;
        var open = Node.Get<Image>("Open")!.Picture;
        var stay = last ? 0.85f : 0;
        new FlyBezier(box) { timeRange = new(FlySeconds), endHideDelay = stay + 0.3f }
            .CreateCoinBezierFrom(box, target, null, 1, flown =>
            {
                this.After(stay, () => Fade.Out(flown.Node.Living()));
                if (!last) return;
                flown.Node.GetBelow<Image>()?.Picture = open;
                flown.Node.ScaleTo(flown.Node.Scale * 1.8f, 0.3);
            });
        PlayAnimation("away");
        AudioEntity.Instance.PlayEffect("fly");
        yield return Wait.Seconds(FlySeconds);
        AudioEntity.Instance.PlayEffect("chestopen");
        // It has gone when the prize's dialog comes below it.
        yield return Wait.Seconds(stay + 0.15f);
    }

    public IEnumerator PlayNextLight()
    {
        PlayAnimation("playdone");
        mNextLightAni?.Trigger("win");
        yield return Wait.Seconds(1.5f);
    }
}
