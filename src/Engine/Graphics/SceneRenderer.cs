using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Walks a stage's tree in drawing order: to draw it, and to find what a touch hits.</summary>
public sealed class SceneRenderer(Stage stage)
{
    readonly List<Canvas> _canvases = [];
    readonly List<Canvas> _sorted = [];
    readonly Queue<Graphic> _ahead = [];
    Vector2 _touch;
    int _grays;
    Graphic? _hit;
    Node? _cover;
    bool _changed, _blind, _lights;
    int _waking;

    /// <summary>
    /// In its first frames a scene wakes and starts. Behind a cover it is drawn after them, so that these don't add up.
    /// </summary>
    const int WakingFrames = 2;

    /// <summary>Each part of what is lit is drawn once more, so much weaker, and added.</summary>
    static readonly Colour Light = new(0.15f, 0.15f, 0.15f, 1);

    /// <summary>The renderer of a stage; it comes into being on first use.</summary>
    public static SceneRenderer Of(Stage stage) => stage.Service(() => new SceneRenderer(stage));

    /// <summary>Someone looks: a frame has been drawn.</summary>
    public bool HasDrawn { get; private set; }

    /// <summary>Layers that no camera shows.</summary>
    public HashSet<int> HiddenLayers { get; } = [];

    /// <summary>
    /// A picture that fills the window and hides a change of scenes, until it begins to leave. What it shows is made
    /// a second time meanwhile, for the new scene's page; and what the new scene shows behind it is painted on other
    /// threads, so that no frame takes long. See <see cref="Painting"/>.
    /// </summary>
    public Node? Cover
    {
        get => _cover is { Destroyed: false } ? _cover : null;
        set => (_cover, _changed) = (value, false);
    }

    /// <summary>Is drawn a little brighter, with all below it.</summary>
    public Node? Lit { get; set; }

    internal void Add(Canvas canvas) => _canvases.Add(canvas);
    internal void Remove(Canvas canvas) => _canvases.Remove(canvas);

    /// <summary>
    /// Has the shapes and letters of a screen made before it opens: one part a frame, unseen. The tree hangs under no
    /// stage and isn't used for anything else.
    /// </summary>
    public void Prepare(Node tree)
    {
        var whole = new Node { OffsetMin = -stage.Size / 2, OffsetMax = stage.Size / 2 };
        whole.Add(tree);
        foreach (var graphic in tree.GetAllBelow<Graphic>()) _ahead.Enqueue(graphic);
    }

    /// <summary>Drops what was asked for ahead in a scene that is left.</summary>
    internal void ForgetAhead()
    {
        _ahead.Clear();
        Picture.ForgetPreloaded();
    }

    /// <summary>
    /// Between frames, when the scene has changed: lets all pictures go. Where few have been made it isn't worth it:
    /// the start-up screen's are the loading dialog's too.
    /// </summary>
    /// <param name="kept">What is shown of this must not blink, so its pictures are made again at once.</param>
    public void StartOver(Painter painter, Node kept)
    {
        (_changed, _waking) = (true, WakingFrames);
        // In a large window the same pictures fill more.
        if (painter.Atlas.Filled < 0.125f * MathF.Max(1, painter.Density)) return;
        var patient = painter.Patient;
        painter.Clear();
        painter.Patient = false;
        painter.Begin();
        foreach (var graphic in kept.GetAllBelow<Graphic>(hidden: false)) DrawUnseen(painter, graphic);
        painter.Patient = patient;
        painter.Forget();
    }

    static void DrawUnseen(Painter painter, Graphic graphic)
    {
        painter.Transform = graphic.Node.World;
        var clips = painter.Clips;
        painter.PushClip(default);
        try
        {
            graphic.Draw(painter);
        }
        catch (Exception)
        {
            // Some parts can be drawn only on a stage.
        }
        painter.KeepClips(clips);
    }

    /// <summary>Draws one frame.</summary>
    public void Draw(Painter painter)
    {
        painter.Begin();
        painter.Window = new(-stage.Size / 2, stage.Size);
        painter.Hidden = _changed && Cover != null;
        var unseen = _blind = painter.Hidden && _waking-- > 0;
        HasDrawn = true;
        var missed = painter.Missed;
        if (_ahead.TryDequeue(out var coming)) DrawUnseen(painter, coming);
        Sort();
        var next = 0;
        for (; next < _sorted.Count && LiesBehind(_sorted[next]); next++) DrawCanvas(painter, _sorted[next]);
        Draw(painter, stage.Root, Colour.White, null);
        for (; next < _sorted.Count; next++) DrawCanvas(painter, _sorted[next]);
        painter.End(stage.Size);
        Painting = painter.Patient && (unseen || painter.Missed != missed || Picture.AnyPreloading);
    }

