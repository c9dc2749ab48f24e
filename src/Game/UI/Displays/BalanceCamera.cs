using Engine.Animation;
using Engine.Graphics;
using Game.Dialogs;

namespace Game.UI.Displays;

/// <summary>Lifts a counter above the dialogs while something lands on it. Above one it takes no taps.</summary>
public class BalanceCamera : Component
{
    /// <summary>Between the dialogs and what flies.</summary>
    const int Order = 105;

    /// <summary>What is left of it when it changes over between above the veil of a dialog and below.</summary>
    const float Faint = 0.25f;

    const float Seconds = 0.15f;

    int _open;
    Canvas? _canvas;
    Group? _group;
    Pose? _pose;
    Motion? _fading;

    protected virtual (string Open, string Close) Messages =>
        (CoinsFlyBezierObject.BalanceCoinsOpen, CoinsFlyBezierObject.BalanceCoinsClose);

    /// <summary>Scenes are being changed: nothing of the old one lies above the picture that covers it.</summary>
    bool Covered => SceneRenderer.Of(Stage).Cover != null;

    Node? Target => Node.GetBelow<BalanceCoinsTransform>() == null ? null : FlyAnimation.balanceTransform;

    /// <summary>Of two counters of coins, the one in the dialog on top is where they land.</summary>
    bool LandsHere => Target.Living()?.IsUnder(Node) ?? true;

    protected override void Created()
    {
        Listen(Messages.Open, OpenCamera);
        Listen(Messages.Close, CloseCamera);
    }

    protected override void Update()
    {
        if (_canvas == null) return;
        if (_canvas.Override && _fading is not { Done: false } && (Covered || !LandsHere)) Lift();
        _group!.Touch = _open == 0 && !_canvas.Override
            || DialogManager.Instance is { Showing.Count: 0, WaitingCount: 0 };
    }

    public void OpenCamera()
    {
        _open++;
        Lift();
    }

    /// <summary>The last of several flights brings it back.</summary>
    public void CloseCamera()
    {
        if (_open > 0) _open--;
        Lift();
    }

    void Lift()
    {
        if (_canvas == null && _open == 0) return;
        _canvas ??= Node.Add(new Canvas { Apart = true, Order = Order, Override = false });
        _group ??= Node.GetOrAdd<Group>();
        var lifted = _open > 0 && !Covered && LandsHere;
        Node.GetOrAdd<TitleShade>().Set(lifted);
        _fading?.Finish();
        if (lifted == _canvas.Override) return;
        if (lifted || DialogManager.Instance.Showing.Count == 0) _canvas.Override = lifted;
        if (DialogManager.Instance.Showing.Count > 0) Change(_canvas, lifted);
    }

    void Change(Canvas canvas, bool lifted)
    {
        var pose = _pose ??= Node.AddPose();
        _fading = Tween.Run(lifted ? Faint : 1f, lifted ? 1f : Faint, Seconds, alpha => pose.Tint = new(1, 1, 1, alpha),
            end: () => (canvas.Override, pose.Tint) = (lifted, new(1, 1, 1, 1)), owner: this);
    }
}
