using Server.Requests;

namespace Support.Wear;

/// <summary>Where a player's coins have come from, as the server has booked them.</summary>
public sealed class Ledger
{
    public const string Machines = "machines", LevelUps = "level-ups";

    /// <summary>Reasons under which a machine pays besides its spins.</summary>
    static readonly string[] Played = ["spin", "bonusgame", "freespintrigger", "JackpotWin"];

    public Dictionary<string, long> Sources { get; } = [];
    public long Staked { get; private set; }
    public int Spins { get; private set; }

    /// <summary>Requests by which something was claimed or played.</summary>
    public int Moves { get; private set; }

    /// <summary>All that didn't come from the reels.</summary>
    public long Given => Sources.Where(static source => source.Key != Machines).Sum(static source => source.Value);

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
        if (reason == "spin" && !call.Flag("freeRun")) (Staked, Spins) = (Staked + call.Number("bet"), Spins + 1);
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
