namespace Server.Live;

/// <summary>
/// What is left of the rounds that ended last, each with its "Start". A clock that was ahead has ended them too early,
/// perhaps several, and then they run again.
/// </summary>
internal static class PastRounds
{
    private const int Most = 3;

    private static List<object?> All(Dict state, string key) => state.GetValueOrDefault(key) switch
    {
        List<object?> rounds => rounds,
        Dict last => [last],
        _ => [],
    };

    private static long StartOf(object? round) => DictionaryUtil.GetLongByKey(round as Dict, nameof(Round.Start));

    internal static void Add(Dict state, string key, Dict round) =>
        state[key] = All(state, key).Append(round).TakeLast(Most).ToList();

    internal static Dict? Find(Dict state, string key, long start) =>
        All(state, key).FindLast(round => StartOf(round) == start) as Dict;

    internal static Dict? Latest(Dict state, string key, long now) =>
        All(state, key).FindAll(round => StartOf(round) <= now).MaxBy(StartOf) as Dict;

    /// <summary>A round goes on. Later ones have gone into it, and begin like any when their own time comes.</summary>
    internal static void GoOn(Dict state, string key, long start) =>
        state[key] = All(state, key).FindAll(round => StartOf(round) < start);

    /// <summary>The same, but later ones stay until <see cref="TakeLater"/>.</summary>
    internal static void GoOnAlone(Dict state, string key, long start) =>
        state[key] = All(state, key).FindAll(round => StartOf(round) != start);

    internal static List<object?> TakeLater(Dict state, string key, long now)
    {
        var later = All(state, key).FindAll(round => StartOf(round) > now);
        if (later.Count > 0) state[key] = All(state, key).Except(later).ToList();
        return later;
    }
}
