namespace Game.Slots.Data;

/// <summary>One record for all bets, stored as the JSON of its public fields.</summary>
public sealed class Kept<T> : BetProgress where T : new()
{
    static readonly bool IsByBet = typeof(T).IsAssignableTo(typeof(IByBet));

    readonly bool _plain;
    T? _marked;

    /// <param name="plain">A whole number under a key that isn't enciphered.</param>
    internal Kept(string key, bool plain = false) : base(key)
    {
        _plain = plain;
        var text = key == "" ? "" : plain ? Json.Write(Services.Store.GetLong(key))
            : Services.Store.GetStringDecrypt(key);
        Value = text != "" && TryRead<T>(text, out var stored) ? stored : new T();
    }

    /// <summary>Ask anew each time: after a thrown-away draw it is another object.</summary>
    public T Value
    {
        get
        {
            if (IsByBet) Settle();
            return field;
        }
        set;
    }

    IByBet? ByBet => IsByBet ? (IByBet)Value! : null;

    internal override object? Shown => Value;
    internal override void Mark() => _marked = Copier<T>.Copy(Value);
    internal override void Restore() => Value = Copier<T>.Copy(_marked!);

    private protected override IEnumerable<string> Names => ByBet?.Bets ?? [];
    private protected override bool IsNew(string name) => !Names.Contains(name);
    private protected override void Move(string from, string to) => ByBet?.Move(from, to);

    internal override void Write(ISlotStore store)
    {
        if (_plain) store.SetLong(Key, Utilities.CastValueLong(Value));
        else store.SetStringEncrypt(Key, Json.Write(Value));
    }
}
