namespace Game.Lobby;

/// <summary>What is behind the lobby's cards: its hall, or the scenery of a running event.</summary>
public sealed class LobbyBGPanel : Component
{
    public const string CreateThemeBGMsg = "CreateThemeBGMsg", ThemeBGEndMsg = "ThemeBGEndMsg";

    [Child("Hall")] Node hall = null!;

    Node? _theme;

    /// <summary>Makes the scenery of the event that dresses the lobby now; nothing without one.</summary>
    public static Func<Node?> GetThemeLobbyPanel { get; set; } = static () => null;

    protected override void Started()
    {
        Listen(CreateThemeBGMsg, InitBG);
        Listen(ThemeBGEndMsg, InitBG);
        InitBG();
    }

    public void InitBG()
    {
        _theme?.Destroy();
        _theme = GetThemeLobbyPanel();
        if (_theme != null) Node.Add(_theme).Stretch();
        hall.ActiveSelf = _theme == null;
    }
}
