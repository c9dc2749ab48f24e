namespace Game.Network;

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
        // Refused, it has won nothing.
        if (request is AskingRequest && request.responseError != "") BalanceOutbox.Instance.Done(request.Id);
        request.DoRequestCallBack(userData, false);
    }
}
