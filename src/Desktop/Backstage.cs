using Game.Core;
using Server;

namespace Desktop;

/// <summary>The game's own server. It starts while the window opens, and the game's sign-up waits for it.</summary>
sealed class Backstage : IDisposable
{
    readonly Task<LocalServer?> _start;
    bool _told;

    public Backstage(string content, string data, Action<string> log) => _start = Task.Run(() =>
    {
        var server = new LocalServer(ServerOptions.Of(content, data) with { Log = log });
        try
        {
            server.Start();
            return server;
        }
        catch (Exception e)
        {
            // The game says that it finds no server, and lets the player try again.
            log($"The game's server can't start: {e.Message}");
            return null;
        }
    });

    /// <summary>Asked by the game before it signs up.</summary>
    public bool Ready()
    {
        if (!_start.IsCompleted) return false;
        if (!_told && _start.Result is { } server) QuillmoreSettings.Url = server.Url;
        return _told = true;
    }

    public void Dispose() => _start.Result?.Dispose();
}
