using Server;

namespace Support.Wear;

/// <summary>
/// Plays a story over a link that breaks down at one of its requests. The player taps TRY AGAIN, and the story has to
/// go on to its end as if nothing had been.
/// </summary>
public sealed class BrokenLink : IOnlooker
{
    /// <summary>Game seconds after which a failure that nobody is told of is over.</summary>
    const double Silent = 3;

    readonly List<string> _asked = [];
    readonly int _at;
    readonly Fault _fault;
    PlayedGame _game = null!;
    double _since = double.MaxValue;
    bool _told, _over;

    BrokenLink(int at, Fault fault) => (_at, _fault) = (at, fault);

    /// <summary>The dialogs of a run, but for the notice and the wait for an answer.</summary>
    List<string> Met => _game.Met.FindAll(static name => name is not (nameof(OOPSTDialog) or nameof(WaitingDailog)));

    /// <summary>The places in the story at which it asks for something new.</summary>
    public static List<(int At, string What)> Requests(Story story) => [.. Play(story, new(-1, Fault.None))._asked.Index()
        .DistinctBy(static asked => asked.Item)];

    /// <returns>Empty when it played well, else what went wrong.</returns>
    public static string Break(Story story, int at, Fault fault = Fault.LoseReply)
    {
        try
        {
            Play(story, new(at, fault));
            return "";
        }
        catch (Exception e)
        {
            return e is PlayException ? e.Message : e.ToString();
        }
    }

    static BrokenLink Play(Story story, BrokenLink link)
    {
        story.Run(seat => seat with { Onlooker = link }, opens: false);
        return link;
    }

    public void Begins(PlayedGame game)
    {
        _game = game;
        game.Server.Faults = Pass;
        game.Server.Setup.OnAnswered = (path, call) => _asked[^1] = $"{path} " + string.Join(' ',
            new[] { "reason", "type", "receiveType", "subType", "activityName", "GameType", "feature", "command" }
                .Select(call.Text).Where(static text => text != ""));
    }

    /// <summary>From the failure until the player goes on where he was.</summary>
    public bool Holds =>
        _since < double.MaxValue && (OOPSTDialog.IsShowing || !_over && _game.Stage.Clock.Time < _since + Silent);

    public void Meets(PlayedGame game, UIDialog dialog, bool wanted)
    {
        if (dialog is not OOPSTDialog || _told || _since == double.MaxValue) return;
        (_told, _over) = (true, true);
        game.Errors.Forgive(nameof(OOPSTDialog));
        game.Stage.Post(() => dialog.Living()?.Node.Get<Button>("ContentPanel/BtnAccept")!.Clicked.Raise());
    }

    public void Picture(PlayedGame game, string title) { }

    /// <summary>The game's own thread waits meanwhile.</summary>
    Fault Pass(string path)
    {
        _asked.Add(path);
        if (_over || _asked.Count <= _at || _at < 0) return Fault.None;
        var now = _game.Stage.Clock.Time;
        _since = Math.Min(_since, now);
        if (_over = !_told && now > _since + Silent) return Fault.None;
        _game.Stage.Service(static () => new Device()).NetworkReachable = false;
        return _fault;
    }
}
