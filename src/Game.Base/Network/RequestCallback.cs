namespace Game.Network;

/// <summary>The plain kind: calls back at once.</summary>
public sealed class RequestCallback(Action<Dict?, bool> callback) : IRequestEvent
{
    Dict? _reply;
    bool _successed;

    public void SetPara(Dict? reply, bool successed) => (_reply, _successed) = (reply, successed);

    public void doAction() => callback(_reply, _successed);
}
