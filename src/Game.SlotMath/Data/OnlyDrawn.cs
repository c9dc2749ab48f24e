namespace Game.Slots.Data;

/// <summary>
/// The bets for which a machine has drawn a card, a row or a strip that the player has seen, but has added nothing to.
/// There it gives way to what he has won at a bet that is gone. So does what was played to its end and still shows.
/// </summary>
public sealed class OnlyDrawn : BetProgress
{
    readonly HashSet<string> _bets = [];
    bool _marked;

    internal OnlyDrawn(string key) : base(key)
    {
        if (Services.Store.GetStringDecrypt(key) is { Length: > 0 } text && TryRead<List<string>>(text, out var bets))
            _bets.UnionWith(bets);
    }

    /// <summary>For the player's bet. To be set when something is drawn, and taken back with the first gain.</summary>
    public bool Here
    {
        get => _bets.Contains(Bet);
        set
        {
            if (value) _bets.Add(Bet);
            else _bets.Remove(Bet);
        }
    }

    internal override object? Shown => null;

    internal override void Mark() => _marked = Here;
    internal override void Restore() => Here = _marked;
    internal override void Write(ISlotStore store) => store.SetStringEncrypt(Key, Json.Write(_bets.Order().ToList()));

    private protected override IEnumerable<string> Names => [];
    private protected override bool IsNew(string name) => true;
    internal override bool Frees(string name) => _bets.Contains(name);

    private protected override void Move(string from, string to)
    {
        _bets.Remove(from);
        _bets.Remove(to);
    }
}
