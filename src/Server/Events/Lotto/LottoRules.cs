namespace Server.Events.Lotto;

public sealed class LottoRules : EventRules
{
    /// <summary>Stars at the start of each round, and for each level that the player rises.</summary>
    public int FirstStars, LevelStars;

    /// <summary>For so long a cell that was won stays out of the pool.</summary>
    public double OutHours;
}
