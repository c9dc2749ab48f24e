using System.Numerics;
using Game.Lobby;
using Game.Slots.Runtime;

namespace Support.Tours;

/// <summary>
/// Compares each frame with the one before: nothing shows for less than three frames, and nothing jumps across the screen.
/// </summary>
sealed class Flicker(Action<Flaw> found)
{
    const int LeastFrames = 3;

    /// <summary>Pixels from one frame to the next; 12,000 a second.</summary>
    const float Leap = 200;

    /// <summary>What is smaller, in square pixels, or paler comes unseen.</summary>
    const float LeastArea = 1200, Pale = 0.3f;

    /// <summary>Until then, what has been seen is still there.</summary>
    const float Gone = 0.02f;

    sealed class Trace
    {
        public long Since, Last;
        public Vector2 Centre;
    }

    readonly Dictionary<Node, Trace> _traces = [];
    readonly List<Node> _gone = [];
    Stage? _stage;
    Vector2 _window;
    long _frame;

    public void Look(Stage stage)
    {
        // Behind a loading picture nobody sees how a scene is put together.
        var covered = LoadingDialog.IsLoading || Scenes.Of(stage).Age < 0.3;
        if (stage != _stage || stage.Clock.Frame != _frame + 1 || covered) _traces.Clear();
        (_stage, _frame, _window) = (stage, stage.Clock.Frame, stage.Size / 2);
        if (covered) return;
        var begins = _traces.Count == 0;
        Walk(stage.Root, 1, begins);
        foreach (var (node, trace) in _traces)
        {
            if (trace.Last == _frame) continue;
            _gone.Add(node);
            if (trace.Last - trace.Since + 1 < LeastFrames) Add(node, "shows for a moment only", $"{trace.Last - trace.Since + 1} frames");
        }
        foreach (var node in _gone) _traces.Remove(node);
        _gone.Clear();
    }

    void Walk(Node node, float alpha, bool begins)
    {
        if (!node.Active) return;
        for (var pose = node.Pose; pose != null; pose = pose.Next) alpha *= pose.Tint.W;
        foreach (var component in node.Components)
            switch (component)
            {
                case Group { Running: true } group:
                    alpha *= group.Alpha * group.Colour.A;
                    break;
                case BaseReel or IDraggable or Particles:
                    return; // They move fast, and use their parts again elsewhere.
            }
        if (alpha < Gone) return;
        foreach (var component in node.Components)
            if (component is Image { Running: true } or Label { Running: true, Text: not "" }
                && ((Graphic)component).Alpha * alpha is > Gone and var own) See(node, own >= Pale, begins);
        for (var i = 0; i < node.Children.Count; i++) Walk(node.Children[i], alpha, begins);
    }

    void See(Node node, bool clear, bool begins)
    {
        var (world, size) = (node.World, node.Size);
        var centre = Vector2.Transform(node.Corner + size / 2, world);
        if (!_traces.TryGetValue(node, out var trace))
        {
            if (!clear || size.X * size.Y * MathF.Abs(world.GetDeterminant()) < LeastArea
                || MathF.Abs(centre.X) > _window.X || MathF.Abs(centre.Y) > _window.Y) return;
            _traces[node] = trace = new() { Since = begins ? _frame - LeastFrames : _frame, Centre = centre };
        }
        if (clear && Vector2.DistanceSquared(trace.Centre, centre) is > Leap * Leap and var way)
            Add(node, "jumps", $"{MathF.Sqrt(way):0} pixels");
        (trace.Last, trace.Centre) = (_frame, centre);
    }

    void Add(Node node, string what, string detail)
    {
        var top = node;
        while (top.Parent != null && Blueprint.Of(top) == null) top = top.Parent;
        found(new(Blueprint.Of(top)?.Name ?? top.Name, node == top ? "" : node.Path[Math.Min(node.Path.Length, top.Path.Length + 1)..], what, detail));
    }
}
