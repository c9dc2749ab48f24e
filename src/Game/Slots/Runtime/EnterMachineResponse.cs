namespace Game.Slots.Runtime;

public sealed class EnterMachineResponse : MessageRespond
{
    public override void OnSuccessed(BaseRequest request)
    {
        base.OnSuccessed(request);
        SpinHooks.Entered.Run(userData ?? []);
        request.DoRequestCallBack(userData, true);
    }

    public override void OnFailed(BaseRequest request)
    {
        if (!((EnterMachineRequest)request).Wanted()) return;
        base.OnFailed(request);
        // Offline the player can have it sent again, and whoever waits must hear of that.
        if (IsNetworkReachable()) request.DoRequestCallBack(userData, false);
    }
}
