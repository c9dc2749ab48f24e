using System.Text.RegularExpressions;
using Engine.Objects;
using Game.Core;
using Game.Data;
using Game.Network;
using Game.Platform;

namespace Game.Tests;

/// <summary>
/// A stage without files or a server, with the configuration that a test gives it. In its texts ' stands for a double
/// quote, ` for one within a text, and @Name for the entry of an event that shows the dialog Name.
/// </summary>
public abstract partial class GameFixture : ErrorFixture
{
    static readonly string Folder = Settings();

    protected readonly Stage Stage = new(seed: 1);

    protected GameFixture()
    {
        Stage.OnError = (e, _) => Errors.Add(e.Message);
        Stage.SetService(new Device { ContentPath = Folder });
        // Else a request would fail at any frame, or after the test's end.
        Errands.Of(Stage).Held = true;
    }

    public override void Dispose()
    {
        Stage.Dispose();
        base.Dispose();
    }

    /// <summary>Keys for the store and for requests, whose server doesn't exist.</summary>
    static string Settings()
    {
        var folder = Directory.CreateTempSubdirectory("game-tests").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        var settings = new Dict { ["Url"] = "http://127.0.0.1:9/", ["MD5Key"] = "key",
            ["StoreKey"] = new string('k', 32) };
        File.WriteAllText(Path.Combine(folder, "settings.json"), settings.ToString());
        return folder;
    }

    protected static string Text(string text) =>
        Shown().Replace(text, "'Result': 'OpenDialog', 'Para': {'DialogName': '$1'}").Replace('\'', '"')
            .Replace("`", "\\\"");

    protected static Dict Parse(string text) => (Dict)Json.Parse(Text(text))!;

    [GeneratedRegex("@(\\w+)")]
    private static partial Regex Shown();

    protected static void Configure(string text) => QMConfig.Instant.Merge(Parse(text));

    protected static long Now => TimeUtils.CurrentServerTimeMilliSeconds();
}
