using Engine.Objects;
using Game.Core;
using Game.Platform;

namespace Game.Tests.Actions;

/// <summary>A stage without files, with the configuration that a test gives it. Single quotes stand for double ones.</summary>
public abstract class GameFixture : IDisposable
{
    protected readonly Stage Stage = new(seed: 1);
    protected readonly List<string> Errors = [];

    protected GameFixture()
    {
        Stage.OnError = (e, _) => Errors.Add(e.Message);
        Stage.SetService(new Device { ContentPath = Path.Combine(Path.GetTempPath(), "none") });
    }

    public void Dispose()
    {
        Stage.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Dict Parse(string text) => (Dict)Json.Parse(text.Replace('\'', '"'))!;

    protected static void Configure(string text) => QMConfig.Instant.Merge(Parse(text));

    protected static long Now => TimeUtils.CurrentServerTimeMilliSeconds();
}
