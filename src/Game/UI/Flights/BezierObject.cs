using System.Numerics;
using Engine.Animation;

namespace Game.UI.Flights;

/// <summary>
/// One thing in the air: it waits, flies, tells that it has landed, and goes away. Derived classes look different on
/// the way or do something else at its end.
/// </summary>
public class BezierObject : Component
{
    /// <summary>Place in its flock: 0 leaves first.</summary>
    public int index { get; private set; }

    public int totalCount { get; private set; } = 1;

    /// <summary>
    /// Seconds until <see cref="MOnAnimationStart"/>, from there to the departure, in the air, and from the landing to
    /// the end.
    /// </summary>
    public float startDelay, delayTime, timeDuration = 1, endHideDelay;

    public ActionCurve ease = ActionCurve.EaseInOutQuad;

    /// <summary>In the space of the parent.</summary>
    public Vector2[] bezierCurve { get; set; } = [];

    public Signal<BezierObject> MOnAnimationStart { get; set; } = new();
    public Signal<BezierObject> MOnAnimationFlyStart { get; set; } = new();
    public Signal<BezierObject> MOnAnimationCompleted { get; set; } = new();

    public virtual void InitData(int index, int totalCount) => (this.index, this.totalCount) = (index, totalCount);

    public bool IsLastFly() => index + 1 == totalCount;

    public void startAnimation() => this.After(startDelay, () =>
    {
        MOnAnimationStart.Raise(this);
        Tween.Run(0f, 1f, timeDuration, UpdateAnimation, ease, delayTime, () => MOnAnimationFlyStart.Raise(this), Land,
            this);
    });

    /// <param name="way">How much of the way is done, 0 to 1.</param>
    public virtual void UpdateAnimation(float way) => Node.LocalPosition = Flight.At(bezierCurve, way);

    void Land()
    {
        OnLanded();
        MOnAnimationCompleted.Raise(this);
    }

    protected virtual void OnLanded() => this.After(endHideDelay, Node.Destroy);
}
