using Engine.Animation;
using Engine.Graphics;

namespace Game.Dialogs;

/// <summary>
/// Keeps the place hidden between two dialogs, or it would flash up: from the moment one begins to leave until the next
/// has its own veil or scenery over it. When none follows at once, it lets the light back in.
/// </summary>
sealed class HeldVeil : Component
{
    /// <summary>Seconds. What follows opens in the frame in which the last one goes, or in the next.</summary>
    const float Grace = 0.025f, Longest = 0.4f, Fading = 0.15f;

    /// <summary>One that shows nothing by then lets the place be seen first.</summary>
    const float Late = 0.05f;

    /// <summary>From here on what lies below can't be told from what would be there without it.</summary>
    const float Opaque = 0.95f;

    /// <summary>What lies behind the panel, the lowest first. The waiting picture has a veil of its own.</summary>
    static readonly string[] Grounds = ["BlackMask", "BgImage/BlackMask", "Shade", "Ground", "Hall"];

    UIDialog _last = null!;
    UIDialog? _next;
    Node _lastGround = null!;
    Node? _nextGround;
    Group _group = null!;
    Motion? _fading;

    /// <summary>How much of the place is hidden, and how much this could hide.</summary>
    float _dark, _strength;
    float _light = 1;
    double _begun, _seen;

    double Now => Stage.Clock.Time;

    /// <summary>The dialog begins to leave, and another may follow.</summary>
    public static void Hold(UIDialog last)
    {
        if (GroundOf(last) is not { } ground || DepthOf(ground) is not (> 0.1f and var dark)) return;
        var node = new Node(nameof(HeldVeil)).Stretch();
        // Dialogs above others have an order of their own.
        if (last.Node.Get<Canvas>() is { } canvas) node.Add(new Canvas { Order = canvas.Order });
        if (dark >= Opaque)
        {
            foreach (var path in Grounds)
                if (last.Node.Find(path) is { Active: true } part) AddLikeness(part, node);
        }
        else if (ground.Get<Image>() is { } veil)
        {
            node.Add(new Image { Style = veil.Style, Palette = veil.Palette, Colour = veil.Colour });
        }
        node.Add(new HeldVeil
        {
            _last = last, _lastGround = ground, _group = node.Add(new Group { Alpha = 0, Touch = false }), _dark = dark,
            _strength = StrengthOf(ground), _begun = last.Stage.Clock.Time, _seen = last.Stage.Clock.Time,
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
        foreach (var child in next.Node.Parent!.Children)
            if (child.Get<HeldVeil>() is { _next: null } veil) veil.Meet(next);
    }

    /// <summary>Nobody knows yet whether another follows.</summary>
    public static bool Waits
    {
        get
        {
            foreach (var child in DialogManager.Instance.Root.Children)
                if (child.Get<HeldVeil>() is { _next: null, _fading: null }) return true;
            return false;
        }
    }

    protected override void LateUpdate()
    {
        float dark = _dark * _light, over = 0;
        if (_last.Exists()) (_seen, over) = (Now, DepthOf(_lastGround));
        if (_next != null)
        {
            var come = _next.Exists() && _next.MUIDisplayState != UIDisplayState.Showouting
                ? Group.AlphaOf(_nextGround ?? _next.Node) : 0;
            var there = come > 0.99f || Now > _begun + Longest;
            if (come < 0.05f && Now > _begun + Late || there && (_nextGround == null || _dark >= Opaque))
                LetLightIn();
            else if (_nextGround != null && _dark < Opaque)
            {
                var whole = StrengthOf(_nextGround);
                dark += (whole - dark) * come;
                over = 1 - (1 - over) * (1 - whole * come);
                if (there) Node.Destroy();
            }
        }
        else if (_fading == null && Now > Math.Min(_seen + Grace, _begun + Longest)) LetLightIn();
        // Together with the dialogs' own veils it is as dark as before.
        _group.Alpha = _dark >= Opaque ? _light
            : over > 0.999f ? 0 : Math.Clamp((1 - (1 - dark) / (1 - over)) / _strength, 0, 1);
    }

    void Meet(UIDialog next)
    {
        _fading?.Kill();
        (_dark, _light, _fading) = (_dark * _light, 1, null);
        (_next, _nextGround, _begun) = (next, GroundOf(next), Now);
    }

    void LetLightIn()
    {
        _next = null;
        _fading = Tween.Run(1f, 0f, Fading, light => _light = light, owner: this, end: Node.Destroy);
    }

    /// <summary>As it looks now, without what it does.</summary>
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
    }

    static Node? GroundOf(UIDialog dialog)
    {
        foreach (var path in Grounds)
            if (dialog.Node.Find(path) is { Active: true } ground) return ground;
        return null;
    }

    static float DepthOf(Node ground) => StrengthOf(ground) * Group.AlphaOf(ground);

    /// <summary>Scenery that isn't a single picture hides all.</summary>
    static float StrengthOf(Node ground) => ground.Get<Image>() is not { Running: true } image ? 1
        : image.Alpha * (Styles.Game.Shape(image.Style)?.Fill?.In(Styles.Game.Palette(image.Palette))[0.5f].W ?? 1);
}
