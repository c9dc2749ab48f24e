namespace Game.Network;

/// <summary>Asks for the present state of a feature.</summary>
public class UpdateStatusRequest : AskingRequest
{
    /// <param name="type">The feature's key.</param>
    /// <param name="para">Further fields; they win over the request's own.</param>
    public UpdateStatusRequest(string type, List<object?>? data = null, IRequestEvent? webRequest = null,
        Dict? para = null) :
        base(QMConfig.getAccountURL() + "updateStatus", new Dict { ["type"] = type, ["data"] = data ?? [] },
            new UpdateStatusResponse())
    {
        SetRequestCallBack(webRequest);
        foreach (var (key, value) in para ?? []) content[key] = value;
    }

    public sealed class UpdateStatusResponse : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            ((AskingRequest)request).TakePlayer(userData);
            GameHooks.TakeRewards(userData ?? [], false, null);
            base.OnSuccessed(request);
        }
    }
}
