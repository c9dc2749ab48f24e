namespace Events.Medals.Bonus;

/// <summary>What a box holds, or the sum of a game's boxes.</summary>
public sealed class MedalBonusGameAwardPanel : IndieGameAwardPanel
{
    public MedalBonusGameAwardPanel() => names = false;
}
