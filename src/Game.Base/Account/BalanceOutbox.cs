using System.Collections;
using System.Text;

namespace Game.Account;

/// <summary>
/// Balance changes that the server hasn't confirmed. They are written down before they are sent and sent again, with
/// the same id, until an answer comes, also by the next run of the game; the server counts each id once.
/// </summary>
public sealed class BalanceOutbox
{
    const double FirstPause = 2, LongestPause = 60;

    readonly OrderedDictionary<string, Entry> _entries = [];
    readonly string _file = Device.Current.DataPath == "" ? "" : Path.Combine(Device.Current.DataPath, "balance");
    double _pause = FirstPause;

    BalanceOutbox()
    {
        Load();
        Stage.Current.Routines.Start(Resend());
    }

    public static BalanceOutbox Instance => Singleton<BalanceOutbox>.getInstance(needClear: false);

    public int Count => _entries.Count;

    /// <summary>Whether a change for this reason still waits for its answer.</summary>
    public bool Holds(AddCoinType reason) => _entries.Values.Any(entry =>
        entry.Uid == AccountManager.Instance.uid
            && DictionaryUtil.GetDictStringByKey(entry.Content, "reason") == reason.ToString());

    public bool Holds(BaseRequest request) => _entries.ContainsKey(request.Id);

    /// <summary>
    /// The game begins anew. Who waits for an answer hears that none came; the changes are still sent.
    /// </summary>
    public void Abandon()
    {
        foreach (var request in _entries.Values.Select(static entry => entry.Request).OfType<UpdataAsset>().ToList())
        {
            request.Orphaned = true;
            request.DoRequestCallBack(null, false);
            request.SetRequestCallBack(null);
        }
    }

    public void Add(UpdataAsset request)
    {
        _entries[request.Id] = new Entry(request.content) { Request = request };
        Write(Line(request.Id, request.content));
    }

    /// <summary>The server has answered.</summary>
    public void Done(string id)
    {
        if (!_entries.Remove(id)) return;
        _pause = FirstPause;
        if (_entries.Count == 0 && _file != "") FileUtil.DeleteFile(_file);
        else Write(id + "\n");
    }

    IEnumerator Resend()
    {
        for (;; )
        {
            yield return Wait.Seconds(_pause);
            var account = AccountManager.Instance;
            // While the notice of a failure shows, its button sends them.
            if (!account.signOk || account.isSigning || INotices.Current.ShowsNetworkError) continue;
            var sent = false;
            foreach (var entry in _entries.Values.ToArray())
            {
                if (entry.Uid != account.uid || entry.Request is { UnderWay: true }) continue;
                entry.Send();
                sent = true;
            }
            if (sent) _pause = Math.Min(LongestPause, _pause * 2);
        }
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
                continue;
            }
            try
            {
                if (Json.Parse(DESUtil.Decrypt(line[(cut + 1)..], QuillmoreSettings.StoreKey)) is Dict content)
                    _entries[line[..cut]] = new Entry(content);
            }
            catch (Exception e)
            {
                CloudReport.LogCodeException("Unsent balance change:" + e.Message);
            }
        }
        // Written anew, since the last line may have been cut off.
        FileUtil.Write(_file, Encoding.ASCII.GetBytes(
            string.Concat(_entries.Select(e => Line(e.Key, e.Value.Content)))));
    }

    static string Line(string id, Dict content) =>
        $"{id} {DESUtil.Encrypt(Json.Write(content), QuillmoreSettings.StoreKey)}\n";

    void Write(string line)
    {
        if (_file == "") return;
        try
        {
            FileUtil.CreateDirectoryWhenNotExist(_file);
            File.AppendAllText(_file, line, Encoding.ASCII);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            CloudReport.LogCodeException("Balance file:" + e.Message);
        }
    }

    sealed class Entry(Dict content)
    {
        public Dict Content => content;
        public string Uid { get; } = DictionaryUtil.GetDictStringByKey(content, AccountManager.UID);

        /// <summary>Null when an earlier run sent it.</summary>
        public UpdataAsset? Request { get; set; }

        public void Send()
        {
            if (Request != null)
            {
                Request.Orphaned |= Request.reason == nameof(AddCoinType.spin)
                    && PlayContext.Current.Machine == null;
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
            Request.Send();
        }
    }
}
