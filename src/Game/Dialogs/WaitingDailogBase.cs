using Engine.Animation;

namespace Game.Dialogs;

/// <summary>
/// Holds all touches while a request runs. Its picture comes only after half a second, so short waits don't flicker.
/// </summary>
public class WaitingDailogBase : UIDialog
{
    [Child("BgImage")] Node? BgImage = null;

    protected internal override bool HidesView => BgImage is { Active: true };

    public override void InitUI()
    {
        base.InitUI();
        if (BgImage == null) return;
        BgImage.ActiveSelf = false;
        AddDelayAction(0.5f, () => BgImage.ActiveSelf = true);
    }

    /// <summary>What nobody has seen yet needn't fade.</summary>
    public override void OnBeforeShowOutAnimation()
    {
        base.OnBeforeShowOutAnimation();
        if (BgImage is not { Active: true }) return;
        animator = BgImage.Get<Animator>();
        (UIAnimationOut, DisappearTime) = (UIAnimation.Animator, 0.18f);
    }
}
