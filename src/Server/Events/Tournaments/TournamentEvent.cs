using System.Runtime.CompilerServices;

namespace Server.Events.Tournaments;

public sealed class TournamentRules : EventRules
{
    /// <summary>Seconds: a tournament, and the pause after it.</summary>
    public long Length = 840, Pause = 60;

    public int Rivals = 24;

    /// <summary>In usual bets: what the best rival wins, and the prizes from the first place on.</summary>
    public double Best = 150;

    public List<double> Prizes = [];

    /// <summary>Brings a prize that the player wasn't there for.</summary>
    public Dict Letter = [];
}

public sealed class TournamentState : EventState
{
    /// <summary>The tournament that the points belong to, and the player's usual bet when it began.</summary>
    public long Start, Usual;

    public bool Settled;
}

/// <summary>
/// Short contests, one after the other. The points are the wins that the server has booked; the game's own message only
/// says when a win may show.
/// </summary>
public sealed class TournamentEvent : LiveEvent<TournamentRules, TournamentState>
{
    private const int Shown = 3;
    private const string Won = "OpenTouramentWinDialog";

    private TournamentEvent() : base("Tournament") { }

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new TournamentEvent());
    }

    public override void OnStatus(Call call)
    {
        if (StateOf(call) is not { } state) return;
        Turn(call, state);
        call.Reply["tourament"] = Room(call, state);
    }

    public override void OnListening(Call call)
    {
        if (Joined(call) is { } state) call.Push(new Dict { ["tourament"] = Room(call, state) });
    }

    public override void OnDeal(Call call, string reason)
    {
        var win = reason == "brixaCardLuckSpin" ? DictionaryUtil.GetLongValue(call.Reply, 0, "LuckySpin", "Points")
            : Spin.Apart(call, reason)?.Win ?? 0;
        if (win > 0 && StateOf(call) is { } state) Count(call, state, win);
    }

    protected override Dict? News(Call call, TournamentState state) => null;

    protected override void OnSpin(Call call, TournamentState state, Spin spin) => Count(call, state, spin.Win);

    private Round At(Call call, long time)
    {
        var start = time - time % ((Rules(call).Length + Rules(call).Pause) * 1000);
        return new(0, start, start + Rules(call).Length * 1000);
    }

    private void Count(Call call, TournamentState state, long win)
    {
        Turn(call, state);
        if (call.Now < At(call, call.Now).End) state.Points += win;
    }

    /// <summary>Pays the tournament that is over, and enters the one that runs.</summary>
    private void Turn(Call call, TournamentState state)
    {
        var played = At(call, state.Start);
        if (!state.Settled && state.Points > 0 && call.Now >= played.End)
        {
            state.Settled = true;
            var rank = Board(call, state.Usual).Rank(call, Key, played, state.Points);
            if (rank <= Rules(call).Prizes.Count) Award(call, played, rank, Prize(call, state.Usual, rank));
        }
        if (At(call, call.Now).Start is var start && start != state.Start)
            (state.Start, state.Usual, state.Points, state.Settled) = (start, Bets.Usual(call), 0, false);
    }

    /// <summary>A night of automatic spins wins dozens: the next start puts together those that still wait.</summary>
    private void Award(Call call, Round played, long rank, long coins)
    {
        var para = new Dict { ["Rank"] = rank, ["ContentText"] = $"You finished the tournament in place {rank}!" };
        // When the next tournament is over too, it is no news to break into the spins with.
        var isNews = call.Now < At(call, played.End + Rules(call).Pause * 1000).End;
        if (!isNews) para["inbox"] = Rules(call).Letter.Copy();
        Rewards.Offer(call, $"{Key}{call.NextNumber()}", Won, isNews ? SettledBuff.Due : "EnterApp,BackLobby",
            [Awards.Of("Coins", coins)], para, Rewards.Late);
    }

    private Leaderboard Board(Call call, long usual) =>
        new() { Rivals = Rules(call).Rivals, Best = Rules(call).Best * usual };

    private long Prize(Call call, long usual, int rank) => (long)(Rules(call).Prizes[rank - 1] * usual);

    private string Room(Call call, TournamentState state)
    {
        var round = At(call, call.Now);
        var (points, usual) = state.Start == round.Start ? (state.Points, state.Usual) : (0, Bets.Usual(call));
        var rows = Board(call, usual).Standings(call, Key, round, points);
        if (points == 0) rows.Add(new Standing(Person.Of(call.Player), 0, rows.Count + 1));
        var own = rows.FindIndex(row => row.Who.Uid == call.Player.Uid);
        var running = call.Now < round.End;
        var first = running ? Math.Clamp(own - 1, 0, rows.Count - Shown) : 0;
        return Json.Write(new Dict
        {
            ["status"] = running ? 1L : 0L, ["count"] = (long)rows.Count,
            ["leftTime"] = (round.End + (running ? 0 : Rules(call).Pause * 1000) - call.Now + 999) / 1000,
            [running ? "tourUsers" : "awardUsers"] =
                rows.Skip(first).Take(Shown).Select(static row => (object?)row.Row("points")).ToList(),
            ["awardCoins"] = Rules(call).Prizes.Select((_, i) => (object?)Prize(call, usual, i + 1)).ToList(),
        });
    }
}
