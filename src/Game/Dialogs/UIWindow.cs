using System.Numerics;
using Engine.Animation;
using Engine.Graphics;

namespace Game.Dialogs;

public enum UIAnimation { NOAnimation, Scale, Left, Custom, Right, Top, Bottom, Animator }

public enum UIDisplayState { Disable, Showining, Normal, Showouting }

/// <summary>
/// A window with a way in and a way out. It opens by itself on its first frame, so whoever made it can fill it before.
/// <see cref="Open"/> acts only while it is away, <see cref="Close"/> only while it stands still.
/// </summary>
public abstract class UIWindow : UIBase
{
    Motion? _moving;
    bool _closed, _quitting;

    /// <summary>Deaf on the way out.</summary>
    [KeepOut] public Group? canvasGroup;

    [KeepOut] public Animator? animator;

    /// <summary>Off, closing only hides it, and it can be opened again.</summary>
    public bool DestoryOnQuit = true;

    public UIAnimation UIAnimationIn;
    public ActionCurve AniDurationIn = ActionCurve.AnimationCurve;
    public float AppearTime = 0.3f;
    public UIAnimation UIAnimationOut;
    public ActionCurve AniDurationOut = ActionCurve.EaseInBack;
    public float DisappearTime = 0.3f;

    /// <summary>Closes by itself, <see cref="DisplayTime"/> seconds after its way in.</summary>
    public bool AutoQuit;
    public float DisplayTime = 2;

    /// <summary>Comes in by growing, whatever <see cref="UIAnimationIn"/> says.</summary>
    public bool IsScaleIn;

    /// <summary>Above 0 the close callbacks run this long after the way out began, not at its end.</summary>
    public float DisappearOutActionTime;

    /// <summary>What the opener handed over, and the window's own notes.</summary>
    [KeepOut] public Dict paras = [];

    protected Vector2 initPosition;

    public UIDisplayState MUIDisplayState { get; protected set; }

    /// <summary>Whoever waited for its end has heard of it.</summary>
    internal bool HasClosed => _closed;

    public ActionCallBack InAction { get; private set; } = new();
    public ActionCallBack OutAction { get; private set; } = new();

    /// <summary>What runs when the window has closed; see <see cref="AddCloseOnClick"/>.</summary>
    public Action? CompleteQuitCallBack { get; set; }

    public Animator? DialogAnimation => animator;
    public float GetTotalDisplayTime() => AppearTime + DisappearTime + DisplayTime;

    protected override void Created() => Init();
    protected override void Started() => Open();

    /// <summary>Destroyed without having closed: who waits for its end hears of it all the same.</summary>
    protected override void Gone()
    {
        if (!_quitting && !Stage.Root.Destroyed) RunCloseCallBacks();
    }

    public override void Init()
    {
        animator = GetAnimator();
        // Its entry clip brings it in; a screen that names no way out leaves by the clip for it, and has gone at its end.
        if (UIAnimationOut == UIAnimation.NOAnimation && animator.Exists())
            (UIAnimationOut, DisappearTime) = (UIAnimation.Animator, 0.2f);
        canvasGroup = Get<Group>();
        MUIDisplayState = UIDisplayState.Disable;
        initPosition = Node.LocalPosition;
        InAction = new();
        InAction.AddStartMethod(() => MUIDisplayState = UIDisplayState.Showining);
        InAction.AddCompleteMethod(() =>
        {
            if (MUIDisplayState != UIDisplayState.Showining) return;
            MUIDisplayState = UIDisplayState.Normal;
            TickUntilQuit();
        });
        OutAction = new();
        OutAction.AddStartMethod(() =>
        {
            MUIDisplayState = UIDisplayState.Showouting;
            // A second tap would lead to what follows once more.
            (canvasGroup ??= Node.GetOrAdd<Group>()).Interactable = false;
        });
        OutAction.AddCompleteMethod(() => MUIDisplayState = UIDisplayState.Disable);
        OutAction.AddCompleteMethod(Quit);
    }

    public virtual Animator? GetAnimator() => Get<Animator>() ?? Node.Find("Animation/")?.GetBelow<Animator>();

    /// <summary>Adds a callback for the end of the window; when it has closed already, it runs at once.</summary>
    public void AddCloseOnClick(Action? callBack)
    {
        if (callBack == null) return;
        if (_closed) Stage.Guard(callBack, $"{GetType().Name} closed");
        else CompleteQuitCallBack += callBack;
    }

