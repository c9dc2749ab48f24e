using Engine.Screens;
using Game.Slots.Data;
using Game.Slots.Design;
using Game.Slots.Runtime;
using Game.UI.Displays;

namespace Support.Machines;

/// <summary>
/// Every machine's story. The player looks around in it; then, for each feature, he enters it anew with the progress
/// that leads there, and plays the spin that brings it, with draws thrown away before. Nothing may stall, and the
/// scene must win and store what the rules alone do. Until it has, the bet can't be changed, no door opens, and a kill
/// loses nothing. A machine that is handled unlike others derives a story of its own from this one.
/// </summary>
/// <param name="machine">As the game calls it: "OrchardRiot".</param>
public class MachineStory(string machine) : Story
{
    const int ThrownAway = 150;

    readonly HashSet<string> _keys = [];
    PlayedGame _game = null!;
    Chance? _chance;
    List<object?> _pools = [];

    public static MachineLibrary Library { get; } = new(Engine.Files.Content.File("machines"));

    public override string Name => machine;

    // Without events: their prizes would count as the machine's.
    protected override Seat Seat => Seat.Seasoned with
    {
        Options = static options => options with { EventFolder = Path.Combine(options.DataFolder, "no events") },
    };

    /// <summary>False for a scene that draws what the player wins while it plays, in an order of its own.</summary>
    protected virtual bool WinsAsSimulated => true;

    static SlotServices Services => SlotServices.Current;
    static JackpotRoom Room => SlotController.Current!.machineGameState!.machineController.dataSwitch.jackpotRoom;

    /// <summary>Rare features that shall be played all the same.</summary>
    protected virtual string[] Wanted => [];

    /// <summary>What the player must do before he can spin.</summary>
    protected virtual void OnEntered(PlayedGame game) { }

    protected override void Play(PlayedGame game)
    {
        _game = game;
        LookAround();
        var scout = new Scout(machine, Library.Open(Library.Find(machine)!)!);
        _chance = new Chance(Services);
        Services.ThrownAway = ThrownAway;
        foreach (var take in scout.Takes(Wanted)) Play(take, scout);
        game.GoToLobby();
        var lacks = SceneAudit.Problems(Library, Library.Find(machine)!, ScreenLibrary.Of(Stage.Current));
        if (lacks.Count > 0) throw new PlayException(string.Join('\n', lacks));
    }

    void LookAround()
    {
        _game.Enter(machine);
        OnEntered(_game);
        _game.Picture("at rest");
        _game.Click("BottomBar/BtnInfo");
        _game.CloseDialogs();
        Spin();
        BetHighest();
        Spin();
        Agree("the first spins");
    }

    // With which the player plays for all that the machine has.
    void BetHighest()
    {
        if (UserProfile.Instance.currentBetNumber < Services.Bets.GetMaxBetForCurrentLevel())
            _game.Click("BottomBar/BtnMaxBet");
        _game.CloseDialogs();
    }

    void Play(Take take, Scout scout)
    {
        _game.GoToLobby();
        _keys.UnionWith(take.Stored.Keys);
        // A record that is gone starts afresh.
        Scout.Fill(Services.Store, _keys.Except(take.Stored.Keys).ToDictionary(key => key, object (_) => ""));
        Scout.Fill(Services.Store, take.Stored);
        _game.Enter(machine);
        BetHighest();
        OnEntered(_game);
        var expected = scout.Replay(take, take.Pick);
        var (before, bet) = (_game.Coins, UserProfile.Instance.currentBetNumber);
        _pools = [];
        foreach (var spin in take.Spins)
        {
            _game.Pick = spin % 12;
            _chance!.Begin(spin);
            Spin(spin == take.Spins[^1] ? new Camera(_game, take.Title, expected.Report.FreeRuns + 1) : null);
        }
        var won = _game.Coins - before + take.Spins.Length * bet;
        Agree(take.Title);
        if (take is { Title: Scout.Win or Scout.BigWin, Spins.Length: 1 } && _game.Number("BottomBar/Win") is var shown
            && !Near(shown, won, won, 1))
            throw _game.Failure($"{take.Title}: WIN says {shown}, but {won} were paid");
        if (take.Title is not (Scout.BigWin or Scout.Tension)) _game.Picture($"{take.Title}: after");
        if (WinsAsSimulated) Compare(take, scout, won);
    }

    void Spin(Camera? camera = null)
    {
        // Neither a level-up's coins nor the server's wish for this spin shall come in between.
        _game.Server.Setup.SetLevel(_game.Uid, UserProfile.Instance.lv);
        Services.GroupConfig?.Remove("Rtp");
        NotePools();
        _game.StartSpin();
        var (ran, meddler) = (true, new Meddler(_game));
        var (outbox, unforeseen, untold) = (BalanceOutbox.Instance, long.MaxValue, 0L);
        var balance = _game.Find("TopBar/Middle/Coins").GetBelow<IncreaseText>()!;
        _game.FinishSpin(() =>
        {
            meddler.Try();
            // As when a gift lands: that tells no win early, and takes back none that a dialog has counted.
            var shown = balance.target;
            UserProfile.Instance.JustSendMessage();
            if (balance.target != shown)
                throw _game.Failure($"Coins from elsewhere would change the balance by {balance.target - shown} more");
            if (outbox.Owed == 0) unforeseen = Math.Min(unforeseen, _game.Coins);
            untold = Math.Max(untold, _game.Coins - balance.display - outbox.Unseen);
            var runs = _game.Machine.machineController.State != GameState.READY;
            if (ran && !runs) _chance?.Rewind();
            camera?.Watch(stopped: ran && !runs);
            ran = runs;
            NotePools();
            return false;
        });
        _game.Settle();
        // Without a chance of its own, what follows a spin may come out otherwise than was written down.
        if (_chance != null && (unforeseen < _game.Coins || outbox.Owed != 0))
            throw _game.Failure($"A kill in this spin would have lost {_game.Coins - unforeseen} coins, "
                + $"and one after it brought {outbox.Owed}");
        if (untold > 0) throw _game.Failure($"A kill in this spin would have left {untold} coins untold");
        if (!_game.Within(2, () => outbox.Unseen == 0))
            throw _game.Failure($"The next start would tell of {outbox.Unseen} coins that have been shown");
    }

