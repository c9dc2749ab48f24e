using Engine.Animation;
using Engine.Graphics;

namespace Game.Dialogs;

/// <summary>
/// Keeps the place hidden between two dialogs, or it would flash up: a likeness of what lies behind the panel of the one
/// that leaves. Together with the dialogs' own veils it is as dark as before, until the next has come or none follows.
/// </summary>
sealed class HeldVeil : Component
{
    /// <summary>Seconds. What follows opens in the frame in which the last one goes, or in the next.</summary>
    const float Grace = 0.025f, Longest = 0.4f;

    const float Arrival = 0.2f, Fading = 0.15f;

    /// <summary>What is left of it where the dialogs' own veils are enough: it doesn't come and go meanwhile.</summary>
    const float Trace = 0.05f;

    /// <summary>What lies behind the panel, the lowest first. The waiting picture has a veil of its own.</summary>
    static readonly string[] Grounds = ["BlackMask", "BgImage/BlackMask", "Shade", "Ground", "Hall"];

    UIDialog _last = null!;
    UIDialog? _next;
    Group _group = null!;
    Motion? _fading;

    /// <summary>How much of the place it hides, and how much of it is left while it fades.</summary>
    float _dark, _left = 1;
    double _until;

    double Now => Stage.Clock.Time;

    /// <summary>The dialog begins to leave, and another may follow.</summary>
    public static void Hold(UIDialog last)
    {
        if (!last.DestoryOnQuit || DepthOf(last) is not (> 0.1f and var dark)) return;
        // What lay beneath another leaves with it: a main screen would flash up at its very end.
        foreach (var veil in Waiting(last)) veil.Follow(last);
        // On its way in it hasn't hidden the place yet: what there is of it would stand still over that.
        var longest = IsComing(last) ? 0 : Longest;
        var node = new Node(nameof(HeldVeil)).Stretch();
        // Dialogs above others have an order of their own. With one of 0 it would cover the next.
        if (last.Node.Get<Canvas>() is { Order: > 0 } canvas) node.Add(new Canvas { Order = canvas.Order });
        foreach (var path in Grounds)
            if (last.Node.Find(path) is { Active: true } ground) AddLikeness(ground, node);
        // Without its rays a win's ground would stand there as a bare blot of colour.
        if (last.Node.Find("Ground") is { Active: true } && last.Node.Find("Rays") is { Active: true } rays)
            AddLikeness(rays, node);
        node.Add(new HeldVeil
        {
            _last = last, _dark = dark, _until = last.Stage.Clock.Time + longest,
            _group = node.Add(new Group { Touch = false }),
        });
        var place = last.Node.SiblingIndex;
        last.Node.Parent!.Add(node);
        node.SiblingIndex = place;
    }

    /// <summary>The next has opened.</summary>
    public static void PassTo(UIDialog next)
    {
        // The waiting picture comes late, if at all.
        if (next is WaitingDailogBase) return;
        foreach (var veil in Waiting(next)) veil.Meet(next);
    }

    protected override void LateUpdate()
    {
        StayBelowLater();
        if (_next == null && !_last.Exists() && !DialogManager.Instance.Showing.Any(static dialog => dialog.MakesWay))
            _until = Math.Min(_until, Now + Grace);
        var light = (1 - DepthOf(_last)) * (1 - DepthOf(_next));
        var covered = light < 0.01f;
        _group.Alpha = covered ? _left : _left * Math.Clamp((1 - (1 - _dark) / light) / _dark, Trace, 1);
        if (_fading != null || Now <= _until) return;
        if (covered || _group.Alpha <= Trace) Node.Destroy();
        else _fading = Tween.Run(_left, 0f, Fading, left => _left = left, owner: this, end: Node.Destroy);
    }

    static List<HeldVeil> Waiting(UIDialog beside) =>
        [.. beside.Node.Parent!.Children.Select(static child => child.Get<HeldVeil>()).OfType<HeldVeil>()
            .Where(static veil => veil._next == null)];

    void Follow(UIDialog last)
    {
        _fading?.Kill();
        (_last, _fading, _until) = (last, null, Now + Longest);
    }

    void Meet(UIDialog next)
    {
        _fading?.Kill();
        (_next, _fading, _until) = (next, null, Now + Arrival);
    }

    /// <summary>
    /// Never above a dialog that stands after it in the tree: their orders sink when others beneath them go.
    /// </summary>
    void StayBelowLater()
    {
        if (Node.Get<Canvas>() is not { } canvas) return;
        foreach (var later in Node.Parent!.Children.Skip(Node.SiblingIndex + 1))
            if (later.Get<UIDialog>() != null)
                canvas.Order = Math.Min(canvas.Order, later.Get<Canvas>()?.Order ?? 0);
        canvas.Override = canvas.Order > 0;
    }

    /// <summary>
    /// As it looks now, without what it does. It takes the original's place: the dialog's mask would darken it while the
    /// scenery above that fades.
    /// </summary>
    static void AddLikeness(Node original, Node parent)
    {
        var copy = Copy.Of(original);
        foreach (var (from, to) in original.Tree().Zip(copy.Tree()).ToArray())
        {
            foreach (var part in to.Components.ToArray())
                if (part is not Visual) part.Destroy();
            for (var pose = from.Pose; pose != null; pose = pose.Next)
            {
                var like = to.AddPose();
                (like.Move, like.Scale, like.Turn, like.Tint) = (pose.Move, pose.Scale, pose.Turn, pose.Tint);
            }
        }
        parent.Add(copy);
        // What can't be seen at all would let taps through.
        original.AddPose().Tint = new(1, 1, 1, 0.003f);
    }

    /// <summary>How much of the place the dialog hides.</summary>
    static float DepthOf(UIDialog? dialog)
    {
        if (!dialog.Exists()) return 0;
        var light = 1f;
        foreach (var path in Grounds)
            if (dialog.Node.Find(path) is { Active: true } ground)
                light *= 1 - StrengthOf(ground) * Group.AlphaOf(ground);
        return 1 - light;
    }

    static bool IsComing(UIDialog dialog) => Array.Exists(Grounds, path =>
        dialog.Node.Find(path) is { Active: true } ground && Group.AlphaOf(ground) < 0.95f);

    /// <summary>Scenery that isn't a single picture hides all.</summary>
    static float StrengthOf(Node ground) => ground.Get<Image>() is not { Running: true } image ? 1
        : image.Alpha * (Styles.Game.Shape(image.Style)?.Fill?.In(Styles.Game.Palette(image.Palette))[0.5f].W ?? 1);
}
