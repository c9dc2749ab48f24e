using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>Snakes and ladders in the lobby's strip.</summary>
public sealed class SnakeLadderButton : LobbyIndieGameButton
{
    public override IndieGameBase GetGameManagerInstance() => Temple;
    public override void OnButtonClick() => Temple.Enter();
}
