/*
 * Gives a test a running Stage whose data and content lie in a temporary folder. The settings are
 * written before the first Start; Restart then swaps the stage but keeps the folder, so only what
 * was stored survives. Dispose ends the stage before it deletes the folder.
 */
using Engine.Objects;
using Engine.Timing;
using Game.Platform;

namespace Game.Tests.Core;

/// <summary>A stage with a folder of its own, which a second stage can go on with.</summary>
public abstract class CoreFixture : ErrorFixture
{
    /// <summary>
    /// Fixed once for all stages, so the time since boot grows across restarts: about 3600 seconds
    /// at first, about 7200 after a Restart one hour later.
    /// </summary>
    static readonly DateTime Boot = new Clock().DeviceNow.AddHours(-1);

    protected readonly string Folder = Directory.CreateTempSubdirectory("core-test-").FullName;

    protected CoreFixture()
    {
        File.WriteAllText(Path.Combine(Folder, "settings.json"),
            """{"StoreKey": "0123456789abcdef0123456789abcdef"}""");
        Stage = Start();
    }

    protected Stage Stage { get; private set; }

    /// <summary>Ends the game without a word and starts it again.</summary>
    protected void Restart(string version = "1.0.0", TimeSpan later = default)
    {
        // The clock belongs to the old stage, so its time is taken before that is disposed.
        var now = Stage.Clock.DeviceNow + later;
        Stage.Dispose();
        Stage = Start(version, now);
    }

    Stage Start(string version = "1.0.0", DateTime? now = null)
    {
        var stage = new Stage(now is { } at ? new(at) : null, seed: 1);
        stage.OnError = (e, _) => Errors.Add(e.Message);
        stage.SetService(new Device { DataPath = Folder, ContentPath = Folder, Version = version,
            BootSeconds = (stage.Clock.DeviceNow - Boot).TotalSeconds });
        return stage;
    }

    public override void Dispose()
    {
        Stage.Dispose();
        Directory.Delete(Folder, recursive: true);
        base.Dispose();
    }
}
