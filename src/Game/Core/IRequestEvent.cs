namespace Game.Core;

/// <summary>What a caller attaches to a request to learn its outcome, now or in its turn among other events.</summary>
public interface IRequestEvent
{
    /// <param name="reply">Null when none came.</param>
    void SetPara(Dict? reply, bool successed);

    void doAction();
}

/// <summary>The plain kind: calls back at once.</summary>
public sealed class RequestCallback(Action<Dict?, bool> callback) : IRequestEvent
{
    Dict? _reply;
    bool _successed;

    public void SetPara(Dict? reply, bool successed) => (_reply, _successed) = (reply, successed);

    public void doAction() => callback(_reply, _successed);
}
