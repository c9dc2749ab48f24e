using Game.Features;

namespace Game.Lobby;

/// <summary>What is behind the lobby's cards: its hall, or the scenery of a running event.</summary>
public sealed class LobbyBGPanel : Component
{
    [Child("Hall")] Node hall = null!;

    Node? _theme;

    protected override void Started()
    {
        Listen(ThemeBGManager.CreateThemeBGMsg, InitBG);
        Listen(ThemeBGManager.ThemeBGEndMsg, InitBG);
        InitBG();
    }

    public void InitBG()
    {
        _theme?.Destroy();
        _theme = ThemeBGManager.Instance.GetThemeLobbyPanel();
        if (_theme != null) Node.Add(_theme).Stretch();
        hall.ActiveSelf = _theme == null;
    }
}
