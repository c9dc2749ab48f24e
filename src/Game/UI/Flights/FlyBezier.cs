using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Game.Dialogs;

namespace Game.UI.Flights;

/// <summary>Lets copies of a template fly from one place to another, above everything else.</summary>
public sealed class FlyBezier(Node? template)
{
    public FlyBezier(string path) : this(Templates.Load(path)) { }

    /// <summary>Least and most seconds in the air.</summary>
    public Vector2 timeRange = new(0.7f);

    /// <summary>Given to each; see <see cref="BezierObject"/>.</summary>
    public float startDelay, delayTime, endHideDelay;

    public static Node BezierParent => DialogManager.Instance.FlyRoot;

    /// <summary>What is in the air goes with the scene that it belongs to. It still lands, unseen.</summary>
    public static void FadeAll()
    {
        foreach (var flying in BezierParent.Children)
        {
            // Those that wait for their departure show themselves then; that doesn't disturb a pose.
            var pose = flying.AddPose();
            Tween.Run(1f, 0, 0.15f, alpha => pose.Tint = new(1, 1, 1, alpha), ActionCurve.Linear, owner: flying);
        }
    }

    /// <summary>Changes the template before a flight.</summary>
    public void SetBezierObject(Action<Node>? action)
    {
        if (template.Exists()) action?.Invoke(template);
    }

    /// <summary>From one node to another. Without a target nothing flies, and nobody is told.</summary>
    /// <param name="onEnd">Told of each landing, after what the thing does itself.</param>
    /// <param name="onBeforeStart">Gets each thing before it starts.</param>
    public void CreateCoinBezierFrom(Node? from, Node? target, BezierPath? path, int count = 10,
        Action<BezierObject>? onEnd = null,
        Action<BezierObject>? onStart = null, Action<BezierObject>? onBeforeStart = null)
    {
        if (target.Exists()) Create(from.Living()?.WorldPosition ?? default, target.WorldPosition, path, count, onEnd,
            onStart, onBeforeStart);
    }

    /// <inheritdoc cref="CreateCoinBezierFrom"/>
    /// <param name="from">On the stage, as <paramref name="to"/>.</param>
    public void Create(Vector2 from, Vector2 to, BezierPath? path, int count = 10, Action<BezierObject>? onEnd = null,
        Action<BezierObject>? onStart = null, Action<BezierObject>? onBeforeStart = null)
    {
        if (!template.Exists()) return;
        var parent = BezierParent;
        // The first to leave is made last: it lies on top of those that follow.
        for (var index = count - 1; index >= 0; index--)
        {
            var copy = Copy.Of(template);
            copy.ActiveSelf = true;
            var flying = copy.GetOrAdd<BezierObject>();
            flying.bezierCurve = BezierPath.Way(path, parent, from, to);
            flying.timeDuration = timeRange.X + (timeRange.Y - timeRange.X) * parent.Stage!.Random.NextSingle();
            (flying.startDelay, flying.delayTime, flying.endHideDelay) = (startDelay, delayTime, endHideDelay);
            parent.Add(copy);
            copy.LocalPosition = flying.bezierCurve[0];
            flying.InitData(index, count);
            if (onStart != null) flying.MOnAnimationStart.Add(onStart);
            if (onEnd != null) flying.MOnAnimationCompleted.Add(onEnd);
            onBeforeStart?.Invoke(flying);
            flying.startAnimation();
        }
    }
}
