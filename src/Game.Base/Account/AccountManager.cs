namespace Game.Account;

/// <summary>Who plays on this device. He signs up on the start-up screen.</summary>
public sealed class AccountManager
{
    public const string DEVICE_ID = "deviceId", ACCOUNT_TYPE = "accountType", UID = "uid", PLATFORM_ID = "platformId",
        ACCOUNT_INFO = "accountInfo", PLAYER = "player";

    /// <summary>In a reply: coins in its record that a dialog of the game's pays out later.</summary>
    public const string PrizeCoins = "prizeCoins";

    /// <summary>In a reply: all coins in its record that the game hasn't counted yet.</summary>
    public const string WonCoins = "wonCoins";

    /// <summary>
    /// In a reply: the latest requests that its record counts already, by id. Each with the coins that its own answer
    /// brings.
    /// </summary>
    public const string Counted = "counted";

    readonly Dictionary<int, string> mLevelDict = [];

    /// <summary>Coins that the record has and that an answer still to come brings, by its request.</summary>
    readonly Dictionary<string, long> _heldAhead = [];

    /// <summary>The record with which this game began.</summary>
    long _begunAt;

    string _uid;
    Action? onSignupOK, onSignupFail, onBindupFail;
    Action<bool>? onBindupOK;

    AccountManager()
    {
        _uid = SharedPrefs.GetStringDecrypt(UID);
        deviceId = Device.Current.Id;
        oldDeviceId = SharedPrefs.GetStringDecrypt(DEVICE_ID);
        if (oldDeviceId == "") SharedPrefs.SetStringEncrypt(DEVICE_ID, oldDeviceId = deviceId);
        accountInfo = SharedPrefs.LoadDecrypt<AccountInfo>(ACCOUNT_INFO);
    }

    public static AccountManager Instance => Singleton<AccountManager>.getInstance(needClear: false);
    public static AccountManager getInstance() => Instance;

    /// <summary>The device that was stored when this run began.</summary>
    public string oldDeviceId { get; private set; }
    public string deviceId { get; }
    public AccountInfo accountInfo { get; private set; }
    public Player player { get; private set; } = new();

    /// <summary>A sign-up or bind is under way; others are ignored meanwhile.</summary>
    public bool isSigning { get; private set; }

    /// <summary>A sign-up has succeeded in this run.</summary>
    public bool signOk { get; private set; }

    /// <summary>The server's id of the player; empty before the first sign-up ever.</summary>
    public string uid
    {
        get => _uid;
        private set => SharedPrefs.SetStringEncrypt(UID, _uid = value);
    }

    public void Signup<T>(Action? onSignupOK, Action? onSignupFail, AccountInfo? accountInfo = null) where T
        : SignupRequest, new()
    {
        if (isSigning) return;
        (this.onSignupOK, this.onSignupFail) = (onSignupOK, onSignupFail);
        SendSignup<T>(accountInfo ?? this.accountInfo);
    }

    /// <summary>Binds a login elsewhere to the account, or changes to the account that it belongs to.</summary>
    public void BindSignup<T>(Action<bool>? onBindupOK, Action? onBindupFail, string platformId, Dict platformInfo,
        AccountType accountType) where T : SignupRequest, new()
    {
        if (isSigning) return;
        (this.onBindupOK, this.onBindupFail) = (onBindupOK, onBindupFail);
        SendSignup<T>(new AccountInfo { platformId = platformId, platformInfo = platformInfo,
            accountType = accountType });
    }

    public void OnSignup(Dict? userData)
    {
        isSigning = false;
        SaveRemoteData(userData);
        BalanceOutbox.Instance.Hear(DictionaryUtil.GetLongByKey(userData, WonCoins));
        _begunAt = player.rev;
        onSignupOK?.Invoke();
        signOk = true;
    }

    public void OnSignFail()
    {
        isSigning = false;
        onSignupFail?.Invoke();
    }

    public void OnBindupOK(Dict? userData)
    {
        isSigning = false;
        SaveRemoteData(userData);
        var told = onBindupOK;
        (onBindupOK, onBindupFail) = (null, null);
        told?.Invoke(true);
    }

    public void OnBindFail()
    {
        isSigning = false;
        var told = onBindupFail;
        (onBindupOK, onBindupFail) = (null, null);
        told?.Invoke();
    }

