namespace Game.Network;

/// <summary>Handles the outcome of one request.</summary>
public class BaseResponse
{
    public const string ERROR = "error";

    /// <summary>Set by a handler to have the request sent again.</summary>
    public bool hasError { get; set; }
    public bool IsResponseSuccess { get; protected set; }

    /// <summary>The event is over that the request was for. The game goes on; another try would help nobody.</summary>
    public bool IsTimeUp { get; protected set; }

    public bool IsSettled => IsResponseSuccess || IsTimeUp;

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
