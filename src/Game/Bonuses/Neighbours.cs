namespace Game.Bonuses;

/// <summary>What the bonuses ask of other features. Each answers "none" until its feature sets it.</summary>
public static class Neighbours
{
    public static Func<bool> LeaguesUnlocked { get; set; } = static () => false;

    /// <summary>1 plus the reward bonus of the player's division; the hourly multiplier isn't in it.</summary>
    public static Func<float> LeagueFactor { get; set; } = static () => 1;

    public static Func<bool> LuckyVaultRuns { get; set; } = static () => false;

    /// <summary>Shows the hats that a purchase or a game has brought, and calls back.</summary>
    public static Action<Action> ShowNewHats { get; set; } = static done => done();

    /// <summary>The same in its turn, for a player who has just seen much else.</summary>
    public static Action AnnounceNewHats { get; set; } = static () => { };
}
