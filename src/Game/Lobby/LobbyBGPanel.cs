using Engine.Animation;
using Engine.Graphics;
using Game.Features;

namespace Game.Lobby;

/// <summary>What is behind the lobby's cards: its hall, or the scenery of a running event.</summary>
public sealed class LobbyBGPanel : Component
{
    [Child("Hall")] Node hall = null!;

    string? _bundle;
    Motion? _changing;

    protected override void Started()
    {
        Listen(ThemeBGManager.CreateThemeBGMsg, InitBG);
        Listen(ThemeBGManager.ThemeBGEndMsg, InitBG);
        InitBG();
        _changing?.Finish();
    }

    /// <summary>What comes next, a scenery or the hall, fades in over the last.</summary>
    public void InitBG()
    {
        // Also when the same one shows already: that renews its end.
        var theme = ThemeBGManager.Instance.GetThemeLobbyPanel();
        var bundle = theme == null ? null : ThemeBGManager.Instance.GetThemeBGNode()?.GetBundleName();
        if (bundle == _bundle)
        {
            theme?.Destroy();
            return;
        }
        _bundle = bundle;
        _changing?.Kill();
        if (theme != null) Node.Add(theme).Stretch();
        var next = theme ?? hall;
        var group = next.GetOrAdd<Group>();
        // A hall that hasn't gone yet stays where it is, and what was coming over it leaves again.
        if (!next.ActiveSelf || theme != null)
            (next.SiblingIndex, next.ActiveSelf, group.Alpha) = (int.MaxValue, true, 0);
        var over = Node.Children.Skip(next.SiblingIndex + 1).Select(static node => node.Get<Group>()!)
            .Select(static last => (Group: last, last.Alpha)).ToList();
        var from = group.Alpha;
        _changing = Tween.Run(0f, 1f, 0.3, part =>
        {
            group.Alpha = from + (1 - from) * part;
            foreach (var (last, alpha) in over) last.Alpha = alpha * (1 - part);
        }, owner: this, end: () =>
        {
            foreach (var last in Node.Children.Where(node => node != next).ToList())
                if (last == hall) hall.ActiveSelf = false;
                else last.Destroy();
        });
    }
}
