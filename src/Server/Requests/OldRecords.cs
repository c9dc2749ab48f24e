namespace Server.Requests;

/// <summary>Earlier versions noted what they needed to undo a wrong clock. Their saved games go on without it.</summary>
internal static class OldRecords
{
    private static readonly string[] Names =
    [
        "clockWentBack", "clockWasAhead", "clockPutRight", "clockPutBack", "rightDay", "dayAhead", "dayWentBack",
        "dayBefore", "dayHadEarly", "swept", "begun", "placesPaid", "lottoSeasons", "albumPaid",
    ];

    public static void Drop(Dict state)
    {
        // All of them have this.
        if (!state.Remove("visits")) return;
        foreach (var name in state.Keys.ToList())
            if (Names.Contains(name) || name.EndsWith("Over", StringComparison.Ordinal)
                || name.EndsWith("Days", StringComparison.Ordinal)) state.Remove(name);
        foreach (var name in new[] { "WelcomeHome", "LevelClash" }) (state.GetValueOrDefault(name) as Dict)?.Remove("over");
        // Each present had a list of times, the last one at its end.
        if (state.GetValueOrDefault("presents") is not Dict presents) return;
        foreach (var (name, value) in presents.ToList())
            if (value is List<object?> { Count: > 0 } times) presents[name] = times[^1];
    }
}
