using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>Counts a limit box's time down, and takes the box away at its end.</summary>
public sealed class SnakeLadderGameLimitBoxUI : Component
{
    protected override void Created() =>
        CountdownText.Start(Node, "LimitPanel/Text", Temple.mLimitBoxEndDateTime, Node.Destroy);
}
