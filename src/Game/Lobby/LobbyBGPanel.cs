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
        _changing?.Finish();
        var last = _theme;
        _theme = ThemeBGManager.Instance.GetThemeLobbyPanel();
        if (_theme != null) Node.Add(_theme).Stretch();
        else hall.ActiveSelf = true;
        if ((_theme ?? last)?.GetOrAdd<Group>() is not { } group) return;
        var (from, to) = _theme != null ? (0f, 1f) : (1f, 0f);
        group.Alpha = from;
        _changing = Tween.Run(from, to, 0.3, alpha => group.Alpha = alpha, owner: this, end: () =>
        {
            last?.Destroy();
            hall.ActiveSelf = _theme == null;
        });
    }
}