    /// <summary>
    /// Runs in the frame after it has closed. Before that the window still counts as open and its turn as taken, and
    /// what follows would wait for it, or end with it.
    /// </summary>
    public void AfterClose(Action next) => AddCloseOnClick(() => Later.After(Clock.Step, next));

    public virtual void Open()
    {
        if (MUIDisplayState != UIDisplayState.Disable || _quitting || Destroyed) return;
        _closed = false;
        canvasGroup?.Interactable = true;
        Node.ActiveSelf = true;
        Node.LocalPosition = initPosition;
        OnBeforeShowInAnimation();
        switch (UIAnimationIn)
        {
            case UIAnimation.Scale:
                Node.Scale = new(1);
                _moving = ActionAnimator.scaleFrom(Node, AppearTime, default, AniDurationIn, InAction);
                break;
            case UIAnimation.Left or UIAnimation.Right or UIAnimation.Top or UIAnimation.Bottom:
                Node.Scale = new(1);
                _moving = ActionAnimator.moveFrom(Node, AppearTime, Beside(UIAnimationIn), true, AniDurationIn,
                    InAction);
                break;
            case UIAnimation.Custom:
                customIn();
                break;
            case UIAnimation.Animator:
                InAction.OnStartMethod();
                MonoFun.PlayAnimation(animator, "in");
                _moving = this.After(AppearTime, () =>
                {
                    InAction.OnCompleteMethod();
                    if (MUIDisplayState == UIDisplayState.Normal) MonoFun.PlayAnimation(animator, "idle");
                });
                break;
            default:
                InAction.OnStartMethod();
                InAction.OnCompleteMethod();
                break;
        }
    }

    public virtual void TickUntilQuit()
    {
        if (AutoQuit) this.After(DisplayTime, () => Close());
    }

    public virtual void Close()
    {
        if (MUIDisplayState == UIDisplayState.Normal) Leave();
    }

    /// <summary>Closes in any state, also on the way in.</summary>
    public virtual void ForceClose() => Leave();

    public virtual void OnBeforeShowInAnimation()
    {
        if (!IsScaleIn) return;
        UIAnimationIn = UIAnimation.Scale;
        AniDurationIn = ActionCurve.EaseOutBack;
    }

    public virtual void OnBeforeShowOutAnimation() { }
    public virtual void customIn() { }
    public virtual void customOut() { }

    void Leave()
    {
        if (Destroyed || _quitting) return;
        _moving?.Kill();
        OnBeforeShowOutAnimation();
        switch (UIAnimationOut)
        {
            case UIAnimation.Scale:
                _moving = ActionAnimator.scaleTo(Node, DisappearTime, default, AniDurationOut, OutAction);
                break;
            case UIAnimation.Left or UIAnimation.Right or UIAnimation.Top or UIAnimation.Bottom:
                _moving = ActionAnimator.moveTo(Node, DisappearTime, Beside(UIAnimationOut), true, AniDurationOut,
                    OutAction);
                break;
            case UIAnimation.Custom:
                customOut();
                break;
            case UIAnimation.Animator:
                OutAction.OnStartMethod();
                MonoFun.PlayAnimation(animator, "out");
                if (DisappearOutActionTime > 0) MonoFun.DelayAction(DisappearOutActionTime, RunCloseCallBacks);
                _moving = this.After(DisappearTime, () =>
                {
                    MonoFun.PlayAnimation(animator, "disable");
                    OutAction.OnCompleteMethod();
                });
                break;
            default:
                OutAction.OnStartMethod();
                OutAction.OnCompleteMethod();
                break;
        }
    }

    void Quit()
    {
        _quitting = DestoryOnQuit;
        if (!DestoryOnQuit) Node.ActiveSelf = false;
        // A way out of another kind has no timer that would run them later.
        if (DisappearOutActionTime <= 0 || UIAnimationOut != UIAnimation.Animator) RunCloseCallBacks();
        if (DestoryOnQuit) Node.Destroy();
    }

    void RunCloseCallBacks()
    {
        if (_closed) return;
        _closed = true;
        var callbacks = CompleteQuitCallBack;
        if (DestoryOnQuit) CompleteQuitCallBack = null;
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            Stage.Guard(callback, $"{GetType().Name} closed");
    }

    /// <summary>The place just off the screen on that side.</summary>
    Vector2 Beside(UIAnimation side) => side switch
    {
        UIAnimation.Left => new(-Stage.Size.X, initPosition.Y),
        UIAnimation.Right => new(Stage.Size.X, initPosition.Y),
        UIAnimation.Top => new(initPosition.X, Stage.Size.Y),
        _ => new(initPosition.X, -Stage.Size.Y),
    };
}
