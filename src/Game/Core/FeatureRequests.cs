namespace Game.Core;

/// <summary>A reply that goes to the request's event, whatever it is.</summary>
public class CallbackResponse : MessageRespond
{
    public override void OnSuccessed(BaseRequest request)
    {
        IsResponseSuccess = true;
        request.DoRequestCallBack(userData, true);
    }

    public override void OnFailed(BaseRequest request)
    {
        base.OnFailed(request);
        request.DoRequestCallBack(userData, false);
    }
}

/// <summary>Asks for the present state of a feature.</summary>
public class UpdateStatusRequest : BaseWebRequest
{
    /// <param name="type">The feature's key.</param>
    /// <param name="para">Further fields; they win over the request's own.</param>
    public UpdateStatusRequest(string type, List<object?>? data = null, IRequestEvent? webRequest = null, Dict? para = null) :
        base(QMConfig.getAccountURL() + "updateStatus", new Dict { ["type"] = type, ["data"] = data ?? [] }, new UpdateStatusResponse())
    {
        SetRequestCallBack(webRequest);
        foreach (var (key, value) in para ?? []) content[key] = value;
    }

    public sealed class UpdateStatusResponse : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            AccountManager.Instance.TakePlayer(userData);
            GameHooks.TakeRewards(userData ?? [], false, null);
            base.OnSuccessed(request);
        }
    }
}

/// <summary>Asks for a feature's configuration.</summary>
public sealed class GetConfigRequest : BaseWebRequest
{
    public GetConfigRequest(string feature, IRequestEvent? callback) : base(QMConfig.getAccountURL() + "getConfig",
        new Dict { ["feature"] = feature, ["accountType"] = (int)AccountManager.Instance.accountInfo.accountType }, new GetConfigResponse()) =>
        SetRequestCallBack(callback);

    public sealed class GetConfigResponse : CallbackResponse;
}

public sealed class ChoiceTaskRequest : BaseWebRequest
{
    public const string requestKey = "ChoiceTask";

    public ChoiceTaskRequest(int type, string activityName, IRequestEvent? webRequest) :
        base(QMConfig.getAccountURL() + requestKey, new Dict { ["type"] = type, ["activityName"] = activityName }, new ChoiceTaskResponse()) =>
        SetRequestCallBack(webRequest);

    /// <summary>The event isn't told of a failure.</summary>
    public sealed class ChoiceTaskResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            request.DoRequestCallBack(userData, true);
        }
    }
}

/// <summary>Stores some of the player's records; nobody waits for it.</summary>
public sealed class UpdateRecordRequest(Dict? paraDict) : BaseWebRequest(QMConfig.getAccountURL() + "updateUserRecord", new Dict(paraDict ?? []), new MessageRespond());

/// <summary>Tells the server that a day has passed while the game ran.</summary>
public sealed class CrossDayRequest : BaseWebRequest
{
    public CrossDayRequest(IRequestEvent? webRequest = null) : base(QMConfig.getAccountURL() + "CrossDay", null, new CrossDayResponse()) => SetRequestCallBack(webRequest);

    public sealed class CrossDayResponse : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            CrossDayManager.Instance.IsSendCrossDayRequest = false;
            base.OnSuccessed(request);
            BuffDataManager.Instance.RefreshBuff(userData);
        }

        public override void OnFailed(BaseRequest request)
        {
            CrossDayManager.Instance.IsSendCrossDayRequest = false;
            base.OnFailed(request);
        }
    }
}

public sealed class CrossDayManager
{
    CrossDayManager() { }

    public static CrossDayManager Instance => Singleton<CrossDayManager>.getInstance();

    public bool IsSendCrossDayRequest { get; internal set; }

    /// <summary>One at a time.</summary>
    public void SendCrossDayRequest()
    {
        if (IsSendCrossDayRequest) return;
        IsSendCrossDayRequest = true;
        new CrossDayRequest().Send();
    }
}

/// <summary>Redeems a gift link.</summary>
/// <param name="info">The link's parameters. They come from outside, so the fields that every request carries are written over them.</param>
public sealed class RedeemRewards(Dict info) : BaseWebRequest(QMConfig.getAccountURL() + "redeemRewards", Content(info), new RedeemRewardsResponse())
{
    static Dict Content(Dict info)
    {
        var content = new Dict(info);
        content.Remove(Envelope.RequestId);
        return content;
    }

    public sealed class RedeemRewardsResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            if (DictionaryUtil.GetIntByKey(userData, "code", 400) == 400) INotices.Current.OpenGiftExpired();
            else GameHooks.TakeRewards(userData!, true, null);
        }
    }
}
