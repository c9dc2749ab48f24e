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
        request.DoRequestCallBack(userData, false);
    }
}
