using Engine.Animation;
using Game.Actions;

namespace Game.UI.Tips;

/// <summary>
/// A small panel that comes in for some seconds. Tips of one channel take turns: ask with
/// <see cref="AniTipPanel.ShowAniTipsPane"/>, and the channel's <see cref="TipsPanelManager"/> opens it.
/// </summary>
public class TipPanel : Component
{
    public int Priority;

    /// <summary>Seconds until it closes by itself.</summary>
    public float Duration = 5;
    public ETipPanelChannel eETipPanelChannel;

    /// <summary>Seconds that the way out takes.</summary>
    public float outAniDuration = 0.5f;

    [Set] protected Animator? myAnimator;

    Action<float>? mCloaeCallback;
    DelayAction? delayAction;
    double _opened;

    public bool open { get; private set; }

    /// <summary>Open for long enough to make room for another.</summary>
    public bool IsRead => open && Stage.Clock.Time - _opened >= 1;

    /// <summary>The player knows already what it would tell: its turn passes.</summary>
    /// <param name="news">The event that it would belong to.</param>
    public virtual bool IsOld(QMEvent? news) => false;

    /// <summary>Set when it opens.</summary>
    [KeepOut] public QMEvent? qMEvent;

    /// <summary>The channel learns that the panel is gone.</summary>
    internal Action<TipPanel>? Lost { get; set; }

    protected override void Created() => myAnimator ??= Get<Animator>();

    protected override void Gone()
    {
        open = false;
        mCloaeCallback = null;
        delayAction?.Kill();
        Lost?.Invoke(this);
    }

    /// <param name="cloaeCallback">Gets the seconds that the way out takes.</param>
    public virtual void SetCloseCallback(Action<float>? cloaeCallback = null) => mCloaeCallback = cloaeCallback;

    public virtual void OpenTipPanel()
    {
        (open, _opened) = (true, Stage.Clock.Time);
        PlayAnimation("in");
        KeepOpen();
    }

    public virtual void CloseTipPanel()
    {
        delayAction?.Kill();
        OnTipPanelClose();
    }

    /// <summary>
    /// For a second tap, which may be that of a double click, and for what goes on without the player: a tip that has
    /// only just come runs its time.
    /// </summary>
    public void CloseIfRead()
    {
        if (IsRead) CloseTipPanel();
    }

    public virtual void OnTipPanelClose()
    {
        open = false;
        PlayAnimation("out");
        mCloaeCallback?.Invoke(outAniDuration);
    }

    /// <summary>Its time begins anew.</summary>
    public void KeepOpen()
    {
        delayAction?.Kill();
        delayAction = MonoFun.DelayAction(Duration, OnTipPanelClose);
    }

    public void PlayAnimation(string aniTrigger) => MonoFun.PlayAnimation(myAnimator, aniTrigger);
}
