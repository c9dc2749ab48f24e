using Engine.Animation;

namespace Game.UI.Flights;

/// <summary>
/// A thing that flies to its target as soon as it is shown. The way is that of a <see cref="BezierPath"/> on its node, or
/// the one on which coins fly.
/// </summary>
public class BezierFsm : BezierObject
{
    public Node? mTarget;

    /// <summary>Run at the departure and on arrival.</summary>
    public Action? mStartCallback { get; set; }

    /// <inheritdoc cref="mStartCallback"/>
    public Action? mEndCallback { get; set; }

    protected override void Started()
    {
        if (Node.Parent is not { } parent || bezierCurve.Length > 0) return;
        // Without a target it ends where it is: whoever waits for it goes on.
        bezierCurve = BezierPath.Way(Get<BezierPath>(), parent, Node.WorldPosition, (mTarget.Living() ?? Node).WorldPosition);
        MOnAnimationStart.Add(_ => mStartCallback?.Invoke());
        MOnAnimationCompleted.Add(_ => mEndCallback?.Invoke());
        startAnimation();
    }
}

/// <summary>Lets a copy of a template fly from where the start lies at that moment. Several may be in the air at once.</summary>
public class CommonFsmMove : Component
{
    /// <summary>A hidden child as a rule. It may name its own target.</summary>
    public Node? mFlyObj;

    /// <summary>Callers may set it before each flight.</summary>
    public Node? mFlyStartPos;

    public void DoMove(Action? endCallback, Action? startCallback = null, Node? target = null, Action<BezierFsm>? OnStartBefore = null) =>
        DoMoveFsm(endCallback, startCallback, target, OnStartBefore);

    /// <returns>What plays on the flying copy; nothing without a template, or when it has no animator.</returns>
    public Animator? DoMoveFsm(Action? endCallback, Action? startCallback = null, Node? target = null, Action<BezierFsm>? OnStartBefore = null)
    {
        if (!mFlyObj.Exists()) return null;
        var copy = Copy.Of(mFlyObj);
        copy.ActiveSelf = true;
        var flying = copy.GetOrAdd<BezierFsm>();
        flying.mTarget ??= target;
        (flying.mStartCallback, flying.mEndCallback) = (startCallback, endCallback);
        FlyBezier.BezierParent.Add(copy);
        copy.WorldPosition = mFlyStartPos.Living()?.WorldPosition ?? default;
        OnStartBefore?.Invoke(flying);
        return copy.Get<Animator>();
    }
}
