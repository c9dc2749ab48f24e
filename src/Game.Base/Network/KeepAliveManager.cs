namespace Game.Network;

/// <summary>
/// The push connections: the common one, open while a player is signed up, and those that features open by name.
/// </summary>
public sealed class KeepAliveManager : Manager
{
    readonly Dictionary<string, KeepAlive> keepAlives = [];

    KeepAliveManager() => OnEnd(OnClose);

    public static KeepAliveManager Instance => Singleton<KeepAliveManager>.getInstance();

    public KeepAlive? CommonKeepAlive { get; private set; }

    /// <param name="InitBack">Adds the handlers.</param>
    public void OnCommonKeepAliveInit(Action<KeepAlive> InitBack)
    {
        CommonKeepAlive?.Close();
        CommonKeepAlive = Open(QMConfig.Instant.getKeepLive(), QMConfig.Instant.getKeepLivePort(), InitBack);
    }

    public void OnCommonKeepAliveSendMessage(object? infos) => CommonKeepAlive?.SentMessage(infos);

    /// <summary>Takes the place of a connection with the same name.</summary>
    public void AddKeepAlive(string keepAliveKey, string ip, int port, Action<KeepAlive> InitBack)
    {
        OnCloseByName(keepAliveKey);
        keepAlives[keepAliveKey] = Open(ip, port, InitBack);
    }

    /// <summary>False when no connection has this name.</summary>
    public bool SendMessage(string keepAliveKey, object? infos)
    {
        if (!keepAlives.TryGetValue(keepAliveKey, out var connection)) return false;
        connection.SentMessage(infos);
        return true;
    }

    public void OnCloseByName(string name)
    {
        if (keepAlives.Remove(name, out var connection)) connection.Close();
    }

    public void OnClose()
    {
        foreach (var name in keepAlives.Keys.ToArray()) OnCloseByName(name);
        CommonKeepAlive?.Close();
        CommonKeepAlive = null;
    }

    static KeepAlive Open(string ip, int port, Action<KeepAlive> init)
    {
        var connection = new KeepAlive(ip, port);
        init(connection);
        connection.ConnectionKeepAlive();
        return connection;
    }
}
