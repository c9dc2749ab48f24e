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
        base.OnFailed(request);
        request.DoRequestCallBack(userData, false);
    }
}
