/*
 * Toggles a tip that answers to no manager: IsShowing picks the direction, and a timer closes what
 * nobody closes.
 */
namespace Game.UI.Tips;

/// <summary>A tip without a queue that each call opens or closes.</summary>
public class SingleTipPanel : PlayAnimatorMono
{
    /// <summary>Seconds.</summary>
    public float Duration = 5, outAniDuration = 0.5f;

    DelayAction? delayAction;

    public bool IsShowing { get; private set; }

    public void OnShowSingleTipPanel()
    {
        if (IsShowing) CloseTipPanel();
        else OpenTipPanel();
    }

    public void OpenTipPanel()
    {
        IsShowing = true;
        PlayAnimation("in");
        // Opening again while it shows starts the full Duration anew, as the old timer would
        // otherwise end it early.
        delayAction?.Kill();
        delayAction = MonoFun.DelayAction(Duration, OnTipPanelClose);
    }

    public void CloseTipPanel()
    {
        // A timer left running would play "out" a second time, or cut short a later opening.
        delayAction?.Kill();
        OnTipPanelClose();
    }

    public void OnTipPanelClose()
    {
        IsShowing = false;
        PlayAnimation("out");
    }

    protected override void Gone() => delayAction?.Kill();
}
