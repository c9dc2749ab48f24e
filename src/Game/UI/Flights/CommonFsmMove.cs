using Engine.Animation;

namespace Game.UI.Flights;

/// <summary>
/// Lets a copy of a template fly from where the start lies at that moment. Several may be in the air at once.
/// </summary>
public class CommonFsmMove : Component
{
    /// <summary>A hidden child as a rule. It may name its own target.</summary>
    public Node? mFlyObj;

    /// <summary>Callers may set it before each flight.</summary>
    public Node? mFlyStartPos;

    public void DoMove(Action? endCallback, Action? startCallback = null, Node? target = null,
        Action<BezierFsm>? OnStartBefore = null) =>
        DoMoveFsm(endCallback, startCallback, target, OnStartBefore);

    /// <returns>What plays on the flying copy; nothing without a template, or when it has no animator.</returns>
    public Animator? DoMoveFsm(Action? endCallback, Action? startCallback = null, Node? target = null,
        Action<BezierFsm>? OnStartBefore = null)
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
