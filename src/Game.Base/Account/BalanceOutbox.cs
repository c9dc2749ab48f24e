using System.Collections;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Game.Account;

/// <summary>
/// Balance changes that the server hasn't confirmed. They are written down before they are sent and sent again, with
/// the same id, until an answer comes, also by the next run of the game; the server counts each id once. The same file
/// has the questions whose answers never came.
/// </summary>
public sealed partial class BalanceOutbox
{
    const double FirstPause = 2, LongestPause = 60, LongestGreeting = 5;

    /// <summary>Bytes from which the file is written anew as soon as nothing waits in it.</summary>
    const long Long = 1 << 20;

    /// <summary>In a sign-up: the ids of the requests whose answers never came.</summary>
    public const string Asked = "asked";

    /// <summary>In a sign-up: a card that was picked after a purchase is still to be told.</summary>
    public const string Picked = "picked";

    readonly OrderedDictionary<string, Entry> _entries = [];
    readonly string _file = Device.Current.DataPath == "" ? "" : Path.Combine(Device.Current.DataPath, "balance");
    double _pause = FirstPause;

    // By request, the player for whom it may win something. Nobody sends it again after a restart, but the server may
    // have booked it.
    readonly Dictionary<string, string> _asked = [];

    // By request, gems that the game has taken for it, and the server works out for itself.
    readonly Dictionary<string, long> _spent = [];

    BalanceOutbox()
    {
        Load();
        Stage.Current.Routines.Start(Resend());
    }

    public static BalanceOutbox Instance => Singleton<BalanceOutbox>.getInstance(needClear: false);

    static string Uid => AccountManager.Instance.uid;

    public int Count => _entries.Count;

    /// <summary>
    /// Whether a change of this player waits for its answer; those of others wait until they sign in.
    /// </summary>
    public bool Waits => _entries.Values.Any(static entry => entry.Uid == Uid);

    /// <summary>Whether a change for this reason still waits for its answer.</summary>
    public bool Holds(AddCoinType reason) => Holds(reason.ToString());

    /// <inheritdoc cref="Holds(AddCoinType)"/>
    public bool Holds(string reason) => _entries.Values.Any(entry =>
        entry.Uid == Uid && DictionaryUtil.GetDictStringByKey(entry.Content, "reason") == reason);

    public bool Holds(BaseRequest request) => _entries.ContainsKey(request.Id);

    /// <summary>What a purchase lets the player pick counts only when the server has booked that.</summary>
    internal bool MustFollow(Dict content) =>
        DictionaryUtil.GetDictStringByKey(content, "reason") == nameof(AddCoinType.PickBonusGame)
        && _entries.Values.Any(static entry => entry.Uid == Uid && entry.Content.ContainsKey("orderid"));

    /// <summary>Whether an answer is still to come whose coins somebody then hands over.</summary>
    public bool Awaits(string id) => _entries.TryGetValue(id, out var entry)
        ? entry.Request is { Orphaned: false } : _asked.ContainsKey(id);

    /// <summary>Whether what this event of the server brings was collected, and still waits for its answer.</summary>
    public bool HoldsEvent(string eventID) => Holds("EventID", eventID);

    /// <summary>Whether the purchase of this order still waits for its answer.</summary>
    public bool HoldsOrder(string id) => Holds("orderid", id);

    bool Holds(string key, string id) => _entries.Values.Any(entry =>
        entry.Uid == Uid && DictionaryUtil.GetDictStringByKey(entry.Content, key) == id);

    /// <summary>
    /// What the balance has already, and a record that the server sends before it confirms them hasn't.
    /// </summary>
    public (long Coins, long Gems) Ahead()
    {
        var (coins, gems) = (0L, 0L);
        foreach (var entry in _entries.Values)
        {
            if (entry.Uid != Uid) continue;
            coins += entry.Ahead.Coins;
            gems += entry.Ahead.Gems;
        }
        return (coins, gems - _spent.Values.Sum());
    }

