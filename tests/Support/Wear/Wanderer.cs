using Game.Slots.Runtime;

namespace Support.Wear;

/// <summary>A player who knows no screen: he sees what can be tapped, and prefers what he has tapped least.</summary>
public abstract class Wanderer(PlayedGame game, int seed)
{
    const double LongestWayHome = 1500;

    protected readonly PlayedGame game = game;
    protected readonly Random chance = new(seed);
    protected readonly Dictionary<string, int> tapped = [];

    /// <summary>Game seconds.</summary>
    protected double played;

    readonly Queue<string> _trail = [];
    Node? _last;

    protected Action<string>? Diary { get; init; }

    /// <summary>An error with the last taps before it.</summary>
    protected PlayException WithTrail(Exception error)
    {
        var said = error is PlayException ? error.Message : error.ToString();
        game.Errors.Forgive("");
        return new($"{said}\nafter {played / 60:0} minutes and these taps:\n  {string.Join("\n  ", _trail)}");
    }

    protected void GoHome()
    {
        var (end, quiet) = (played + LongestWayHome, 0);
        while (quiet < 6)
        {
            if (played > end) throw game.Failure("No tap leads back to the lobby");
            var home = game.Scene == "Lobby" && game.Dialogs.Count == 0;
            if (home) Pass(0.5);
            else Move(homeward: true);
            quiet = home && BalanceOutbox.Instance.Count == 0 ? quiet + 1 : 0;
        }
    }

    protected void Move(bool homeward)
    {
        var offered = Offered();
        if (homeward) offered = Homeward(offered);
        // Who sees no answer taps again.
        else if (Errands.Of(game.Stage).Open && offered.Contains(_last!) && chance.Next(2) == 0) offered = [_last!];
        // Else it would seldom stay long enough for a feature, or see the machines at the lobby's far end.
        else if (offered.Find(node => node.Name is "BtnSpin" or "BtnNext") is { } usual && chance.Next(3) > 0)
            offered = [usual];
        if (offered.Count > 0) Tap(
            offered.MinBy(node => (tapped.GetValueOrDefault(node.Path) + 1) * (0.2 + chance.NextDouble()))!);
        // Now and then the next tap comes before anything has moved.
        Pass(chance.Next(8) == 0 ? 0.05 : 0.3 + chance.NextDouble());
    }

    List<Node> Homeward(List<Node> offered)
    {
        if (offered.Find(node => node.Name is "BtnClose" or "BtnHome") is { } way && chance.Next(5) > 0) return [way];
        if (game.Dialogs.Count > 0 || SlotController.Current?.machineGameState is not { } machine) return offered;
        // In a machine it only plays to their end what is under way: a bonus, held reels, or automatic spins.
        return machine.IsInBonusGame || machine.IsInFeatureGame ? offered
            : offered.FindAll(node => node.Name == "BtnSpin" && (machine.autoRun || machine.nextHasLock));
    }

    protected virtual List<Node> Offered() => game.Offered();

    protected void Tap(Node node)
    {
        if (!game.Reaches(node)) return;
        Note(node.Path);
        _last = node;
        tapped[node.Path] = tapped.GetValueOrDefault(node.Path) + 1;
        var swiped = node.Get<IDraggable>() is { Draggable: true };
        game.Input.Press();
        game.Input.Release();
        if (swiped && node.Exists() && game.Reaches(node)) game.Input.Drag(node, new(160, -160), 0.1);
    }

    protected void Pass(double seconds)
    {
        game.Wait(seconds);
        played += seconds;
        Excuse();
        if (game.Errors.ToString() != "") throw game.Failure("An error was logged");
    }

    /// <summary>Takes away the errors that he has caused on purpose.</summary>
    protected virtual void Excuse() { }

    protected void Note(string what)
    {
        Diary?.Invoke($"{game.Now} {what} {game.Coins} {UserProfile.Instance.gems}");
        _trail.Enqueue(what);
        if (_trail.Count > 8) _trail.Dequeue();
    }
}
