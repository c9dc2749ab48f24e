using Engine.Animation;
using Engine.Graphics;
using Game.Features;

namespace Game.Lobby;

/// <summary>What is behind the lobby's cards: its hall, or the scenery of a running event.</summary>
public sealed class LobbyBGPanel : Component
{
    [Child("Hall")] Node hall = null!;

    Node? _theme;
    Motion? _changing;

    protected override void Started()
    {
        Listen(ThemeBGManager.CreateThemeBGMsg, InitBG);
        Listen(ThemeBGManager.ThemeBGEndMsg, InitBG);
        InitBG();
        _changing?.Finish();
    }

    /// <summary>The next scenery fades in over the last; the hall lies below them all.</summary>
    public void InitBG()
    {
        var next = ThemeBGManager.Instance.GetThemeLobbyPanel();
        if (next == null && _theme == null) return;
        _changing?.Kill();
        var group = (next ?? _theme!).GetOrAdd<Group>();
        if (next != null)
        {
            Node.Add(next).Stretch();
            group.Alpha = 0;
        }
        else hall.ActiveSelf = true;
        _theme = next;
        _changing = Tween.Run(group.Alpha, next != null ? 1 : 0, 0.3, alpha => group.Alpha = alpha, owner: this,
            end: () =>
        {
            foreach (var old in Node.Children.Where(node => node != hall && node != _theme).ToList()) old.Destroy();
            hall.ActiveSelf = _theme == null;
        });
    }
}
