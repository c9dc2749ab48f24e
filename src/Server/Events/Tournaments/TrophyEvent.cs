using System.Runtime.CompilerServices;

namespace Server.Events.Tournaments;

public sealed class TrophyRules : EventRules
{
    public int Rivals = 49, Kept = 10;

    /// <summary>The best rival's win of a week and of all time, in bets.</summary>
    public double Weekly = 300, World = 1500;
}

public sealed class TrophyWin
{
    public long Coins, Bet, Time;
}

public sealed class TrophyState : EventState
{
    /// <summary>By machine: the player's best wins, and the best of the week in which it was last played.</summary>
    public Dictionary<string, List<TrophyWin>> Best = [];

    public Dictionary<string, TrophyWin> OfWeek = [];
}

/// <summary>Each machine's biggest wins.</summary>
public sealed class TrophyEvent : LiveEvent<TrophyRules, TrophyState>
{
    private const long Week = 7 * TimeMark.Day, FirstMonday = 4 * TimeMark.Day;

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
        if (spin.Win <= spin.Bet) return;
        var win = new TrophyWin { Coins = spin.Win, Bet = spin.Bet, Time = call.Now };
        state.Best[spin.Machine] = [.. (state.Best.GetValueOrDefault(spin.Machine) ?? []).Append(win)
            .OrderByDescending(static best => best.Coins).Take(Rules(call).Kept)];
        if (!(OfWeek(call, state, spin.Machine)?.Coins >= win.Coins)) state.OfWeek[spin.Machine] = win;
    }

    public override void OnDeal(Call call, string reason)
    {
        if (Spin.Apart(call, reason) is { Bet: > 0 } won && StateOf(call) is { } state) OnSpin(call, state, won);
    }

    private static long Monday(Call call) => call.Now - (call.Now - FirstMonday) % Week;

    private static TrophyWin? OfWeek(Call call, TrophyState state, string machine) =>
        state.OfWeek.GetValueOrDefault(machine) is { } win && win.Time >= Monday(call) ? win : null;

    private void SendBoard(Call call)
    {
        var (state, machine, me) = (Playing(call), call.Text("themeName"), Person.Of(call.Player));
        var best = state.Best.GetValueOrDefault(machine) ?? [];
        IEnumerable<(Person Who, TrophyWin? Win)> wins = call.Text("type") switch
        {
            "personal" => best.Select(win => (Who: me, Win: (TrophyWin?)win)),
            "weekly" => Others(call, machine, Monday(call), Rules(call).Weekly)
                .Prepend((me, OfWeek(call, state, machine))),
            "world" => Others(call, machine, 0, Rules(call).World).Prepend((me, best.FirstOrDefault())),
            _ => throw new Refusal("No such board"),
        };
        call.Reply["Users"] = wins.Where(static row => row.Win != null).OrderByDescending(static row => row.Win!.Coins)
            .Select(static (row, i) => (object?)new Dict(row.Who.Row())
            {
                ["rank"] = i + 1L, ["iconUrl"] = row.Who.Avatar, ["winCoins"] = row.Win!.Coins, ["bet"] = row.Win.Bet,
                ["multiplier"] = (double)row.Win.Coins / row.Win.Bet, ["time"] = row.Win.Time,
            }).ToList();
    }

    /// <summary>A week's wins come in as it goes on; those of all time lie in the year before it.</summary>
    /// <param name="week">Its start; 0 for all time.</param>
    private IEnumerable<(Person Who, TrophyWin? Win)> Others(Call call, string machine, long week, double best)
    {
        var (rivals, count) = (Rivals.Of(call, Key + machine, week), Rules(call).Rivals);
        var year = call.Now - call.Now % (52 * Week);
        for (var i = 0; i < count; i++)
        {
            var when = rivals.Chance(i, 10);
            var time = week > 0 ? week + (long)(when * when * when * Week) : year - (long)(when * 52 * Week);
            var bet = Bets.Usual(call) * (1 + (int)(5 * rivals.Chance(i, 11)));
            var times = Math.Round(2 * best * Math.Exp(-2.8 * (i + rivals.Chance(i, 12)) / count)) / 2;
            if (time <= call.Now) yield return (rivals[i],
                new() { Coins = (long)(bet * times), Bet = bet, Time = time });
        }
    }
}