    /// <summary>
    /// Takes the record that a reply holds as JSON text. One that the server made earlier than the present one changes
    /// nothing. What the game has changed since counts on: the record says which of its changes it has, whatever
    /// answers are still to come.
    /// </summary>
    /// <param name="unpaid">Coins that came with it and that the game pays out later.</param>
    /// <param name="answered">The balance change or question that the reply answers.</param>
    /// <returns>False when the reply holds no record.</returns>
    public bool TakePlayer(Dict? userData, long unpaid = 0, BaseRequest? answered = null)
    {
        if (RecordIn(userData) is not { } record) return false;
        var prizes = DictionaryUtil.GetLongByKey(userData, PrizeCoins);
        unpaid += prizes;
        // An answer to the game before this one.
        var isTold = IsEarlier(record);
        if (isTold) unpaid = prizes = 0;
        ComingCoins.Current.UnpaidCoins += unpaid;
        ComingCoins.Current.PrizeCoins += prizes;
        if (answered != null && !isTold)
            ComingCoins.Current.WonCoins += Math.Max(0, DictionaryUtil.GetLongByKey(userData, WonCoins) - unpaid);
        var (outbox, id) = (BalanceOutbox.Instance, answered?.Id ?? "");
        var own = outbox.TakeAhead(id);
        if (record.rev != 0 && record.rev < player.rev)
        {
            // The newer record has them already.
            _heldAhead.Remove(id, out var held);
            player.coin -= unpaid - held + own.Coins;
            player.gems -= own.Gems;
            return true;
        }
        _heldAhead.Clear();
        // Who signs in has all that the server has booked: nobody is left to hand it over.
        var begins = player.rev == 0;
        foreach (var (request, held) in DictionaryUtil.GetDictionaryValue(userData, Counted) ?? [])
        {
            outbox.TakeAhead(request);
            if (!begins && request != id && Utilities.CastValueLong(held) is > 0 and var coins
                && outbox.Awaits(request)) _heldAhead[request] = coins;
        }
        var ahead = outbox.Ahead();
        record.coin += ahead.Coins - ComingCoins.Current.UnpaidCoins - _heldAhead.Values.Sum();
        record.gems += ahead.Gems;
        player = record;
        return true;
    }

    /// <summary>Whether this game's first balance had what the reply tells of.</summary>
    public bool BeganWith(Dict? userData) => RecordIn(userData) is { } record && IsEarlier(record);

    internal static Player? RecordIn(Dict? userData) =>
        DictionaryUtil.GetDictStringByKey(userData, PLAYER) is not "" and var text ? Json.ToObject<Player>(text) : null;

    bool IsEarlier(Player record) => record.rev != 0 && record.rev < _begunAt;

    /// <summary>Reports a change of balance that has been made.</summary>
    public void updataAsset<T>(AddCoinType addCoinType, long coins, long gems, Dict? para = null,
        bool showWaitingDailog = false, IRequestEvent? webRequestQMEvent = null)
        where T : UpdataAsset, new()
    {
        var request = new T { reason = addCoinType.ToString(), number = coins, gems = gems,
            showWaitingDailog = showWaitingDailog };
        request.url = QMConfig.getAccountURL() + request.GetUpdateAssetRelativeAddressByReason(request.reason);
        request.SetRequestCallBack(webRequestQMEvent);
        request.updata(para);
    }

    /// <summary>Tells the trackers of levels that the configuration marks.</summary>
    public void CheckLevelUpLog()
    {
        if (mLevelDict.Count == 0)
        {
            foreach (var entry in QMConfig.Instant.GetListValue("AF_Level_List")?.TakeWhile(o => o is Dict).Cast<Dict>()
                ?? [])
                if (DictionaryUtil.GetIntByKey(entry, "lv") is > 0 and var lv)
                    mLevelDict[lv] = DictionaryUtil.GetDictStringByKey(entry, "key");
        }
        if (!mLevelDict.TryGetValue(player.lv, out var key)) return;
        CloudReport.SendEventLog($"af_level_{player.lv}");
        AdjustEventConstants.LevelUp(key);
    }

    void SendSignup<T>(AccountInfo info) where T : SignupRequest, new()
    {
        isSigning = true;
        new T { url = QMConfig.getAccountURL() + "signup" }.Signup(info);
    }

    void SaveRemoteData(Dict? userData)
    {
        // Without it the account would be lost.
        if (DictionaryUtil.GetDictStringByKey(userData, UID) is not "" and var known && known != uid)
        {
            (uid, player.rev) = (known, 0);
            BalanceOutbox.Instance.ForgetSpent();
            ComingCoins.Current.ForgetUntold();
        }
        TakePlayer(userData);
        SharedPrefs.SetEncrypt(PLAYER, player);
        if (DictionaryUtil.GetDictStringByKey(userData, ACCOUNT_INFO) is not "" and var info)
            accountInfo = Json.ToObject<AccountInfo>(info) ?? new AccountInfo();
        SharedPrefs.SetEncrypt(ACCOUNT_INFO, accountInfo);
        if (oldDeviceId != deviceId)
        {
            SharedPrefs.SetStringEncrypt(DEVICE_ID, deviceId);
            CloudReport.LogEvent("DeviceIdChanged",
                new Dict { ["oldDeviceId"] = oldDeviceId, ["deviceId"] = deviceId });
            oldDeviceId = deviceId;
        }
        SharedPrefs.Save();
    }
}
