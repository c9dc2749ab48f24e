using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>Counts the super dice, and leads to where they are sold.</summary>
public sealed class SnakeLadderGameSuperDiceBoosterBuffPanel : Component
{
    protected override void Created()
    {
        Listen(SnakesMsg.SuperDice, RefreshUI);
        Node.OnTap("", Temple.OpenIndieGameBuffDialog);
        RefreshUI();
    }

    public void RefreshUI() => Node.Write("Badge/Text", Temple.mSuperDiceCount);
}
