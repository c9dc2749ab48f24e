namespace Game.Account;

/// <summary>
/// What holds if the game ends now: coins that a machine owes, or that the player hasn't seen yet. A spin's own line
/// has it too, so neither can outlast the other.
/// </summary>
public sealed partial class BalanceOutbox
{
    const string Ending = "ending", Coins = "coins", Para = "para", Records = "records", Hidden = "hidden",
        Besides = "besides", Machine = "machine";

    // What holds if the game ends now, by player. The file may not know yet of what has changed for this one.
    readonly Dictionary<string, Dict> _endings = [];
    bool _isNew, _isAhead;

    Dict? Own
    {
        get => _endings.GetValueOrDefault(Uid);
        set => Set(Uid, value);
    }

    /// <summary>Coins that the next game would pay if this one ended now.</summary>
    public long Owed => DictionaryUtil.GetLongByKey(Own, Coins);

    /// <summary>The next lobby reports wins that were still to be played when the last game ended.</summary>
    public bool PlaysOut => DictionaryUtil.GetDictionaryValue(Own, Para) is { Count: > 0 };

    /// <summary>Coins that a machine has brought, and that the balance on the screen doesn't show yet.</summary>
    public long Unseen => DictionaryUtil.GetLongByKey(Own, Hidden);

    /// <inheritdoc cref="NoteUnpaid"/>
    public long Unpaid => DictionaryUtil.GetLongByKey(Own, Besides);

    static bool IsDue(Dict? ending) => DictionaryUtil.GetLongByKey(ending, Coins) > 0
        || DictionaryUtil.GetLongByKey(ending, Hidden) > 0 || DictionaryUtil.GetLongByKey(ending, Besides) > 0
        || DictionaryUtil.GetDictionaryValue(ending, Para) is { Count: > 0 };

    // Only once: later the store may know better.
    static void Store(Dict ending)
    {
        if (DictionaryUtil.GetDictionaryValue(ending, Records) is not { } records) return;
        foreach (var (key, value) in records)
        {
            if (value is string text) SharedPrefs.SetStringEncrypt(key, text);
            else SharedPrefs.SetLong(key, Utilities.CastValueLong(value));
        }
        SharedPrefs.Save();
        ending.Remove(Records);
    }

    /// <summary>
    /// If the game ends now, that is what follows. The next change writes it down with itself.
    /// </summary>
    /// <param name="coins">That a machine owes.</param>
    /// <param name="hidden">
    /// That the coming change or one before it brings, and the screen shows later: see <see cref="Shown"/>.
    /// </param>
    /// <param name="para">What the server is told when they are paid; without coins too, unless it is empty.</param>
    /// <param name="records">
    /// Texts and whole numbers for the store, which isn't saved before the machine is left.
    /// </param>
    /// <param name="ahead">The records are those of a later moment than the store's.</param>
    public void Foresee(long coins, long hidden, Dict para, IEnumerable<KeyValuePair<string, object>> records,
        bool ahead)
    {
        _isAhead = ahead;
        var unpaid = ComingCoins.Current.UntoldCoins;
        var known = new Dict(records.Select(static record => KeyValuePair.Create(record.Key, (object?)record.Value)));
        Own = coins < 1 && hidden < 1 && unpaid < 1 && para.Count == 0 && known.Count == 0 ? null
            : new Dict
            {
                [Coins] = coins, [Hidden] = hidden, [Besides] = unpaid, [Machine] = PlayContext.Current.Machine,
                [Para] = para, [Records] = known, [Envelope.RequestId] = Guid.NewGuid().ToString("N"),
            };
        _isNew = true;
    }

    /// <summary>The balance on the screen has all that the machine has brought.</summary>
    public void Shown()
    {
        if (Unseen == 0) return;
        Own![Hidden] = 0L;
        // A change that is about to come brings it along.
        if (!_isNew) WriteDown();
    }

    /// <summary>
    /// So much is booked for a new level, a quest or an event's chest, and the screen is still to show it.
    /// </summary>
    public void NoteUnpaid(long coins)
    {
        if (coins == Unpaid) return;
        Own ??= [];
        Own[Besides] = coins;
        if (!IsDue(Own) && !Own.ContainsKey(Records)) Own = null;
        if (!_isNew) WriteDown();
    }

    /// <summary>There is no change to write it down with.</summary>
    public void WriteDown()
    {
        // Who looks through all bets brings a line with each tap.
        if (_entries.Count == 0 && Length > Long) Rewrite();
        else Write(EndingLine(Uid, Own));
        _isNew = false;
    }

    /// <summary>
    /// The machine is left and the store saved. What was owed then still is, but its records are stored now: another
    /// player may go on with them before it is paid.
    /// </summary>
    public void Leave()
    {
        if (Own == null && !_isNew) return;
        if (_isAhead && Own != null) Store(Own);
        Own?.Remove(Records);
        if (!IsDue(Own)) Own = null;
        _isNew = false;
        Rewrite();
    }

    /// <summary>
    /// The coins that the player is owed, and those that he has without having seen them come, with what
    /// <see cref="Foresee"/> was told; null when there is none of it. What is owed, or said in "Para", is to be
    /// reported at once: that change's own line says that it isn't due any more. No machine is named when no spin has
    /// brought it.
    /// </summary>
    public (long Coins, long Unseen, string Machine, Dict Para)? Take()
    {
        if (!IsDue(Own)) return null;
        Store(Own!);
        var (coins, unseen, para) = (Owed, Unseen + Unpaid, DictionaryUtil.GetDictionaryValue(Own, Para) ?? []);
        var machine = coins + Unseen == 0 ? "" : DictionaryUtil.GetDictStringByKey(Own, Machine,
            DictionaryUtil.GetDictStringByKey(para, "themeName"));
        // Files that were put back pay it again: by its old id the server knows it.
        var id = DictionaryUtil.GetDictStringByKey(Own, Envelope.RequestId);
        (Own, _isNew) = (null, true);
        if (coins == 0 && para.Count == 0) WriteDown();
        else if (id != "") para[Envelope.RequestId] = id;
        return (coins, unseen, machine, para);
    }

    void Set(string uid, Dict? ending)
    {
        if (ending == null) _endings.Remove(uid);
        else _endings[uid] = ending;
    }

    // Of an ending without a change.
    static string EndingLine(string uid, Dict? ending) =>
        Line(Ending, new Dict { [AccountManager.UID] = uid, [Ending] = ending });
}
