using System.Runtime.InteropServices;

namespace Game.Slots.Data;

/// <summary>
/// A record for each bet, stored as one JSON object whose members are named by the bets. A paid spin's draw may change
/// only the record of the player's bet.
/// </summary>
public sealed class KeptByBet<T> : BetProgress where T : new()
{
    readonly Dictionary<string, T> _all = [];
    readonly Func<T, T, T>? _join;
    T? _marked;

    // Most draws never look at most records.
    bool _touched;

    /// <param name="join">Makes one record of that of a bet that is gone and that of the next lower one.</param>
    internal KeptByBet(string key, Func<T, T, T>? join) : base(key)
    {
        _join = join;
        if (key == "" || Services.Store.GetStringDecrypt(key) is not { Length: > 0 } text) return;
        if (!TryRead<Dictionary<string, System.Text.Json.JsonElement>>(text, out var records)) return;
        foreach (var (bet, record) in records)
            if (TryRead<T>(record.GetRawText(), out var stored)) _all[bet] = stored;
    }

    /// <summary>By the bet in decimal text, or by a name of the machine's own.</summary>
    public Dictionary<string, T> All
    {
        get
        {
            _touched = true;
            Settle();
            return _all;
        }
    }

    /// <summary>
    /// The record of the player's bet; a new one when it has none. After a thrown-away draw it is another object.
    /// </summary>
    public ref T Value => ref this[Bet];

    public ref T this[string bet]
    {
        get
        {
            ref var record = ref CollectionsMarshal.GetValueRefOrAddDefault(All, bet, out var known);
            if (!known) record = new T();
            return ref record!;
        }
    }

    internal override object? Shown => Value;

    internal override void Mark()
    {
        _marked = Copier<T>.Copy(Value);
        _touched = false;
    }

    internal override void Restore()
    {
        if (_touched) Value = Copier<T>.Copy(_marked!);
        _touched = false;
    }

    internal override void Write(ISlotStore store) => store.SetStringEncrypt(Key, Json.Write(All));

    private protected override IEnumerable<string> Names => _all.Keys;

    private protected override bool IsNew(string name) =>
        !_all.TryGetValue(name, out var record) || HoldsNothing(record);

    private protected override void Move(string from, string to)
    {
        if (_all.Remove(from, out var record)) _all[to] = record;
        else _all.Remove(to);
    }

    private protected override bool CanJoin => _join != null;

    private protected override void Join(string from, string to)
    {
        if (_join != null && _all.TryGetValue(from, out var gone) && _all.TryGetValue(to, out var there))
            _all[from] = _join(gone, there);
        Move(from, to);
    }
}