    // Pools come by push, whenever they like: the highest seen bound what they can have added.
    void NotePools()
    {
        for (var level = 0; level < Room.jackpotElements.Count; level++)
        {
            if (level == _pools.Count) _pools.Add(0L);
            if (Room.GetServerAddPoolCoins(level) > (long)_pools[level]!)
                _pools[level] = Room.GetServerAddPoolCoins(level);
        }
    }

    void Agree(string what)
    {
        var booked = _game.Server.Setup.Read(_game.Uid).Coins;
        _game.Within(5, () => _game.Number("TopBar/Middle/Coins") == _game.Coins);
        var shown = _game.Number("TopBar/Middle/Coins");
        if (shown != _game.Coins || booked != _game.Coins)
            throw _game.Failure($"After {what}, {shown} coins are shown, {_game.Coins} held and {booked} booked");
    }

    // The taps may have picked something else than was meant: any pick will do.
    void Compare(Take take, Scout scout, long won)
    {
        var fault = "";
        for (var other = 0; other < 12; other++)
        {
            var pick = (take.Pick + other) % 12;
            var least = scout.Replay(take, pick);
            var most = _pools.Count == 0 ? least : scout.Replay(take, pick, _pools);
            var differs = !Near(won, least.Coins, most.Coins, least.Report.Spins + least.Report.FreeRuns)
                ? $"the scene paid {won}, the simulator {least.Coins}. "
                    + "What a scene does to the rules belongs into a Simulate step too"
                : Difference(least);
            if (differs == null) return;
            if (fault == "") fault = differs;
        }
        throw _game.Failure($"{take.Title} (spin {take.Spins[^1]}): {fault}");
    }

    /// <summary>The first record that the game has stored otherwise than the simulator, or null.</summary>
    public static string? Difference(MachineSimulator expected) => ((SlotStore)expected.Services.Store).Values
        .Where(s => !Holds(Stored(s.Key, s.Value), s.Value))
        .Select(s => $"the scene stored {Stored(s.Key, s.Value)} as {s.Key}, the simulator {s.Value}")
        .FirstOrDefault();

    // Scenes reckon in single precision here and there, and cut off parts of coins.
    static bool Near(long coins, long least, long most, long spins) =>
        coins >= least - 2 * spins - least / 500_000 && coins <= most + 2 * spins + most / 500_000;

    // The scene may have looked at other bets, and so made records for them.
    static bool Holds(object stored, object expected) =>
        Json.ParseDict(stored as string) is { } all && Json.ParseDict(expected as string) is { } some
            ? some.All(member => Json.Write(member.Value) == Json.Write(all.GetValueOrDefault(member.Key)))
            : stored.Equals(expected);

    static object Stored(string key, object like) =>
        like is string ? Services.Store.GetStringDecrypt(key) : Services.Store.GetLong(key);

    /// <summary>Asks for pictures of a spin: running, after some of its stops, and of its bonus scene.</summary>
    sealed class Camera(PlayedGame game, string title, long stops)
    {
        readonly List<(long Frame, string What)> _due = [];
        long _frame, _stops, _inBonus, _inRespin;
        float _height;

        bool Plain => title is Scout.Win or Scout.BigWin or Scout.Tension;

        public void Watch(bool stopped)
        {
            if (++_frame == (title == Scout.Tension ? 130 : 50) && (!Plain || title == Scout.Tension))
                _due.Add((_frame, "running"));
            if (stopped && title is not (Scout.Tension or Scout.Win)
                && (++_stops <= 2 || _stops == stops / 2 + 1 || _stops == stops))
                _due.Add((_frame + 28, stops == 1 ? "stopped" : $"stop {_stops}"));
            if (stopped && _stops == stops && !Plain) _due.Add((_frame + 110, "later"));
            // A short series of respins is over before any other picture is due.
            if (!Plain && game.Machine.machineController.machineGameState.currentIsRespin && ++_inRespin is 70 or 170)
                _due.Add((_frame, _inRespin == 70 ? "respin" : "respin, later"));
            if (game.Machine.IsInBonusGame && ++_inBonus % 180 == 100 && _inBonus < 900)
                _due.Add((_frame, $"bonus {_inBonus / 180 + 1}"));
            WaitForView();
            foreach (var (frame, what) in _due)
                if (frame == _frame && game.Dialogs.Count == 0) game.Picture($"{title}: {what}");
        }

        // On the way to a bonus scene and back, half of either lies outside the window.
        void WaitForView()
        {
            var height = game.Machine.machineController.Node.WorldPosition.Y;
            if (game.Machine.IsInBonusGame && height != _height)
                for (var i = 0; i < _due.Count; i++)
                    if (_due[i].Frame == _frame) _due[i] = (_frame + 1, _due[i].What);
            _height = height;
        }
    }
}
