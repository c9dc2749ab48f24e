using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;
using Engine.Screens;
using Game.Account;
using Game.Dialogs;

namespace Desktop;

/// <summary>
/// Plays the program by lines of text, for tests and developers: it can do what a player can, and see what shows. Each
/// line gets one line back, "ok …" or "error …". Objects are named by a trailing part of their path.
/// </summary>
sealed class Driver(Host host, Backstage? server, TextWriter answers)
{
    const float Patience = 30;

    readonly BlockingCollection<string> _lines = [];
    // A stage that gives way to another takes its clock along.
    readonly Stopwatch _clock = Stopwatch.StartNew();
    string? _waiting;
    double _until;

    public bool Ended { get; private set; }

    static Stage Stage => Stage.Current;

    public static Driver Start(Host host, Backstage? server)
    {
        var driver = new Driver(host, server, Console.Out);
        new Thread(() =>
        {
            while (Console.In.ReadLine() is { } line) driver._lines.Add(line);
            driver._lines.Add("close");
        }) { IsBackground = true, Name = "driver" }.Start();
        return driver;
    }

    /// <summary>Between two frames.</summary>
    public void Run()
    {
        while (!Ended && (_waiting ?? (_lines.TryTake(out var next) ? next : null)) is { } line)
        {
            string answer;
            try
            {
                if (Do(line) is not { } done) return;
                answer = $"ok {done}".TrimEnd();
            }
            catch (Exception e)
            {
                answer = "error " + e.Message.ReplaceLineEndings(" ");
            }
            _waiting = null;
            answers.WriteLine(answer);
            answers.Flush();
        }
    }

    /// <summary>Null while it has to wait.</summary>
    string? Do(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var input = InputService.Of(Stage);
        switch (words)
        {
            case ["click", var path]: // Taps it, as soon as it is there, switched on, and nothing covers it.
                try
                {
                    if (Hand.Find(path).Get<Button>() is { Interactable: false } or { Enabled: false })
                        throw new InvalidOperationException($"'{path}' is switched off");
                    input.Click(path);
                    return "";
                }
                catch (InvalidOperationException) when (Waits(line, Patience))
                {
                    return null;
                }
            case ["tap", var x, var y]: // Taps a place of the 1280 × 720 picture, measured from its upper left corner.
                input.Move(new Vector2(Number(x) - 640, 360 - Number(y)));
                input.Press();
                input.Release();
                return "";
            case ["where", var path]: // Its middle in that picture.
                var node = Hand.Find(path);
                var middle = node.ToWorld(node.Corner + node.Size / 2);
                return FormattableString.Invariant($"{middle.X + 640:0} {360 - middle.Y:0}");
            case ["texts"]: // All that can be read.
                return string.Join(" | ", Stage.Root.GetAllBelow<Label>(hidden: false).Where(l => l.Text != "")
                    .Select(l => $"{l.Node.Parent?.Name}/{l.Node.Name}={l.Text.ReplaceLineEndings(" ")}"));
            case ["classes"]: // Of all components on the stage.
                return string.Join(' ', Stage.Root.GetAllBelow<Component>().Select(part => part.GetType().FullName)
                    .Distinct());
            case ["hold", var path, var seconds]: // Keeps it pressed.
                input.Press(Hand.Find(path));
                Stage.Advance(Number(seconds));
                input.Release();
                return "";
            case ["drag", var path, var x, var y]:
                input.Drag(path, new Vector2(Number(x), Number(y)));
                return "";
            case ["key", var name]:
                input.Tap(Enum.Parse<Key>(name));
                return "";
            case ["wait", var seconds, .. var what]: // For a time, or at most that time until something shows.
                var time = Waits(line, Number(seconds));
                if (what is [var awaited] && Shows(awaited)) return "";
                if (time) return null;
                return what.Length == 0 ? "" : throw new TimeoutException($"'{what[0]}' doesn't show");
            case ["text", var path]:
                return Hand.Find(path).GetBelow<Label>()?.Text.ReplaceLineEndings(" ")
                    ?? throw new InvalidOperationException($"'{path}' has no text");
            case ["painted"]: // Waits for a frame that lacks none of its pictures.
                var missed = host.Painter.Missed;
                host.Draw();
                if (host.Painter.Missed == missed) return "";
                return Waits(line, Patience) ? null : throw new TimeoutException("pictures are missing");
            case ["longest"]: // Of the frames since it was last asked, in milliseconds of the game's own work.
                return host.TakeLongest().ToString("0.0", CultureInfo.InvariantCulture);
            case ["scene"]:
                return Scenes.Of(Stage).Name;
            case ["picture", var file]:
                host.Draw();
                Host.SavePng(file);
                return "";
            case ["setup", .. var change]: // Changes the game's own server, then begins anew.
                SetUp(server?.Setup ?? throw new InvalidOperationException("the game's own server doesn't run"),
                    change);
                GameDialogManager.Instance?.LoadLoadingScene();
                return "";
            case ["close"]:
                Ended = true;
                return "";
            default:
                throw new FormatException($"Unknown: {line}");
        }
    }

    /// <summary>Any of "level N", "coins N", "give KIND N", "event NAME" and "days N", one after another.</summary>
    static void SetUp(Server.Setup setup, ReadOnlySpan<string> words)
    {
        var uid = AccountManager.Instance.uid;
        for (; !words.IsEmpty; words = words[(words[0] == "give" ? 3 : 2)..])
        {
            if (words is ["level", var level, ..]) setup.SetLevel(uid, (int)Number(level));
            else if (words is ["coins", var coins, ..])
                setup.SetCoins(uid, long.Parse(coins, CultureInfo.InvariantCulture));
            else if (words is ["give", var kind, var count, ..]) setup.Give(uid, kind, Number(count));
            else if (words is ["event", var name, ..]) setup.StartEvent(name);
            else if (words is ["days", var days, ..]) setup.Skip(TimeSpan.FromDays(Number(days)));
            else throw new FormatException($"Unknown: setup {words[0]}");
        }
    }

    /// <summary>Whether a line that began to wait may go on waiting.</summary>
    bool Waits(string line, float seconds)
    {
        if (_waiting == null) (_waiting, _until) = (line, _clock.Elapsed.TotalSeconds + seconds);
        return _clock.Elapsed.TotalSeconds < _until;
    }

    bool Shows(string path)
    {
        try
        {
            return Hand.Find(path).Active;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
