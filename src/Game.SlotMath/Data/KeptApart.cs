namespace Game.Slots.Data;

/// <summary>
/// Looks after records of single bets that lie under keys of their own: this key, and the bet in decimal text.
/// </summary>
public sealed class KeptApart<T>(string key) : BetProgress(key) where T : new()
{
    internal override object? Shown => null;

    /// <summary>To be called before the record of another bet is read.</summary>
    public void Follow() => Settle();

    internal override void Mark() { }
    internal override void Restore() { }
    internal override void Write(ISlotStore store) { }

    private protected override IEnumerable<string> Names =>
        Services.Bets.currentBet.Select(static step => step.bet).Concat(Services.UltraBet.Former()).Select(Text)
            .Where(name => !IsNew(name));

    private protected override bool IsNew(string name) => HoldsNothing(Of(name).Value);

    private protected override void Move(string from, string to)
    {
        var (old, next) = (Of(from), Of(to));
        (next.Value, old.Value) = (old.Value, new T());
        // Both are saved now, and written down with each spin. If only one were, the card would be doubled.
        foreach (var record in new[] { old, next }) (Services.Progress[record.Key] = record).Save();
    }

    private Kept<T> Of(string name) => Services.Progress.GetValueOrDefault(Key + name) as Kept<T> ?? new(Key + name);
}
