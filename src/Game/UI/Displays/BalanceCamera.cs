using Engine.Graphics;

namespace Game.UI.Displays;

/// <summary>Lifts a counter above the dialogs while something lands on it. It takes no taps meanwhile.</summary>
public class BalanceCamera : Component
{
    /// <summary>Between the dialogs and what flies.</summary>
    const int Order = 105;

    int _open;
    Canvas? _canvas;
    Group? _group;

    protected virtual (string Open, string Close) Messages =>
        (CoinsFlyBezierObject.BalanceCoinsOpen, CoinsFlyBezierObject.BalanceCoinsClose);

    Node? Target => Node.GetBelow<BalanceCoinsTransform>() == null ? null : FlyAnimation.balanceTransform;

    protected override void Created()
    {
        Listen(Messages.Open, OpenCamera);
        Listen(Messages.Close, CloseCamera);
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
        // Of two counters of coins, the one in the dialog on top is where they land.
        _canvas.Override = _open > 0 && (Target.Living()?.IsUnder(Node) ?? true);
        _group.Touch = _open == 0;
        Node.GetOrAdd<TitleShade>().Set(_canvas.Override);
    }
}
