using Server.Requests;

namespace Support.Wear;

/// <summary>Where a player's coins have come from, as the server has booked them.</summary>
public sealed class Ledger
{
    public const string Machines = "machines", LevelUps = "level-ups";

    /// <summary>Reasons under which a machine pays besides its spins.</summary>
    static readonly string[] Played = ["spin", "bonusgame", "freespintrigger", "JackpotWin"];

    double _gainInBets;
    long _bet = long.MaxValue;

    public Dictionary<string, long> Sources { get; } = [];
    public long Staked { get; private set; }
    public int Spins { get; private set; }

    /// <summary>What the machines have paid, as if every spin had had the same bet: 1 is all that was staked.</summary>
    public double Return => 1 + _gainInBets / Math.Max(1, Spins);

    /// <summary>Requests by which something was claimed or played.</summary>
    public int Moves { get; private set; }

    /// <summary>All that didn't come from the reels.</summary>
    public long Given => Sources.Where(static source => source.Key != Machines).Sum(static source => source.Value);

    /// <param name="before">An earlier copy of <see cref="Sources"/>.</param>
    public KeyValuePair<string, long> MostSince(Dictionary<string, long> before) => Sources
        .Where(static source => source.Key != Machines)
        .Select(source => KeyValuePair.Create(source.Key, source.Value - before.GetValueOrDefault(source.Key)))
        .DefaultIfEmpty(new("", 0)).MaxBy(static source => source.Value);

    public void Note(string path, Call call)
    {
        var (reason, gain) = (call.Text("reason"), call.Gain);
        if (path == "receiveReward" || path == "hr" && reason != "spin") Moves++;
        if (!Played.Contains(reason))
        {
            Add(SourceOf(path, call), gain);
            return;
        }
        var levels = DictionaryUtil.GetLongByKey(call.Reply, "lvUpBonus");
        Add(LevelUps, levels);
        Add(Machines, gain - levels);
        if (reason == "spin" && !call.Flag("freeRun"))
        {
            _bet = call.Number("bet");
            (Staked, Spins) = (Staked + _bet, Spins + 1);
        }
        _gainInBets += (double)(gain - levels) / _bet;
    }

    void Add(string source, long coins)
    {
        if (coins != 0) Sources[source] = Sources.GetValueOrDefault(source) + coins;
    }

    static string SourceOf(string path, Call call) =>
        ((string[])["EventID", "receiveType", "taskName", "reason", "type"])
        .Select(key => new string([.. call.Text(key).TakeWhile(char.IsAsciiLetter)]))
        .FirstOrDefault(static name => name != "") ?? path;
}