    /// <summary>The share of one change, which the server's record has from now on.</summary>
    public (long Coins, long Gems) TakeAhead(string id)
    {
        var spent = TakeSpent(id);
        if (!_entries.TryGetValue(id, out var entry)) return (0, -spent);
        var share = entry.Ahead;
        entry.Ahead = default;
        return (share.Coins, share.Gems - spent);
    }

    /// <summary>
    /// The balance is without these gems from now on; the server's record will be when it counts this request.
    /// </summary>
    public void Spend(string id, long gems) => _spent[id] = gems;

    /// <summary>What of them no record of the server's has taken yet.</summary>
    public long TakeSpent(string id) => _spent.Remove(id, out var spent) ? spent : 0;

    /// <summary>Another player signs in: his record has nothing to do with them.</summary>
    public void ForgetSpent() => _spent.Clear();

    public void Add(UpdataAsset request)
    {
        _entries[request.Id] = new Entry(request.content) { Request = request, Ahead = Change(request) };
        Write(Line(request.Id, _isNew ? new Dict(request.content) { [Ending] = Own } : request.content));
        _isNew = false;
    }

    /// <summary>The server decides now what this request wins.</summary>
    public void Ask(BaseRequest request)
    {
        _asked[request.Id] = Uid;
        Write(Line(request.Id, AskedBy(Uid)));
    }

    /// <summary>Its answer has been taken.</summary>
    public void Answered(BaseRequest request)
    {
        // Also when the answer held no record.
        TakeSpent(request.Id);
        if (!_asked.ContainsKey(request.Id)) return;
        if (QMCross.IsEnterLobby) NoteUnpaid(ComingCoins.Current.UntoldCoins);
        Done(request.Id);
    }

    /// <summary>The requests whose answers never came, of all players: the sign-up decides who plays.</summary>
    public List<object?> Unheard => [.. _asked.Keys];

    /// <summary>The sign-up says how many coins this player's have won, and what it has paid besides.</summary>
    public void Hear(long coins)
    {
        var own = _asked.Where(static asked => asked.Value == Uid).ToList();
        if (own.Count == 0 && coins == 0) return;
        own.ForEach(asked => _asked.Remove(asked.Key));
        if (coins > 0) (Own ??= [])[Besides] = Unpaid + coins;
        Rewrite();
    }

    static (long Coins, long Gems) Change(UpdataAsset request)
    {
        var pays = request.reason == nameof(AddCoinType.spin) && !request.GetBoolValue("freeRun", false);
        return (request.number - (pays ? DictionaryUtil.GetLongByKey(request.content, "bet") : 0), request.gems);
    }

    /// <summary>The server has answered.</summary>
    public void Done(string id)
    {
        if (!_entries.Remove(id) && !_asked.Remove(id)) return;
        _pause = FirstPause;
        if (_entries.Count == 0 && (_endings.Count + _asked.Count == 0 || Length > Long)) Rewrite();
        else Write(id + "\n");
    }

    /// <summary>
    /// Before a player is greeted: he finds his balance as he left it, and isn't offered again what he took just before
    /// the last game ended.
    /// </summary>
    public IEnumerator CatchUp()
    {
        SendWaiting();
        var latest = Stage.Current.Clock.Real + LongestGreeting;
        yield return Wait.Until(() => !Waits || Stage.Current.Clock.Real > latest);
    }

    IEnumerator Resend()
    {
        for (;; )
        {
            yield return Wait.Seconds(_pause);
            if (SendWaiting()) _pause = Math.Min(LongestPause, _pause * 2);
        }
    }

    bool SendWaiting()
    {
        var account = AccountManager.Instance;
        // While the notice of a failure shows, its button sends them.
        if (!account.signOk || account.isSigning || INotices.Current.ShowsNetworkError) return false;
        var waiting = _entries.Values
            .Where(entry => entry.Uid == account.uid && entry.Request is not { UnderWay: true }
                && !MustFollow(entry.Content)).ToList();
        waiting.ForEach(static entry => entry.Send());
        return waiting.Count > 0;
    }

