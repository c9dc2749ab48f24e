using Game.Slots.Runtime;
using Server;

namespace Support.Wear;

/// <summary>
/// Taps whatever can be tapped, over a link that loses, delays and repeats, with restarts and skipped days. After each stint it
/// has to find its way back to the lobby, where coins and gems must be the server's. Any logged error ends it.
/// </summary>
public sealed class Monkey
{
    const double Stint = 300, LongestWayHome = 1500;
    const int FaultOneIn = 150;

    static readonly Fault[] Faults = [Fault.LoseRequest, Fault.LoseReply, Fault.Delay, Fault.Repeat];

    readonly PlayedGame _game;
    readonly Random _chance, _network;
    readonly Dictionary<string, int> _tapped = [];
    readonly Queue<string> _trail = [];
    double _played;

    Monkey(PlayedGame game, int seed) => (_game, _chance, _network) = (game, new(seed), new(seed));

    /// <returns>How many different things it has tapped.</returns>
    /// <exception cref="PlayException">With the last taps.</exception>
    public static int Play(int seed, TimeSpan time)
    {
        using var game = new PlayedGame(Seat.Seasoned with { AllEvents = true, Seed = seed });
        var monkey = new Monkey(game, seed);
        try
        {
            while (monkey._played < time.TotalSeconds) monkey.PlayStint(Math.Min(Stint, time.TotalSeconds));
        }
        catch (Exception e)
        {
            var said = e is PlayException ? e.Message : e.ToString();
            game.Errors.Forgive("");
            throw new PlayException($"{said}\nafter {monkey._played / 60:0} minutes and these taps:\n  {string.Join("\n  ", monkey._trail)}");
        }
        return monkey._tapped.Count;
    }

    void PlayStint(double seconds)
    {
        _game.Server.Faults = _ =>
        {
            lock (_network) return _network.Next(FaultOneIn) == 0 ? Faults[_network.Next(Faults.Length)] : Fault.None;
        };
        for (var end = _played + seconds; _played < end;) Move(homeward: false);
        _game.Server.Faults = null;
        if (_chance.Next(6) == 0) Restart(killed: true);
        GoHome();
        var booked = _game.Server.Setup.Read(AccountManager.Instance.uid);
        var held = (UserProfile.Instance.coin, UserProfile.Instance.gems);
        if (held != (booked.Coins, booked.Gems)) throw _game.Failure($"The game holds {held} coins and gems, the server {(booked.Coins, booked.Gems)}");
        if (_chance.Next(4) == 0) Restart(killed: false);
        else if (_chance.Next(8) == 0) _game.Skip(_chance.NextDouble() * 2);
    }

    void Restart(bool killed)
    {
        var days = _chance.Next(3) == 0 ? _chance.NextDouble() * 9 : 0;
        Note($"({(killed ? "killed" : "closed")}, back after {days:0.0} days)");
        _game.Restart(days, killed);
    }

    void GoHome()
    {
        var (end, quiet) = (_played + LongestWayHome, 0);
        while (quiet < 6)
        {
            if (_played > end) throw _game.Failure("No tap leads back to the lobby");
            var home = _game.Scene == "Lobby" && _game.Dialogs.Count == 0;
            if (home) Pass(0.5);
            else Move(homeward: true);
            quiet = home && BalanceOutbox.Instance.Count == 0 ? quiet + 1 : 0;
        }
    }

    void Move(bool homeward)
    {
        var offered = Offered();
        if (homeward) offered = Homeward(offered);
        // Else it would seldom stay long enough for a feature, or see the machines at the lobby's far end.
        else if (offered.Find(node => node.Name is "BtnSpin" or "BtnNext") is { } usual && _chance.Next(3) > 0) offered = [usual];
        if (offered.Count > 0) Tap(offered.MinBy(node => (_tapped.GetValueOrDefault(node.Path) + 1) * (0.2 + _chance.NextDouble()))!);
        // Now and then the next tap comes before anything has moved.
        Pass(_chance.Next(8) == 0 ? 0.05 : 0.3 + _chance.NextDouble());
    }

    List<Node> Homeward(List<Node> offered)
    {
        if (offered.Find(node => node.Name is "BtnClose" or "BtnHome") is { } way && _chance.Next(5) > 0) return [way];
        if (_game.Dialogs.Count > 0 || SlotController.Current?.machineGameState is not { } machine) return offered;
        // In a machine it only plays to their end what is under way: a bonus, or automatic spins.
        return machine.IsInBonusGame || machine.IsInFeatureGame ? offered : offered.FindAll(node => node.Name == "BtnSpin" && machine.autoRun);
    }

    List<Node> Offered() => [.. _game.Stage.Root.GetAllBelow<IPressable>(hidden: false).OfType<Component>()
        .Where(control => control.Enabled && control is not Control { Interactable: false }).Select(control => control.Node).Where(Reaches)];

    bool Reaches(Node node)
    {
        _game.Input.Move(node.ToWorld(node.Corner + node.Size / 2));
        return _game.Input.Pointer.Over?.IsUnder(node) == true;
    }

    void Tap(Node node)
    {
        if (!Reaches(node)) return;
        Note(node.Path);
        _tapped[node.Path] = _tapped.GetValueOrDefault(node.Path) + 1;
        var swiped = node.Get<IDraggable>() is { Draggable: true };
        _game.Input.Press();
        _game.Input.Release();
        if (swiped && node.Exists() && Reaches(node)) _game.Input.Drag(node, new(160, -160), 0.1);
    }

    void Pass(double seconds)
    {
        _game.Wait(seconds);
        _played += seconds;
        // Over such a link the game may ask for what is gone meanwhile, and the server is right to say no.
        _game.Errors.Forgive(" refused: ");
        if (_game.Errors.ToString() != "") throw _game.Failure("An error was logged");
    }

    void Note(string what)
    {
        _trail.Enqueue(what);
        if (_trail.Count > 8) _trail.Dequeue();
    }
}
