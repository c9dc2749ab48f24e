namespace Game.UI.Flights;

/// <summary>
/// A thing that flies to its target as soon as it is shown. The way is that of a <see cref="BezierPath"/> on its node,
/// or the one on which coins fly.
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
        bezierCurve = BezierPath.Way(Get<BezierPath>(), parent, Node.WorldPosition,
            (mTarget.Living() ?? Node).WorldPosition);
        MOnAnimationStart.Add(_ => mStartCallback?.Invoke());
        MOnAnimationCompleted.Add(_ => mEndCallback?.Invoke());
        startAnimation();
    }
}
