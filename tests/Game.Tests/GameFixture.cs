using System.Text.RegularExpressions;
using Engine.Objects;
using Game.Core;
using Game.Platform;

namespace Game.Tests;

/// <summary>
/// A stage without files, with the configuration that a test gives it. In its texts ' stands for a double quote, ` for one
/// within a text, and @Name for the entry of an event that shows the dialog Name.
/// </summary>
public abstract partial class GameFixture : IDisposable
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

    protected static string Text(string text) =>
        Shown().Replace(text, "'Result': 'OpenDialog', 'Para': {'DialogName': '$1'}").Replace('\'', '"').Replace("`", "\\\"");

    protected static Dict Parse(string text) => (Dict)Json.Parse(Text(text))!;

    [GeneratedRegex("@(\\w+)")]
    private static partial Regex Shown();

    protected static void Configure(string text) => QMConfig.Instant.Merge(Parse(text));

    protected static long Now => TimeUtils.CurrentServerTimeMilliSeconds();
}