    /// <summary>
    /// At the last frame, pictures that it needed or that were asked for ahead were still being made.
    /// </summary>
    public bool Painting { get; private set; }

    /// <summary>The topmost graphic under a point of the stage that catches touches.</summary>
    public Graphic? Pick(Vector2 at)
    {
        (_touch, _hit) = (at, null);
        Sort();
        var next = 0;
        for (; next < _sorted.Count && LiesBehind(_sorted[next]); next++) PickCanvas(_sorted[next]);
        Pick(stage.Root, null);
        for (; next < _sorted.Count; next++) PickCanvas(_sorted[next]);
        return _hit;
    }

    void DrawCanvas(Painter painter, Canvas canvas)
    {
        var tint = Colour.White;
        _grays = 0;
        for (var at = canvas.Node.Parent; at != null; at = at.Parent)
        {
            if (HiddenLayers.Contains(at.Layer)) return;
            for (var pose = at.Pose; pose != null; pose = pose.Next)
            {
                tint *= new Colour(pose.Tint.X, pose.Tint.Y, pose.Tint.Z, pose.Tint.W);
                if (pose.Gray) _grays++;
            }
            if (at.Get<Group>() is { Running: true } group)
                tint *= group.Colour.WithAlpha(group.Colour.A * group.Alpha);
            if (at.Get<Drum>() is { Running: true } drum) painter.Drum = drum.Measure();
            if (at == _cover) BeginCover(painter);
        }
        Draw(painter, canvas.Node, tint, canvas);
        painter.Keeping = false;
        _grays = 0;
        painter.Drum = null;
    }

    /// <summary>It hides what was drawn before it, and nothing that comes after it.</summary>
    void BeginCover(Painter painter) => (_blind, painter.Hidden, painter.Keeping) = (false, false, !_changed);

