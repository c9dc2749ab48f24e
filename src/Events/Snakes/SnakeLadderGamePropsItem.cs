using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The dice in the player's profile.</summary>
public sealed class SnakeLadderGamePropsItem : PropItemBase
{
    public override IndieGameBase GetGameManagerInstance() => Temple;
    public override void OpenActivityDialog() => Temple.Enter();
}
