using Engine.Animation;
using Engine.Graphics;

namespace Game.UI.Effects;

/// <summary>
/// Shows and hides a node without a jump: it fades in, and fades out before it is hidden. Until then it counts as
/// shown, but its buttons are dead; who shows it again meanwhile finds it whole.
/// </summary>
public sealed class Fade : Component
{
    const float Seconds = 0.15f;

    /// <summary>Never quite clear, or a tap in the first frame would reach what lies below.</summary>
    const float Trace = 0.01f;

    Motion? _fading;
    bool _leaves, _awake;

    /// <param name="awake">It isn't hidden but shrunk to nothing, so that it still loads and listens.</param>
    public static void Out(Node? node, bool awake = false)
    {
        if (!node.Exists() || !IsThere(node, awake)) return;
        // What has just been shown, or shows nothing, needn't fade.
        if (!node.Active || Group.AlphaOf(node) < 0.05f) Put(node, false, awake);
        else node.GetOrAdd<Fade>().Run(leaves: true, awake);
    }

    /// <inheritdoc cref="Out"/>
    public static void In(Node? node, bool awake = false)
    {
        if (!node.Exists() || IsThere(node, awake) && node.Get<Fade>() is not { _leaves: true }) return;
        Put(node, true, awake);
        if (node.Active) node.GetOrAdd<Fade>().Run(leaves: false, awake);
    }

    /// <inheritdoc cref="Out"/>
    public static void Switch(Node? node, bool on, bool awake = false)
    {
        if (on) In(node, awake);
        else Out(node, awake);
    }

    /// <summary>Also while it is on its way out.</summary>
    public static bool IsThere(Node node, bool awake = false) => awake ? node.Scale.X > 0.5f : node.ActiveSelf;

    static void Put(Node node, bool there, bool awake)
    {
        if (awake) node.Scale = new(there ? 1 : 0.001f);
        else node.ActiveSelf = there;
    }

    /// <summary>At once, for what comes in by a clip of its own: that begins anew.</summary>
    public static void Show(Node? node)
    {
        if (!node.Exists()) return;
        if (node.Get<Fade>() is { _leaves: true }) node.ActiveSelf = false;
        node.ActiveSelf = true;
    }

    protected override void Hidden()
    {
        // Or it would be back with the page that was closed meanwhile.
        if (_leaves) Put(Node, false, _awake);
        End();
    }

    void Run(bool leaves, bool awake)
    {
        if (_leaves && leaves) return;
        _awake = awake;
        _fading?.Kill();
        var group = Node.GetOrAdd<Group>();
        // What was leaving turns back where it is.
        if (!leaves && !_leaves) group.Alpha = Trace;
        (_leaves, group.Interactable) = (leaves, !leaves);
        // Half-way both are nearly whole: where one page takes the place of another, no ground shines through.
        var curve = leaves ? ActionCurve.EaseInQuad : ActionCurve.EaseOutQuad;
        _fading = Tween.Run(group.Alpha, leaves ? 0 : 1, Seconds, alpha => group.Alpha = alpha, curve,
            owner: this, end: () =>
        {
            if (leaves) Put(Node, false, awake);
            if (!leaves || awake) End();
        });
    }

    void End()
    {
        if (_fading == null) return;
        _fading.Kill();
        (_fading, _leaves) = (null, false);
        var group = Get<Group>()!;
        (group.Alpha, group.Interactable) = (1, true);
    }
}
