using Game.Features.Entry;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Server.Events.Album;
using Server.Features;

namespace Support.Wear;

/// <summary>The evening of one day of a <see cref="Regular"/>.</summary>
/// <param name="Bet">The last one that he has made.</param>
/// <param name="Most">The source that has given most on this day, besides the machines.</param>
/// <param name="Dry">Visits that ended early, for lack of coins.</param>
/// <param name="Ultra">How many of the spins had the Ultra Bet.</param>
/// <param name="Groups">Of the album, those that are full.</param>
/// <param name="Unasked">The dialogs that have met him.</param>
public sealed record Evening(int Day, int Level, long Coins, long Bet, long MaxBet, int Spins, long Staked, long Given,
    KeyValuePair<string, long> Most, int Dry, int Ultra, int Groups, IReadOnlyList<Row> Unasked);

/// <summary>
/// A newcomer who keeps a <see cref="Habit"/> by the shipped calendar. He collects what waits, plays the events for as
/// long as they answer, and bets as much as his balance bears.
/// </summary>
public sealed class Regular : Wanderer
{
    /// <summary>He wants coins for so many spins.</summary>
    const int Cushion = 200;

    const int FruitlessTaps = 14;
    const double LongestErrand = 240;

    static readonly string[] Tempting = ["Accept", "Collect", "Claim", "Spin", "Roll", "Play", "Open", "Start", "Pick"];

    readonly Habit _habit;
    readonly Ledger _ledger;
    readonly Interruptions _unasked;
    int _dry, _ultra;

    Regular(PlayedGame game, Habit habit, Ledger ledger, Interruptions unasked, int seed) : base(game, seed) =>
        (_habit, _ledger, _unasked) = (habit, ledger, unasked);

    static UserProfile Player => UserProfile.Instance;

    /// <param name="seat">Who he is at first.</param>
    public static Ledger Live(Seat seat, Habit habit, int days, Action<Evening> evening)
    {
        var unasked = new Interruptions();
        using var game = new PlayedGame(seat with { Greeted = true, ByCalendar = true, Onlooker = unasked });
        var ledger = new Ledger();
        game.Server.Setup.OnAnswered = ledger.Note;
        var player = new Regular(game, habit, ledger, unasked, seat.Seed);
        try
        {
            for (var day = 1; day <= days; day++) evening(player.PlayDay(day));
        }
        catch (Exception e)
        {
            throw player.WithTrail(e);
        }
        return ledger;
    }

    Evening PlayDay(int day)
    {
        var (morning, spins, staked, given) = (game.Now, _ledger.Spins, _ledger.Staked, _ledger.Given);
        var before = new Dictionary<string, long>(_ledger.Sources);
        (_dry, _ultra, _unasked.Day) = (0, 0, day);
        for (var visit = 1; ; visit++)
        {
            Visit(buys: visit == 1 && day % 3 == 0);
            if (visit == _habit.Visits) break;
            ComeBack(morning + visit * 5 * 3_600_000L);
        }
        var evening = new Evening(day, Player.lv, Player.coin, Player.currentBetNumber,
            BetConfig.GetInstance().GetMaxBetForCurrentLevel(), _ledger.Spins - spins, _ledger.Staked - staked,
            _ledger.Given - given, _ledger.MostSince(before), _dry, _ultra, FullGroups(),
            _unasked.Rows.FindAll(row => row.Day == day));
        ComeBack(morning + 24 * 3_600_000L);
        return evening;
    }

    int FullGroups()
    {
        var full = 0;
        game.Server.Setup.Change(game.Uid, call => full = FeatureTable.Get<AlbumEvent>().StateOf(call)?.Counts
            .Chunk(AlbumRules.GroupSize).Count(static group => !group.Contains(0)) ?? 0);
        return full;
    }

    void ComeBack(long time)
    {
        _unasked.Begin();
        game.Restart(Math.Max(0, time - game.Now) / 86_400_000.0);
    }

    void Visit(bool buys)
    {
        _unasked.During(game, "arrival");
        GoHome();
        Errands();
        if (_habit.Buys != "" && (buys
            || Player.coin < Cushion * BetConfig.GetInstance().GetMaxBetForCurrentLevel() / 10))
        {
            game.Buy(_habit.Buys);
            GoHome();
        }
        for (var (half, solvent) = (0, true); half < 2 && solvent; half++)
        {
            solvent = Spin(_habit.Minutes * 30);
            if (solvent && SlotController.Current != null) Leave();
            GoHome();
        }
        Errands();
    }

