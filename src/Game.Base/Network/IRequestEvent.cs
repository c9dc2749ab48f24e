namespace Game.Network;

/// <summary>What a caller attaches to a request to learn its outcome, now or in its turn among other events.</summary>
public interface IRequestEvent
{
    /// <param name="reply">Null when none came.</param>
    void SetPara(Dict? reply, bool successed);

    void doAction();
}
