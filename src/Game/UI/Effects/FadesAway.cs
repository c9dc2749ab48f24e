using Engine.Animation;
using Engine.Graphics;

namespace Game.UI.Effects;

/// <summary>
/// Lets its node fade out before it is hidden. Until then it counts as shown; whoever shows it again finds it whole.
/// </summary>
public sealed class FadesAway : Component
{
    const float Seconds = 0.15f;

    Motion? _fading;

    public static void Hide(Node? node)
    {
        if (!node.Exists()) return;
        // What has just been shown, or shows nothing, needn't fade.
        if (!node.Active || Group.AlphaOf(node) < 0.05f) node.ActiveSelf = false;
        else node.GetOrAdd<FadesAway>().Fade();
    }

    public static void Show(Node? node)
    {
        if (!node.Exists()) return;
        if (node.Get<FadesAway>() is { _fading: not null }) node.ActiveSelf = false;
        node.ActiveSelf = true;
    }

    protected override void Hidden()
    {
        if (_fading == null) return;
        _fading.Kill();
        _fading = null;
        Get<Group>()!.Alpha = 1;
    }

    void Fade()
    {
        if (_fading != null) return;
        var group = Node.GetOrAdd<Group>();
        _fading = Tween.Run(1f, 0f, Seconds, alpha => group.Alpha = alpha, ActionCurve.Linear, owner: this,
            end: () => Node.ActiveSelf = false);
    }
}
