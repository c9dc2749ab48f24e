namespace Game.Slots.Data;

/// <summary>What a spin has won beside its own coins, as if it were played to its end at once.</summary>
/// <param name="Credits">What comes in before the next spin, each by a request of its own.</param>
/// <param name="Credited">The jackpots in these credits.</param>
/// <param name="Later">What the free runs win that follow.</param>
/// <param name="Most">The best of these runs, or of their bonus games.</param>
/// <param name="Wins">The wins that they are: free spins are one together.</param>
/// <param name="Jackpots">Those that they win.</param>
/// <param name="Records">The machine's stored progress as it is then: texts and numbers.</param>
public sealed record Remainder(IReadOnlyList<long> Credits, List<int> Credited, long Later, long Most,
    IReadOnlyList<double> Wins, List<int> Jackpots, IReadOnlyDictionary<string, object> Records)
{
    /// <summary>The open machine owes nothing; its progress is as it stands.</summary>
    public static Remainder Nothing
    {
        get
        {
            var store = new SlotStore();
            foreach (var progress in SlotServices.Current.Progress.Values.ToList()) progress.Write(store);
            return new([], [], 0, 0, [], [], store.Values);
        }
    }
}