    void Draw(Painter painter, Node node, Colour tint, Canvas? own)
    {
        if (HiddenLayers.Count > 0 && HiddenLayers.Contains(node.Layer)) return;
        var (grays, drum, keeping, lights) = (_grays, painter.Drum, painter.Keeping, _lights);
        _lights |= node == Lit;
        for (var pose = node.Pose; pose != null; pose = pose.Next)
        {
            tint *= new Colour(pose.Tint.X, pose.Tint.Y, pose.Tint.Z, pose.Tint.W);
            if (pose.Gray) _grays++;
        }
        Mask? mask = null;
        Still? still = null;
        // What rules the whole node comes first, wherever it stands among the components.
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case Canvas { Running: true, Override: true } canvas when canvas != own:
                    goto done;
                case Group { Running: true } group:
                    tint *= group.Colour.WithAlpha(group.Colour.A * group.Alpha);
                    break;
                case Mask { Running: true } found:
                    mask = found;
                    break;
                case Still { Running: true } found:
                    still = found;
                    break;
                case Drum { Running: true } found:
                    painter.Drum = found.Measure();
                    break;
            }
        if (node == _cover)
        {
            BeginCover(painter);
            // Filling pixels that nobody sees takes a computer without a graphics card most of a frame.
            if (tint.A >= 0.998f) painter.Wipe();
        }
        if (tint.A <= 0.002f) goto done;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Graphic { Running: true } graphic) Draw(painter, graphic, tint);
        var children = node.Children;
        if (children.Count == 0) goto done;
        if (mask != null)
        {
            painter.Transform = node.World;
            painter.PushClip(new Area(node.Corner, node.Size).Grow(mask.Margin), mask.Radius);
        }
        if (still != null && painter.Free && !_blind && !_lights) DrawStill(painter, still, tint, own);
        else DrawChildren(painter, node, tint, own);
        if (mask != null) painter.PopClip();
        done:
        (_grays, painter.Drum, painter.Keeping, _lights) = (grays, drum, keeping, lights);
    }

    void DrawChildren(Painter painter, Node node, Colour tint, Canvas? own)
    {
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Active) Draw(painter, children[i], tint, own);
    }

    void DrawStill(Painter painter, Still still, Colour tint, Canvas? own)
    {
        var sight = new Still.Sight(still.Node.World, still.Node.Size, tint, _grays > 0, painter.Atlas.Version,
            painter.Density);
        if (still.Repeat(painter, sight)) return;
        var (first, missed) = (painter.Written, painter.Missed);
        DrawChildren(painter, still.Node, tint, own);
        if (painter.Missed == missed) still.Keep(painter, sight, first);
    }

    void Draw(Painter painter, Graphic graphic, Colour tint)
    {
        if (_blind) return;
        painter.Saturation = graphic.Saturation;
        var clips = painter.Clips;
        try
        {
            Paint(tint, _grays > 0 && graphic.Look == Look.Normal ? Look.Gray : graphic.Look);
            if (_lights) Paint(tint * Light, Look.Add);
        }
        catch (Exception e)
        {
            painter.KeepClips(clips);
            // It would fail again in every frame.
            graphic.Enabled = false;
            stage.Report(e, $"{graphic.GetType().Name} on '{graphic.Node}' can't be drawn and is switched off");
        }

        void Paint(Colour tint, Look look)
        {
            (painter.Transform, painter.Tint, painter.Look) = (graphic.Node.World, tint, look);
            graphic.Draw(painter);
        }
    }

    void PickCanvas(Canvas canvas)
    {
        for (var at = canvas.Node.Parent; at != null; at = at.Parent)
            if (HiddenLayers.Contains(at.Layer)
                || at.Get<Group>() is { Running: true } group && (!group.Touch || group.Alpha <= 0.002f))
                return;
        Pick(canvas.Node, canvas);
    }

    void Pick(Node node, Canvas? own)
    {
        if (HiddenLayers.Count > 0 && HiddenLayers.Contains(node.Layer)) return;
        for (var pose = node.Pose; pose != null; pose = pose.Next)
            if (pose.Tint.W <= 0.002f) return;
        var components = node.Components;
        var open = true;
        for (var i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case Canvas { Running: true, Override: true } canvas when canvas != own:
                case Group { Running: true } group when !group.Touch || group.Alpha <= 0.002f:
                    return;
                case Mask { Running: true } mask:
                    open = new Area(node.Corner, node.Size).Grow(mask.Margin).Contains(node.ToLocal(_touch));
                    break;
            }
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Graphic { Running: true, Touch: true } graphic && node.Contains(_touch))
                _hit = graphic;
        if (!open) return;
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Active) Pick(children[i], own);
    }

    void Sort()
    {
        _sorted.Clear();
        foreach (var canvas in _canvases)
        {
            if (!canvas.Override) continue;
            var at = _sorted.Count;
            while (at > 0 && ComesBefore(canvas, _sorted[at - 1])) at--;
            _sorted.Insert(at, canvas);
        }
    }

    static bool ComesBefore(Canvas a, Canvas b)
    {
        Canvas? wholeA = a.Whole, wholeB = b.Whole;
        if (wholeA != wholeB)
        {
            int orderA = wholeA?.Order ?? 0, orderB = wholeB?.Order ?? 0;
            if (orderA != orderB) return orderA < orderB;
            (a, b) = (wholeA ?? a, wholeB ?? b);
        }
        else if (a == wholeA || b == wholeB) return a == wholeA;
        if (a.Order != b.Order) return a.Order < b.Order;
        Node x = a.Node, y = b.Node;
        int depthX = Depth(x), depthY = Depth(y);
        for (; depthX > depthY; depthX--) x = x.Parent!;
        for (; depthY > depthX; depthY--) y = y.Parent!;
        if (x == y) return Depth(a.Node) < Depth(b.Node);
        while (x.Parent != y.Parent) (x, y) = (x.Parent!, y.Parent!);
        return x.SiblingIndex < y.SiblingIndex;
    }

    /// <summary>Whether it is drawn before all that has no canvas.</summary>
    static bool LiesBehind(Canvas canvas) => (canvas.Whole ?? canvas).Order < 0;

    static int Depth(Node node)
    {
        var depth = 0;
        for (var at = node.Parent; at != null; at = at.Parent) depth++;
        return depth;
    }
}
