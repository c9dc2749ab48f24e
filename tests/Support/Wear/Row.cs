namespace Support.Wear;

/// <summary>The dialogs that have followed each other between two things that the player did of his own will.</summary>
public sealed record Row(string Moment, int Day, int Level, IReadOnlyList<Interruption> Dialogs)
{
    const int Most = 3, MostInChain = 5;

    /// <summary>
    /// One thing in several steps, each of which the player's tap brings, and which no configuration can part.
    /// </summary>
    static readonly string[][] Chains =
    [
        ["BrixaLeagues"],
        ["Medal"],
        ["HatCarnival", "BrixaCard"],
        ["Mission", "DailyMission", "LuckyVaultGameGoldKey"],
        ["LevelClash"],
        ["CookingMasterRank", "CookingMasterChooseReward"],
    ];

    public bool IsChain => Chains.Any(chain =>
        Dialogs.All(dialog => chain.Any(start => dialog.Name.StartsWith(start, StringComparison.Ordinal))));

    /// <summary>Too many in a row, more than one that sells, or one in the middle of a feature.</summary>
    public bool Crowds => Dialogs.Any(static dialog => dialog.BreaksIn)
        || Dialogs.Count > (IsChain ? MostInChain : Most)
        || !IsChain && Dialogs.Count(static dialog => dialog.Sells) > 1;

    public override string ToString() => $"day {Day}, level {Level}, {Moment}: {string.Join(' ', Dialogs)}";
}
