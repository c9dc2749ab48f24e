namespace Game.Network;

/// <summary>Takes what the server pushes. Always called on the game's thread.</summary>
public interface KeepAliveHandler
{
    void OnConnected();

    /// <param name="data">Every handler gets every payload and reads only the keys that it knows.</param>
    void OnMessageReceive(Dict data);

    void OnDisconnected();
}