    void Leave()
    {
        while (game.Machine.nextHasLock) SpinOnce();
        _unasked.During(game, "spin");
        if (SlotController.Current == null) return;
        _unasked.During(game, "way back", () => game.GoToLobby());
    }

    void SpinOnce()
    {
        var level = Player.lv;
        if (UltraBetManager.Instance.CheckSpinIsUseUltraBet()) _ultra++;
        _unasked.During(game, "spin", () =>
        {
            game.Spin();
            Pass(Player.lv > level ? 4.5 : 0.5);
        }, pause: 0);
    }

    /// <returns>False when the coins have run out.</returns>
    bool Spin(double seconds)
    {
        var open = DataConfigManager.GetInstance().slotMachineConfigs
            .FindAll(static machine => machine.requiredLevel <= Player.lv && !machine.IsNewMachine
                && !machine.IsOverVersion());
        _unasked.During(game, "way in", () => game.Enter(open[chance.Next(open.Count)].name));
        var (ladder, start) = (BetConfig.GetInstance(), game.Stage.Clock.Time);
        for (var spins = 0; game.Stage.Clock.Time < start + seconds && SlotController.Current != null; spins++)
        {
            while (Player.currentBetNumber > Player.coin / Cushion && ladder.CanFall() && Press("BtnLess")) { }
            while (spins % 20 == 0 && NextBet(ladder) <= Player.coin / Cushion && Press("BtnMore")) { }
            if (Player.coin < Player.currentBetNumber)
            {
                _dry++;
                return false;
            }
            SpinOnce();
        }
        played += seconds;
        return true;
    }

    /// <summary>Above the ladder stands the Ultra Bet, while it is offered.</summary>
    static long NextBet(BetConfig ladder) => ladder.GetCurrentBetIndex() < ladder.GetMaxIndexForCurrentLevel()
        ? ladder.currentBet[ladder.GetCurrentBetIndex() + 1].bet
        : ladder.CanRise() ? UltraBetManager.Instance.ultraBet : long.MaxValue;

    /// <returns>Whether the bet has changed.</returns>
    bool Press(string button)
    {
        var before = Player.currentBetNumber;
        _unasked.During(game, "spin", game.CloseDialogs, pause: 0);
        if (game.Shows("BottomBar/" + button)) Tap(game.Find("BottomBar/" + button));
        _unasked.Begin();
        Pass(0.2);
        return Player.currentBetNumber != before;
    }

    /// <summary>The hourly bonus, the inbox, and each button of the strip.</summary>
    void Errands()
    {
        var strip = game.Find("BottomBar").GetAllBelow<PendantItem>(hidden: false)
            .Select(static item => item.Node.Name);
        foreach (var door in (string[])["Hourly/BtnCollect", "Hourly/BtnCollect", "BtnMail", .. strip])
        {
            if (!game.Shows(door)) continue;
            Tap(game.Find(door));
            Pass(1.5);
            Rummage();
            GoHome();
        }
    }

    /// <summary>Taps around in the open dialogs. What has led to a move is tried again first.</summary>
    void Rummage()
    {
        Dictionary<string, int> tried = [];
        for (var (end, fruitless) = (played + LongestErrand, 0); fruitless < FruitlessTaps && played < end;)
        {
            if (game.Dialogs.Count == 0 || game.Scene != "Lobby") return;
            var moves = _ledger.Moves;
            var next = Offered().MinBy(node =>
                (tried.GetValueOrDefault(node.Path) + Reluctance(node)) * (1 + chance.NextDouble()));
            if (next != null) Tap(next);
            var path = next?.Path ?? "";
            Pass(1.5);
            tried[path] = _ledger.Moves > moves ? 0 : tried.GetValueOrDefault(path) + 1;
            fruitless = _ledger.Moves > moves ? 0 : fruitless + 1;
        }
    }

    static double Reluctance(Node node) =>
        node.Name is "BtnClose" or "BtnInfo" or "BtnGo" ? 3 : Tempting.Any(node.Name.Contains) ? 0.1 : 1.5;

    /// <summary>He buys only when he means to.</summary>
    protected override List<Node> Offered() =>
        base.Offered().FindAll(static node =>
            !node.Path.EndsWith("LocalStoreDialog/ContentPanel/BtnAccept", StringComparison.Ordinal));
}
