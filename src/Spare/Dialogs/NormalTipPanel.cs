namespace Spare.Dialogs;

/// <summary>
/// A tip without a queue. Asked to open while it is open, it closes, and may open again when it has left.
/// </summary>
public class NormalTipPanel : PlayAnimatorMono
{
    /// <summary>Seconds.</summary>
    public float OpenDuration = 5, CloseDuration = 0.5f;

    /// <summary>Opens again after a tap on the open tip, as for a tip that moves to another place.</summary>
    public bool IsNeedCloseEndToOpen;

    Action? mOpenStartCallback, mCloaeStartCallback, mCloaeEndCallback;
    DelayAction? mDelayAction;
    bool IsDirectClose;

    public bool mIsOpen { get; private set; }
    public bool mIsCloseing { get; private set; }

    public virtual void SetOpenStartCallback(Action? callback = null) => mOpenStartCallback = callback;
    public virtual void SetCloseStartCallback(Action? callback = null) => mCloaeStartCallback = callback;
    public virtual void SetCloseEndCallback(Action? callback = null) => mCloaeEndCallback = callback;

    public void OpenTipPanel()
    {
        IsDirectClose = !mIsOpen;
        if (mIsOpen)
        {
            OnCloseTipPanel();
            return;
        }
        (mIsOpen, mIsCloseing) = (true, false);
        mOpenStartCallback?.Invoke();
        PlayAnimation("in");
        Wait(OpenDuration, OnCloseTipPanel);
    }

    public void CloseTipPanel()
    {
        if (!mIsOpen) return;
        IsDirectClose = true;
        OnCloseTipPanel();
    }

    void OnCloseTipPanel()
    {
        (mIsOpen, mIsCloseing) = (false, true);
        mCloaeStartCallback?.Invoke();
        PlayAnimation("out");
        Wait(CloseDuration, OnCloseEnd);
    }

    /// <summary>The way out has ended.</summary>
    public void OnCloseEnd()
    {
        if (!mIsCloseing) return;
        mIsCloseing = false;
        mCloaeEndCallback?.Invoke();
        if (IsNeedCloseEndToOpen && !IsDirectClose && !mIsOpen) OpenTipPanel();
    }

    void Wait(float seconds, Action then)
    {
        mDelayAction?.Kill();
        mDelayAction = MonoFun.DelayAction(seconds, then);
    }

    protected override void Gone()
    {
        mOpenStartCallback = mCloaeStartCallback = mCloaeEndCallback = null;
        mDelayAction?.Kill();
    }
}
