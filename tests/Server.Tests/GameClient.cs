using System.Diagnostics;
using Engine.Objects;
using Engine.Timing;
using Game.Account;
using Game.Data;
using Game.Network;
using Game.Platform;
using Game.Startup;

namespace Server.Tests;

/// <summary>
/// The game's core without a window, on its own folder, against a real server. Requests take no time; pushes come over
/// sockets, in real time.
/// </summary>
public sealed class GameClient : IDisposable
{
    readonly string _data;

    /// <param name="json">The build speaks JSON to its server.</param>
    public GameClient(LocalServer server, string data, bool json = false)
    {
        _data = data;
        Stage = new Stage(new Clock(), seed: 1);
        Errands.Of(Stage).Held = true;
        var settings = new Dict { ["Url"] = server.Url, ["MD5Key"] = TestServer.Key, ["SKey"] = TestServer.FileKey,
            ["StoreKey"] = "0123456789abcdef0123456789abcdef", ["SetRequestHeaderJson"] = json };
        System.IO.File.WriteAllText(File("settings.json"), settings.ToString());
        GameStart.Begin(Stage, new Device { DataPath = data, ContentPath = data });
        var log = Stage.OnError;
        Stage.OnError = (e, where) =>
        {
            Errors.Add(e.Message);
            log(e, where);
        };
    }

    public Stage Stage { get; }
    public List<string> Errors { get; } = [];

    public void Step()
    {
        Errands.Of(Stage).Step();
        Stage.Step();
    }

    /// <summary>Steps until the condition holds; false when it doesn't within the given real seconds.</summary>
    public bool Until(Func<bool> condition, double seconds = 60)
    {
        Stage.Enter();
        for (var time = Stopwatch.StartNew(); !condition();)
        {
            if (time.Elapsed.TotalSeconds > seconds) return false;
            Step();
            Thread.Sleep(1);
        }
        return true;
    }

    /// <summary>Tries again after each failure, as players do.</summary>
    public bool SignUp()
    {
        Stage.Enter();
        var done = false;
        return Until(() =>
        {
            if (!done) AccountManager.Instance.Signup<SlotSignup>(() => done = true, null);
            return done;
        });
    }

    /// <summary>Ends as when the process is killed: nothing is saved.</summary>
    public void Dispose()
    {
        Stage.Enter();
        Stage.Dispose();
    }

    public string File(string name) => Path.Combine(_data, name);
}
