namespace Game.Network;

/// <summary>
/// The reply of the game server. Features override <see cref="BaseResponse.OnSuccessed"/> and <see cref="OnFailed"/>.
/// </summary>
public class MessageRespond : BaseResponse
{
    public int feedback { get; private set; }

    /// <summary>The reply, null when it holds no dictionary.</summary>
    public Dict? userData { get; private set; }

    /// <exception cref="FormatException">The envelope can't be read: the caller turns that into a failure.</exception>
    public override void OnResponse(BaseRequest request)
    {
        if (request.isUnreachable()) Device.Current.NetworkReachable = false;
        else if (!request.isError()) Device.Current.NetworkReachable = true;
        var text = request.isError() || request.GetRespondCode() != 200 ? null : request.GetDownLoadText();
        if (string.IsNullOrEmpty(text))
        {
            OnFailed(request);
            return;
        }
        if (QuillmoreSettings.SetRequestHeaderJson)
            text = Json.Parse(text) as string ?? throw new FormatException("The reply isn't a JSON string.");
        userData = Json.Parse(WebRequestManager.Instance.Envelope.OpenReply(request.GetCommand(), text)) as Dict;
        ServerTime.SetNowLocalAndServerTime(SystemTime.Now, DictionaryUtil.GetLongByKey(userData, "tm"));
        feedback = DictionaryUtil.GetIntByKey(userData, "feedback");
        request.responseError = DictionaryUtil.GetDictStringByKey(userData, ERROR);
        if (request.responseError == "") OnSuccessed(request);
        else OnFailed(request);
    }

    public override void OnFailed(BaseRequest request)
    {
        IsTimeUp = DictionaryUtil.GetBoolByKey(userData, "timeIsUp");
        if (IsTimeUp)
        {
            INotices.Current.OpenTimeIsUp();
            return;
        }
        OpenOOPSTDialog(request);
        if (IsNetworkReachable()) request.LogOnFailed();
    }
}
