namespace Game.Slots.Data;

/// <summary>What a spin has won beside its own coins, as if it were played to its end at once.</summary>
/// <param name="Credits">What comes in before the next spin, each by a request of its own.</param>
/// <param name="Later">The free runs that follow, and what is credited between them.</param>
/// <param name="Records">The machine's stored progress as it is then: texts and numbers.</param>
public sealed record Remainder(IReadOnlyList<Remainder.Win> Credits, IReadOnlyList<Remainder.Win> Later,
    IReadOnlyDictionary<string, object> Records)
{
    /// <param name="Tier">See <see cref="MachineSpinState.Tier"/>; at the end of free spins, that of them all.</param>
    /// <param name="Scores">The league counts it: not within a run.</param>
    /// <param name="Report">What the server would be told of it.</param>
    public sealed record Win(long Coins, int Tier, bool Scores, Dict Report);

    /// <summary>The open machine owes nothing; its progress is as it stands.</summary>
    public static Remainder Nothing
    {
        get
        {
            var store = new SlotStore();
            foreach (var progress in SlotServices.Current.Progress.Values.ToList()) progress.Write(store);
            return new([], [], store.Values);
        }
    }
}
