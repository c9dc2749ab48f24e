using System.Numerics;
using Game.Lobby;
using Game.Slots.Runtime;

namespace Support.Tours;

/// <summary>
/// Compares each frame with the one before: nothing shows for less than three frames, nothing leaps, and nothing large
/// comes or goes at once.
/// </summary>
public sealed class Flicker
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

    /// <summary>What holds for all below a node.</summary>
    /// <param name="Free">Under a finger: it may leap.</param>
    record struct Above(Vector4 Light, Area Window, int Order, UIDialog? Dialog, bool Free, bool Machine, bool Begins);

    readonly Dictionary<Node, Sighting> _seen = [];
    readonly List<Node> _gone = [];
    readonly List<(Node, Sighting)> _flashes = [];
    readonly Action<Flaw> _found;
    readonly Cuts _cuts;
    Node? _scene;
    Stage? _stage;
    Vector2 _window;
    long _frame;
    int _turn;

    public Flicker(Action<Flaw> found) => (_found, _cuts) = (found, new(_seen));

    /// <param name="tapped">The frame of the last tap: what that takes away may have come just before.</param>
    public void Look(Stage stage, long tapped)
    {
        // Behind a loading picture nobody sees how a scene is put together.
        var (scenes, last) = (Scenes.Of(stage), stage == _stage ? _scene : null);
        var covered = LoadingDialog.IsLoading || scenes.Age < 0.3;
        if (stage != _stage || stage.Clock.Frame != _frame + 1 || covered)
        {
            _seen.Clear();
            _cuts.Clear();
        }
        _scene = scenes.Current;
        // A start from the beginning is one.
        if (_scene != last && last != null && scenes.Name != "Loading" && !LoadingDialog.IsLoading
            && SceneRenderer.Of(stage).Cover == null)
            Add(_scene!, "takes the place of another scene at once", "");
        (_stage, _frame, _window) = (stage, stage.Clock.Frame, stage.Size / 2);
        if (covered) return;
        var begins = _seen.Count == 0;
        _turn = 0;
        Walk(stage.Root, new(Vector4.One, new(-_window, stage.Size), 0, null, false, false, begins));
        var left = 0;
        foreach (var (node, sighting) in _seen)
        {
            if (sighting.Last == _frame) continue;
            _cuts.NoteGone(node, sighting);
            if (sighting.Last - sighting.Since + 1 < LeastFrames) _flashes.Add((node, sighting));
            else left++;
            _gone.Add(node);
        }
        foreach (var node in _gone) _seen.Remove(node);
        _gone.Clear();
        if (_frame > tapped + LeastFrames && left < Exchange)
            foreach (var (node, sighting) in _flashes)
                if (sighting.Noticed && !IsMadeAnew(node, sighting))
                    Add(node, "shows for a moment only", $"{sighting.Last - sighting.Since + 1} frames");
        _flashes.Clear();
        _cuts.Judge(stage.Size, _frame, _frame <= tapped + LeastFrames, Add);
    }

    /// <summary>Another has taken its place in this frame, as a symbol's still picture does.</summary>
    bool IsMadeAnew(Node node, Sighting old) => node.Destroyed && _seen.Values.Any(other =>
        other.Since == _frame && Vector2.Distance(other.Centre, old.Centre) < 40);

    void Walk(Node node, Above above)
    {
        if (!node.Active) return;
        for (var pose = node.Pose; pose != null; pose = pose.Next) above.Light *= pose.Tint;
        var masked = false;
        foreach (var component in node.Components)
            switch (component)
            {
                case Group { Running: true, Colour: var colour } group:
                    above.Light *= new Vector4(colour.R, colour.G, colour.B, colour.A * group.Alpha);
                    break;
                case Mask { Running: true }:
                    masked = true;
                    break;
                case UIDialog dialog:
                    _cuts.Meet(above.Dialog = dialog, _frame);
                    break;
                case SlotMiddlePanel:
                    above.Machine = true;
                    break;
                case IDraggable:
                    above.Free = true;
                    break;
                // They move fast, and use their parts again elsewhere. A symbol's own picture stands in for the reel's.
                case BaseReel or Particles or SymbolPicture:
                    return;
            }
        if (above.Light.W < Gone) return;
        // Of several pictures on one node the clearest counts.
        Graphic? clearest = null;
        foreach (var component in node.Components)
            if (component is Image { Running: true } or Label { Running: true, Text: not "" }
                && (clearest == null || ((Graphic)component).Alpha > clearest.Alpha)) clearest = (Graphic)component;
        if (clearest != null && clearest.Alpha * above.Light.W is > Gone and var alpha) See(node, clearest, alpha, above);
        if (node.Children.Count == 0) return;
        if (masked) above.Window = above.Window.Meet(AreaOf(node));
        above.Order += node.Structure;
        for (var i = 0; i < node.Children.Count; i++) Walk(node.Children[i], above);
    }

    static Area AreaOf(Node node)
    {
        var (world, half) = (node.World, node.Size / 2);
        var reach = new Vector2(MathF.Abs(world.M11) * half.X + MathF.Abs(world.M21) * half.Y,
            MathF.Abs(world.M12) * half.X + MathF.Abs(world.M22) * half.Y);
        return new(Vector2.Transform(node.Corner + half, world) - reach, reach * 2);
    }

    void See(Node node, Graphic graphic, float alpha, in Above above)
    {
        var (world, size, clear) = (node.World, node.Size, alpha >= Pale);
        // Some pages are hidden by their scale.
        if (MathF.Abs(world.GetDeterminant()) < 0.001f) return;
        var centre = Vector2.Transform(node.Corner + size / 2, world);
        if (!_seen.TryGetValue(node, out var sighting))
            _seen[node] = sighting = new()
            {
                Since = above.Begins ? _frame - LeastFrames : _frame, Centre = centre, Order = above.Order,
            };
        sighting.Noticed |= clear && !above.Free && size.X * size.Y * MathF.Abs(world.GetDeterminant()) >= LeastArea
            && MathF.Abs(centre.X) < _window.X && MathF.Abs(centre.Y) < _window.Y;
        // What has changed its place among others is used anew.
        if (clear && !above.Free && sighting.Order == above.Order
            && Vector2.DistanceSquared(sighting.Centre, centre) > Leap * Leap)
            Add(node, "jumps", $"from {sighting.Centre:0} to {centre:0}, of {size:0}");
        (sighting.Last, sighting.Centre, sighting.Order) = (_frame, centre, above.Order);
        (sighting.LastTurn, sighting.Turn) = (sighting.Turn, _turn++);
        (sighting.Dialog, sighting.IsMachine) = (above.Dialog, above.Machine);
        sighting.Area = AreaOf(node).Meet(above.Window);
        sighting.Cover = graphic is Image { Look: not Engine.Graphics.Look.Add } image ? image : null;
        _cuts.Note(node, sighting, above.Light with { W = alpha }, above.Begins);
    }

    void Add(Node node, string what, string detail)
    {
        var (top, path) = (node, "");
        for (; top.Parent != null && Blueprint.Of(top) == null; top = top.Parent)
            path = path == "" ? top.Name : $"{top.Name}/{path}";
        _found(new(Blueprint.Of(top)?.Name ?? top.Name, path, what, detail));
    }
}
