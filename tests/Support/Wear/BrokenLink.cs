using Server;

namespace Support.Wear;

/// <summary>
/// Plays a story over a link that breaks down at one of its requests. The player taps TRY AGAIN, and the story has to
/// go on to its end as if nothing had been.
/// </summary>
public sealed class BrokenLink : IOnlooker
{
    public const string Usage = "--stories [NAME...] [--jobs N]";
    public const string Summary =
        "Plays stories once for each different request that they send, loses that one, and taps TRY AGAIN.";

    /// <summary>Game seconds after which a failure that nobody is told of is over.</summary>
    const double Silent = 3;

    /// <summary>A failed order isn't sent again: the player buys anew, or gets the goods later.</summary>
    static readonly string[] GivenUp = ["neworder", "checkOrderState"];

    /// <summary>What tells requests of one path apart.</summary>
    static readonly string[] Kinds =
        ["reason", "type", "receiveType", "subType", "activityName", "GameType", "feature", "command"];

    /// <summary>What was asked, in order; empty where the server refused it.</summary>
    readonly List<string> _asked = [];

    /// <summary>The number of the request that is lost; -1 for none.</summary>
    readonly int _at;

    PlayedGame _game = null!;
    double _since = double.MaxValue;
    UIDialog? _notice;
    bool _over;

    BrokenLink(int at) => _at = at;

    bool Broken => _since < double.MaxValue;

    /// <summary>./dev monkey --stories</summary>
    public static int Run(string[] args, IReadOnlyList<Story> all)
    {
        var options = new Arguments(args, "stories!", "jobs");
        var stories = all.Where(story => options.Words.Count == 0
            || options.Words.Exists(name => story.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))).ToList();
        if (stories.Count == 0) throw new UsageException("no story begins so");
        var (played, failed) = (0, 0);
        Parallel.ForEach(stories, new ParallelOptions { MaxDegreeOfParallelism = (int)options.Number("jobs",
            Environment.ProcessorCount) }, story =>
        {
            foreach (var (at, request) in Requests(story))
            {
                var wrong = Break(story, at);
                Interlocked.Increment(ref played);
                if (wrong == "") continue;
                Interlocked.Increment(ref failed);
                Console.WriteLine($"{story.Name}, without an answer to {request}: {wrong}\n");
            }
        });
        Console.WriteLine($"links.broken: {played}\nlinks.failed: {failed}");
        return failed == 0 ? 0 : 1;
    }

    /// <summary>
    /// The places in the story at which it asks for something new. What is refused anyway says nothing of the link.
    /// </summary>
    public static List<(int At, string Request)> Requests(Story story)
    {
        var whole = new BrokenLink(-1);
        whole.Play(story);
        return [.. whole._asked.Index().DistinctBy(static asked => asked.Item)
            .Where(static asked => asked.Item != "" && !GivenUp.Contains(asked.Item))];
    }

    /// <returns>Empty when it played well, else what went wrong.</returns>
    public static string Break(Story story, int at)
    {
        try
        {
            new BrokenLink(at).Play(story);
            return "";
        }
        catch (Exception e)
        {
            return e is PlayException ? e.Message : e.ToString();
        }
    }

    void Play(Story story) => story.Run(seat => seat with { Onlooker = this }, opens: false);

    public void Begins(PlayedGame game)
    {
        _game = game;
        game.Server.Faults = Pass;
        game.Server.Setup.OnAnswered = (path, call) =>
            _asked[^1] = string.Join(' ', Kinds.Select(call.Text).Where(static text => text != "").Prepend(path));
    }

    /// <summary>From the failure until the player goes on where he was.</summary>
    public bool Holds => Broken && (_notice.Exists() || !_over && _game.Stage.Clock.Time < _since + Silent);

    public void Meets(PlayedGame game, UIDialog dialog, bool wanted)
    {
        if (dialog is not OOPSTDialog || _notice != null || !Broken) return;
        (_notice, _over) = (dialog, true);
        game.Errors.Forgive(nameof(OOPSTDialog));
        game.Stage.Post(() => dialog.Living()?.Node.Get<Button>("ContentPanel/BtnAccept")!.Clicked.Raise());
    }

    public void Picture(PlayedGame game, string title) { }

    /// <summary>The server asks this for each request, while the game's own thread waits.</summary>
    Fault Pass(string path)
    {
        _asked.Add("");
        if (_over || _at < 0 || _asked.Count <= _at) return Fault.None;
        var now = _game.Stage.Clock.Time;
        _since = Math.Min(_since, now);
        if (_over = _notice == null && now > _since + Silent) return Fault.None;
        _game.Stage.Service(static () => new Device()).NetworkReachable = false;
        return Fault.LoseReply;
    }
}
