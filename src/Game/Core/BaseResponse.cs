namespace Game.Core;

/// <summary>Handles the outcome of one request.</summary>
public class BaseResponse
{
    public const string ERROR = "error";

    /// <summary>Set by a handler to have the request sent again.</summary>
    public bool hasError { get; set; }
    public bool IsResponseSuccess { get; protected set; }

    public virtual void OnResponse(BaseRequest request)
    {
        if (request.isError() || request.GetRespondCode() != 200) OnFailed(request);
        else OnSuccessed(request);
    }

    public virtual void OnSuccessed(BaseRequest request) => IsResponseSuccess = true;
    public virtual void OnFailed(BaseRequest request) => OpenOOPSTDialog(request);

    /// <summary>Tells the player that the network fails, with a way to try again.</summary>
    public virtual void OpenOOPSTDialog(BaseRequest request) => INotices.Current.OpenNetworkError(request);

    public void OnDealFailResponse(BaseRequest request) => OnFailed(request);

    protected static bool IsNetworkReachable() => Device.Current.NetworkReachable;
    protected static bool IsNetworkNotReachable() => !IsNetworkReachable();
}

/// <summary>The reply of the game server. Features override <see cref="BaseResponse.OnSuccessed"/> and <see cref="OnFailed"/>.</summary>
public class MessageRespond : BaseResponse
{
    public int feedback { get; private set; }

    /// <summary>The reply, null when it holds no dictionary.</summary>
    public Dict? userData { get; private set; }

    /// <exception cref="FormatException">The envelope can't be read: the caller turns that into a failure.</exception>
    public override void OnResponse(BaseRequest request)
    {
        var text = request.isError() || request.GetRespondCode() != 200 ? null : request.GetDownLoadText();
        if (string.IsNullOrEmpty(text))
        {
            OnFailed(request);
            return;
        }
        if (QuillmoreSettings.SetRequestHeaderJson) text = Json.Parse(text) as string ?? throw new FormatException("The reply isn't a JSON string.");
        userData = Json.Parse(WebRequestManager.Instance.Envelope.OpenReply(request.GetCommand(), text)) as Dict;
        ServerTime.SetNowLocalAndServerTime(SystemTime.Now, DictionaryUtil.GetLongByKey(userData, "tm"));
        feedback = DictionaryUtil.GetIntByKey(userData, "feedback");
        request.responseError = DictionaryUtil.GetDictStringByKey(userData, ERROR);
        if (request.responseError == "") OnSuccessed(request);
        else OnFailed(request);
    }

    public override void OnFailed(BaseRequest request)
    {
        OpenOOPSTDialog(request);
        if (IsNetworkReachable()) request.LogOnFailed();
    }
}
