using System.Numerics;
using Game.Lobby;
using Game.Slots.Runtime;

namespace Support.Tours;

/// <summary>
/// Compares each frame with the one before: nothing shows for less than three frames, and nothing leaps.
/// </summary>
public sealed class Flicker(Action<Flaw> found)
{
    const int LeastFrames = 3;

    /// <summary>Pixels from one frame to the next; 12,000 a second.</summary>
    const float Leap = 200;

    /// <summary>What is smaller, in square pixels, or paler isn't noticed.</summary>
    const float LeastArea = 1200, Pale = 0.3f;

    /// <summary>What is paler than that isn't there. So whatever fades in or out takes its time.</summary>
    const float Gone = 0.02f;

    /// <summary>When so many leave together, the picture changes, and what had just come goes with them.</summary>
    const int Exchange = 12;

    sealed class Trace
    {
        public long Since, Last;
        public Vector2 Centre;

        /// <summary>It has been large and clear enough to be noticed.</summary>
        public bool Noticed;

        /// <summary>Changes when something above it comes, goes or is put in another order.</summary>
        public int Order;
    }

    readonly Dictionary<Node, Trace> _traces = [];
    readonly List<Node> _gone = [];
    readonly List<(Node, Trace)> _flashes = [];
    Stage? _stage;
    Vector2 _window;
    long _frame;

    /// <param name="tapped">The frame of the last tap: what that takes away may have come just before.</param>
    public void Look(Stage stage, long tapped)
    {
        // Behind a loading picture nobody sees how a scene is put together.
        var covered = LoadingDialog.IsLoading || Scenes.Of(stage).Age < 0.3;
        if (stage != _stage || stage.Clock.Frame != _frame + 1 || covered) _traces.Clear();
        (_stage, _frame, _window) = (stage, stage.Clock.Frame, stage.Size / 2);
        if (covered) return;
        var begins = _traces.Count == 0;
        Walk(stage.Root, 1, 0, begins);
        var left = 0;
        foreach (var (node, trace) in _traces)
        {
            if (trace.Last == _frame) continue;
            if (trace.Last - trace.Since + 1 < LeastFrames) _flashes.Add((node, trace));
            else left++;
            _gone.Add(node);
        }
        foreach (var node in _gone) _traces.Remove(node);
        _gone.Clear();
        if (_frame > tapped + LeastFrames && left < Exchange)
            foreach (var (node, trace) in _flashes)
                if (trace.Noticed && !IsMadeAnew(node, trace))
                    Add(node, "shows for a moment only", $"{trace.Last - trace.Since + 1} frames");
        _flashes.Clear();
    }

    /// <summary>Another has taken its place in this frame, as a symbol's still picture does.</summary>
    bool IsMadeAnew(Node node, Trace old) => node.Destroyed && _traces.Values.Any(other =>
        other.Since == _frame && Vector2.Distance(other.Centre, old.Centre) < 40);

    void Walk(Node node, float alpha, int order, bool begins)
    {
        if (!node.Active) return;
        for (var pose = node.Pose; pose != null; pose = pose.Next) alpha *= pose.Tint.W;
        foreach (var component in node.Components)
            switch (component)
            {
                case Group { Running: true } group:
                    alpha *= group.Alpha * group.Colour.A;
                    break;
                // They move fast, and use their parts again elsewhere. A symbol's own picture stands in for the reel's.
                case BaseReel or IDraggable or Particles or SymbolPicture:
                    return;
            }
        if (alpha < Gone) return;
        foreach (var component in node.Components)
            if (component is Image { Running: true } or Label { Running: true, Text: not "" }
                && ((Graphic)component).Alpha * alpha is > Gone and var own) See(node, own >= Pale, order, begins);
        for (var i = 0; i < node.Children.Count; i++) Walk(node.Children[i], alpha, order + node.Structure, begins);
    }

    void See(Node node, bool clear, int order, bool begins)
    {
        var (world, size) = (node.World, node.Size);
        // Some pages are hidden by their scale.
        if (MathF.Abs(world.GetDeterminant()) < 0.001f) return;
        var centre = Vector2.Transform(node.Corner + size / 2, world);
        if (!_traces.TryGetValue(node, out var trace))
            _traces[node] = trace = new()
            {
                Since = begins ? _frame - LeastFrames : _frame, Centre = centre, Order = order,
            };
        trace.Noticed |= clear && size.X * size.Y * MathF.Abs(world.GetDeterminant()) >= LeastArea
            && MathF.Abs(centre.X) < _window.X && MathF.Abs(centre.Y) < _window.Y;
        // What has changed its place among others is used anew.
        if (clear && trace.Order == order && Vector2.DistanceSquared(trace.Centre, centre) > Leap * Leap)
            Add(node, "jumps", $"from {trace.Centre:0} to {centre:0}, of {size:0}");
        (trace.Last, trace.Centre, trace.Order) = (_frame, centre, order);
    }

    void Add(Node node, string what, string detail)
    {
        var (top, path) = (node, "");
        for (; top.Parent != null && Blueprint.Of(top) == null; top = top.Parent)
            path = path == "" ? top.Name : $"{top.Name}/{path}";
        found(new(Blueprint.Of(top)?.Name ?? top.Name, path, what, detail));
    }
}