    void Load()
    {
        if (_file == "" || FileUtil.ReadAllText(_file) is not { } text) return;
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var cut = line.IndexOf(' ');
            if (cut < 0)
            {
                _entries.Remove(line);
                _asked.Remove(line);
                continue;
            }
            try
            {
                if (Json.Parse(DESUtil.Decrypt(line[(cut + 1)..], QuillmoreSettings.StoreKey)) is not Dict content)
                    continue;
                if (content.Remove(Ending, out var ending))
                    Set(DictionaryUtil.GetDictStringByKey(content, AccountManager.UID), ending as Dict);
                if (content.TryGetValue(Asked, out var uid)) _asked[line[..cut]] = (string)uid!;
                else if (line[..cut] != Ending) _entries[line[..cut]] = new Entry(content);
            }
            catch (Exception e)
            {
                CloudReport.LogCodeException("Unsent balance change:" + e.Message);
            }
        }
        foreach (var (uid, ending) in _endings)
        {
            Store(ending);
            if (!IsDue(ending)) _endings.Remove(uid);
        }
        // Written anew, since the last line may have been cut off.
        Rewrite();
    }

    long Length => _file != "" && new FileInfo(_file) is { Exists: true } file ? file.Length : 0;

    void Rewrite()
    {
        if (_file == "") return;
        var lines = _entries.Select(static entry => Line(entry.Key, entry.Value.Content))
            .Concat(_asked.Select(static asked => Line(asked.Key, AskedBy(asked.Value))))
            .Concat(_endings.Select(static ending => EndingLine(ending.Key, ending.Value)));
        if (string.Concat(lines) is not "" and var text) FileUtil.Write(_file, Encoding.ASCII.GetBytes(text));
        else FileUtil.DeleteFile(_file);
    }

    static Dict AskedBy(string uid) => new() { [Asked] = uid };

    static string Line(string id, Dict content) =>
        $"{id} {DESUtil.Encrypt(Json.Write(content), QuillmoreSettings.StoreKey)}\n";

    void Write(string line)
    {
        if (_file == "") return;
        try
        {
            FileUtil.CreateDirectoryWhenNotExist(_file);
            var file = File.OpenHandle(_file, FileMode.OpenOrCreate, FileAccess.Write,
                FileShare.ReadWrite | FileShare.Delete);
            RandomAccess.Write(file, Encoding.ASCII.GetBytes(line), RandomAccess.GetLength(file));
            // A kill can't take it any more, only a power cut: no frame waits for the disk.
            _ = Task.Run(() => Flush(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            CloudReport.LogCodeException("Balance file:" + e.Message);
        }
    }

    static void Flush(SafeFileHandle file)
    {
        using (file)
        {
            try
            {
                RandomAccess.FlushToDisk(file);
            }
            catch (IOException)
            {
                // Then it comes to the disk when the system sees fit.
            }
        }
    }

    sealed class Entry(Dict content)
    {
        public Dict Content => content;
        public string Uid { get; } = DictionaryUtil.GetDictStringByKey(content, AccountManager.UID);

        /// <summary>Null when an earlier run sent it.</summary>
        public UpdataAsset? Request { get; set; }

        /// <summary>Nothing when an earlier run sent it: this one's balance begins with what the server says.</summary>
        public (long Coins, long Gems) Ahead { get; set; }

        public void Send()
        {
            if (Request != null)
            {
                Request.Orphaned |= Request.reason == nameof(AddCoinType.spin)
                    && PlayContext.Current.Machine == null;
                LeadOn(Request);
                Request.OOPSReTryRequest(null);
                return;
            }
            Request = new SlotUpdataAsset
            {
                url = QMConfig.getAccountURL() + "hr", reason = DictionaryUtil.GetDictStringByKey(content, "reason"),
                number = DictionaryUtil.GetLongByKey(content, "number"),
                gems = DictionaryUtil.GetLongByKey(content, "gems"),
                Orphaned = true,
            };
            foreach (var (key, value) in content) Request.content[key] = value;
            LeadOn(Request);
            Request.Send();
        }

        /// <summary>What the player has picked after a purchase waits here too, and follows it.</summary>
        static void LeadOn(UpdataAsset request)
        {
            if (Instance.Holds(AddCoinType.PickBonusGame)) request.content.Remove(UpdataAsset.IsLate);
        }
    }
}
