using System.Numerics;

namespace Game.UI.Flights;

/// <summary>One flight that a screen describes and its class starts: stars to a mission, keys to a chest.</summary>
public class CommonBezierPathMove : PlayAnimatorMono
{
    public BezierPath? mBezierPath;

    /// <summary>The template, a hidden child as a rule.</summary>
    public Node? mFlyObj;

    public Node? mFlyTarget, mFlyStartPos;
    public float startDelay = 1, delayTime, endHideDelay = 0.1f;
    public Vector2 timeRange = new(1);
    public int mFlyObjCount = 1;

    /// <param name="endCallback">Called at each landing.</param>
    /// <param name="startCallback">Called once, now.</param>
    public void DoMissionStarFly(Action? endCallback = null, Action? startCallback = null)
    {
        DoMissionStarFly(_ => endCallback?.Invoke(), null);
        startCallback?.Invoke();
    }

    /// <summary>Both are called for each thing that flies.</summary>
    public void DoMissionStarFly(Action<BezierObject>? endCallback, Action<BezierObject>? startCallback) =>
        new FlyBezier(mFlyObj) { timeRange = timeRange, startDelay = startDelay, delayTime = delayTime,
            endHideDelay = endHideDelay }
            .CreateCoinBezierFrom(mFlyStartPos, Landing, mBezierPath, mFlyObjCount, endCallback, startCallback);

    Node? Landing => mFlyTarget.Living() is { } target ? IFlightStop.Of(target) : mFlyTarget;
}
