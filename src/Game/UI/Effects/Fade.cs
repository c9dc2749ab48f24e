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

    Motion? _fading;
    bool _leaves;

    public static void Out(Node? node)
    {
        if (!node.Exists()) return;
        // What has just been shown, or shows nothing, needn't fade.
        if (!node.Active || Group.AlphaOf(node) < 0.05f) node.ActiveSelf = false;
        else node.GetOrAdd<Fade>().Run(leaves: true);
    }

    public static void In(Node? node)
    {
        if (!node.Exists() || node.ActiveSelf && node.Get<Fade>() is not { _leaves: true }) return;
        node.ActiveSelf = true;
        if (node.Active) node.GetOrAdd<Fade>().Run(leaves: false);
    }

    public static void Switch(Node? node, bool on)
    {
        if (on) In(node);
        else Out(node);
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
        if (_leaves) Node.ActiveSelf = false;
        End();
    }

    void Run(bool leaves)
    {
        if (_leaves && leaves) return;
        _fading?.Kill();
        var group = Node.GetOrAdd<Group>();
        // What was leaving turns back where it is.
        if (!leaves && !_leaves) group.Alpha = 0;
        (_leaves, group.Interactable) = (leaves, !leaves);
        // Half-way both are nearly whole: where one page takes the place of another, no ground shines through.
        var curve = leaves ? ActionCurve.EaseInQuad : ActionCurve.EaseOutQuad;
        _fading = Tween.Run(group.Alpha, leaves ? 0 : 1, Seconds, alpha => group.Alpha = alpha, curve,
            owner: this, end: () =>
        {
            if (leaves) Node.ActiveSelf = false;
            else End();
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
