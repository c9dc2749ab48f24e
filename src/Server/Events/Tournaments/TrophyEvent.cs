/*
 * Keeps the player's biggest wins on each machine and serves them as personal, weekly and world
 * boards. OnSpin stores wins above the bet and joins a run of free spins or respins into one
 * growing win. SendBoard sets these beside rivals' wins, which Others works out on request from
 * the machine, the week and the history of usual bets. Grow must run before Others, which falls
 * back on the first entry of that history.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.Tournaments;

public sealed class TrophyRules : EventRules
{
    public int Rivals = 49, Kept = 10;

    /// <summary>The best rival's win of a usual week and of the luckiest one, in bets.</summary>
    public double Weekly = 300, World = 1500;
}

/// <summary>
/// Also serves as an entry of Usual, where Bet and Time are set and Coins stays 0.
/// </summary>
public sealed class TrophyWin
{
    public long Coins, Bet, Time;
}

public sealed class TrophyState : EventState
{
    /// <summary>By machine: the player's best wins, and the best of the week in which it was last played.</summary>
    public Dictionary<string, List<TrophyWin>> Best = [];

    public Dictionary<string, TrophyWin> OfWeek = [];

    /// <summary>The free spins that go on, and the respins: the game shows each as one win.</summary>
    public TrophyWin? FreeSpins, Respins;

    /// <summary>The player's usual bets, each with the moment from which the others play by it too.</summary>
    public List<TrophyWin> Usual = [];
}

/// <summary>
/// Each machine's biggest wins. Those of others stay as they are: only later ones follow the player's level.
/// </summary>
public sealed class TrophyEvent : LiveEvent<TrophyRules, TrophyState>
{
    /// <summary>
    /// Time counts from 1 January 1970, a Thursday, so the first Monday comes four days later.
    /// </summary>
    private const long Week = 7 * TimeMark.Day, FirstMonday = 4 * TimeMark.Day;

    /// <summary>Weeks whose wins the world's board remembers.</summary>
    private const int Remembered = 52;

    private TrophyEvent() : base("Trophy") { }

    [ModuleInitializer]
    internal static void Register()
    {
        var trophies = new TrophyEvent();
        FeatureTable.Add(trophies);
        Claims.AddRank("MachineRank", trophies.SendBoard);
    }

    protected override Dict? News(Call call, TrophyState state) => null;

    protected override void OnSpin(Call call, TrophyState state, Spin spin)
    {
        Grow(call, state);
        var win = new TrophyWin { Coins = spin.Win, Bet = spin.Bet, Time = call.Now };
        var best = state.Best.GetValueOrDefault(spin.Machine) ?? [];
        // A paid spin ends both runs. GoOn changes win itself, so the tests below see the total of
        // the run, not the single spin.
        if (spin.Cost > 0) state.FreeSpins = state.Respins = null;
        else if (spin.InFreeSpins) state.FreeSpins = GoOn(state.FreeSpins);
        else if (call.Flag("isRespinSum")) state.Respins = GoOn(state.Respins);
        if (win.Coins <= spin.Bet) return;
        state.Best[spin.Machine] =
            [.. best.Append(win).OrderByDescending(static row => row.Coins).Take(Rules(call).Kept)];
        // A comparison with null is false, so the negation also stores the first win of a week.
        if (!(OfWeek(call, state, spin.Machine)?.Coins >= win.Coins)) state.OfWeek[spin.Machine] = win;

        // With a bet of 100, free spins that win 80, 50 and 200 give totals of 80, 130 and 330.
        // The first isn't stored, the second is, and the third takes out the row of 130 before 330
        // goes in. The run keeps the time of its first spin, by which that row is found.
        TrophyWin GoOn(TrophyWin? run)
        {
            if (run == null) return win;
            (win.Coins, win.Time) = (win.Coins + run.Coins, run.Time);
            best.RemoveAll(row => row.Time == run.Time && row.Coins == run.Coins);
            return win;
        }
    }

    public override void OnDeal(Call call, string reason)
    {
        // A bet of 0 is turned away, since the board's multiplier divides by it.
        if (Spin.Apart(call, reason) is { Bet: > 0 } won && StateOf(call) is { } state) OnSpin(call, state, won);
    }

    /// <summary>
    /// On day 10.5, 6.5 days have passed since the Monday of day 4, so the result is day 4.
    /// </summary>
    private static long Monday(Call call) => call.Now - (call.Now - FirstMonday) % Week;

    /// <summary>
    /// Nothing clears a stored win on Monday; an older one is passed over here until a new one
    /// replaces it.
    /// </summary>
    private static TrophyWin? OfWeek(Call call, TrophyState state, string machine) =>
        state.OfWeek.GetValueOrDefault(machine) is { } win && win.Time >= Monday(call) ? win : null;

    private void SendBoard(Call call)
    {
        var (state, machine, me) = (Playing(call), call.Text("themeName"), Person.Of(call.Player));
        Grow(call, state);
        var best = state.Best.GetValueOrDefault(machine) ?? [];
        // The stored wins are in falling order, so the first is the player's record. The world
        // board cuts the rivals of 52 weeks to the size of one week's field before it adds the
        // player, who therefore can't be cut.
        IEnumerable<(Person Who, TrophyWin? Win)> wins = call.Text("type") switch
        {
            "personal" => best.Select(win => (Who: me, Win: (TrophyWin?)win)),
            "weekly" => Others(call, state, machine, Monday(call)).Prepend((me, OfWeek(call, state, machine))),
            "world" => Enumerable.Range(0, Remembered)
                .SelectMany(ago => Others(call, state, machine, Monday(call) - ago * Week))
                .OrderByDescending(static row => row.Win!.Coins).Take(Rules(call).Rivals)
                .Prepend((me, best.FirstOrDefault())),
            _ => throw new Refusal("No such board"),
        };
        // The sort is stable and the player comes first, so he ranks above a rival with equal
        // coins. Ranks are given after missing wins are dropped.
        call.Reply["Users"] = wins.Where(static row => row.Win != null).OrderByDescending(static row => row.Win!.Coins)
            .Select(static (row, i) => (object?)new Dict(row.Who.Row())
            {
                ["rank"] = i + 1L, ["iconUrl"] = row.Who.Avatar, ["winCoins"] = row.Win!.Coins, ["bet"] = row.Win.Bet,
                ["multiplier"] = (double)row.Win.Coins / row.Win.Bet, ["time"] = row.Win.Time,
            }).ToList();
    }

    private static void Grow(Call call, TrophyState state)
    {
        // An empty list gives null, which differs from any bet, so the first call adds an entry.
        if (state.Usual.LastOrDefault()?.Bet != Bets.Usual(call))
            state.Usual.Add(new() { Bet = Bets.Usual(call), Time = call.Now });
    }

    /// <summary>A week's wins come in as it goes on.</summary>
    private IEnumerable<(Person Who, TrophyWin? Win)> Others(Call call, TrophyState state, string machine, long week)
    {
        var (rivals, rules) = (Rivals.Of(call, Key + machine, week), Rules(call));
        for (var i = 0; i < rules.Rivals; i++)
        {
            // Cubing draws the wins towards the start of the week: a chance of 0.5 gives an eighth
            // of it, 21 hours in.
            var when = rivals.Chance(i, 10);
            var time = week + (long)(when * when * when * Week);
            if (time > call.Now) continue;
            // The bet of that time is used, so a later change leaves earlier wins as they were.
            // Times before the first entry take that entry.
            var usual = state.Usual.FindLast(step => step.Time <= time) ?? state.Usual[0];
            var bet = usual.Bet * (1 + (int)(5 * rivals.Chance(i, 11)));
            // Only rival 0 can go beyond Weekly: by the default rules a chance of 0 gives 300
            // bets, 0.5 about 449, and 1 would give 1500.
            var best = i > 0 ? rules.Weekly
                : rules.Weekly * Math.Pow(rules.World / rules.Weekly, Math.Pow(rivals.Chance(i, 13), 2));
            // Wins shrink as i grows and are rounded to half bets: i = 24 of 49 with a chance of
            // 0.5 gives 300 * e^-1.4, which becomes 74.
            var times = Math.Round(2 * best * Math.Exp(-2.8 * (i + rivals.Chance(i, 12)) / rules.Rivals)) / 2;
            yield return (rivals[i], new() { Coins = (long)(bet * times), Bet = bet, Time = time });
        }
    }
}
