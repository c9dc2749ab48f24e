using System.Collections;

namespace Game.Network;

/// <summary>
/// One call to a server, made for one use: the constructor sets address, content and <see cref="response"/>, the caller
/// sends it once. The class's name is the command that the server sees, so classes can't be renamed.
/// </summary>
public class BaseRequest
{
    /// <summary>Characters of a bad reply that are logged.</summary>
    const int LoggedText = 200;

    readonly string _id = Guid.NewGuid().ToString("N");
    Action<bool>? mReTryCallback;
    bool _underWay, _failureTold;

    public BaseRequest(string url = "", Dict? content = null, BaseResponse? response = null)
    {
        this.url = url;
        this.content = content ?? [];
        this.response = response ?? new BaseResponse();
    }

    public string url { get; set; }
    public Dict content { get; }
    public BaseResponse response { get; protected set; }

    /// <summary>Resends so far, and how many may follow transport errors.</summary>
    public int retryTime { get; protected set; }
    public int maxreTryTime { get; protected set; } = 3;

    /// <summary>After a transport error.</summary>
    protected virtual bool MayTryAgain => retryTime < maxreTryTime;

    /// <summary>
    /// Its answer holds the record of the player who has sent it. If another one has signed in meanwhile, it is
    /// dropped: the server keeps it until the first one asks again.
    /// </summary>
    protected virtual bool BringsPlayer => false;

    /// <summary>Seconds for one send.</summary>
    public int timeOut { get; set; } = 10;

    /// <summary>The reply's own error text.</summary>
    public string responseError { get; set; } = "";
    public Action<float>? onProgress { get; set; }
    public IRequestEvent? webRequest { get; private set; }

    /// <summary>Marks this request through all its sends.</summary>
    public string Id => DictionaryUtil.GetStringValue(content, _id, Envelope.RequestId);
    public bool UnderWay => _underWay;

    public virtual void Send()
    {
        AddInfo();
        Start();
    }

    /// <summary>Adds what every body carries. Added last, so nobody else can set these.</summary>
    public virtual void AddInfo()
    {
        var account = AccountManager.Instance;
        content[AccountManager.DEVICE_ID] = account.deviceId;
        content[AccountManager.UID] = account.uid;
        content["version"] = Device.Current.Version;
        content["deviceType"] = TypeUtil.OSName;
        content["appid"] = QuillmoreSettings.AppId;
        content["buildType"] = QuillmoreSettings.BuildType;
        content["region"] = QMCross.RegionTemp;
        content.TryAdd(Envelope.RequestId, _id);
    }

    protected virtual IEnumerator SendIEnumerator()
    {
        yield break;
    }

    /// <summary>The server, whose disk may be the player's own, couldn't save what was asked.</summary>
    public bool DiskIsFull { get; private set; }

    public virtual void OnDispose() { }
    public virtual bool isDone() => false;
    public virtual bool isError() => true;
    public virtual bool isUnreachable() => false;
    public virtual string Error() => "";
    public virtual long GetRespondCode() => 404;
    public virtual byte[]? GetDownLoadData() => null;
    public virtual string? GetDownLoadText() => null;
    public virtual float Progress() => 0;

    public string GetCommand() => GetType().Name;

    public IRequestEvent? SetRequestCallBack(IRequestEvent? requestEvent) => webRequest = requestEvent;

    /// <summary>
    /// Tells the attached event how the request went. After a failure it stays attached, since the player may have the
    /// request sent again: it hears of one failure at most, then of a success.
    /// </summary>
    public void DoRequestCallBack(Dict? userData, bool successed)
    {
        if (webRequest is not { } told || !successed && _failureTold) return;
        if (successed) webRequest = null;
        else _failureTold = true;
        told.SetPara(userData, successed);
        told.doAction();
    }

    /// <summary>Hands the outcome to the attached event without running it, and gives the event away.</summary>
    public IRequestEvent? SetRequestPara(Dict? userData, bool successed)
    {
        var given = webRequest;
        webRequest = null;
        given?.SetPara(userData, successed);
        return given;
    }

    /// <summary>Another try after a failure. When one is already under way, only its end is told.</summary>
    public void OOPSReTryRequest(Action<bool>? reTryCallback)
    {
        mReTryCallback = reTryCallback;
        if (!_underWay) ReTryRequest();
    }

    public bool IsOOPSRetry => mReTryCallback != null;

    public void OnProgerss() => onProgress?.Invoke(Progress());

    /// <summary>The transfer has ended, well or badly.</summary>
    public void OnRespond()
    {
        _underWay = false;
        if (BringsPlayer && DictionaryUtil.GetDictStringByKey(content, AccountManager.UID) is not "" and var uid
            && uid != AccountManager.Instance.uid)
        {
            OnDispose();
            return;
        }
        DiskIsFull = GetRespondCode() == (long)System.Net.HttpStatusCode.InsufficientStorage;
        if (isError() && MayTryAgain)
        {
            retryTime++;
            ReTryRequest();
            return;
        }
        response.hasError = false;
        response.OnResponse(this);
        if (response.hasError)
        {
            retryTime++;
            ReTryRequest(RejectedPause);
            return;
        }
        OnDispose();
        mReTryCallback?.Invoke(response.IsSettled);
    }

    /// <summary>The failure path, safe to call from anywhere.</summary>
    public void OnDealFail()
    {
        (_underWay, DiskIsFull) = (false, false);
        try
        {
            response.OnDealFailResponse(this);
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{GetCommand()}_OnDealFailResponse:{e}");
        }
    }

    /// <summary>Writes down what came back. Of a full disk the player is told, and a log would need room too.</summary>
    public void LogOnFailed()
    {
        if (DiskIsFull) return;
        CloudReport.LogCodeException("OnFaieled:" + GetCommand(), new Dict
        {
            ["code"] = GetRespondCode(), ["e"] = Error(), ["re"] = responseError, ["he"] = isError(),
            ["ts"] = retryTime,
            ["t"] = GetDownLoadText() is { Length: > LoggedText } text ? text[..LoggedText] : GetDownLoadText(),
        });
    }

    /// <summary>Seconds before a rejected reply is asked for again: 1, 2, 4 and so on up to a minute.</summary>
    double RejectedPause => Math.Min(60, Math.Pow(2, Math.Min(10, retryTime - 1)));

    void ReTryRequest(double pause = 0)
    {
        OnDispose();
        _underWay = true;
        if (pause > 0) Stage.Current.Routines.Start(After(pause));
        else Start();
    }

    IEnumerator After(double pause)
    {
        yield return Wait.Seconds(pause);
        Start();
    }

    void Start()
    {
        _underWay = true;
        Stage.Current.Routines.Start(SendIEnumerator());
    }
}
