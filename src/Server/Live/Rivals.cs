namespace Server.Live;

/// <summary>
/// A crowd of imagined players for ranks, leagues and clubs. Nothing of it is stored: who they are follows from a seed
/// and "rules/rivals.json", and what they have scored from the time.
/// </summary>
public sealed class Rivals
{
    private sealed class Table
    {
        public List<string> Names = [], Endings = [], Avatars = [], Frames = [];
    }

    private readonly Table table;
    private readonly ulong seed;
    private readonly int level;

    private Rivals(Table table, ulong seed, int level) => (this.table, this.seed, this.level) = (table, seed, level);

    /// <summary>The same player, name and round always give the same crowd.</summary>
    public static Rivals Of(Call call, string name, long round = 0)
    {
        var seed = name.Aggregate(Mix((ulong)round) + (ulong)call.Player.Sid,
            static (sum, letter) => Mix(sum + letter));
        return new Rivals(call.World.Content.Rules<Table>("rivals"), seed, call.Player.Level);
    }

    /// <summary>No two of a crowd have the same name, as long as the table has enough of them.</summary>
    public Person this[int index]
    {
        get
        {
            // A prime step visits every name before it comes to one again.
            var name = table.Names[(int)((seed % 100_000 + (ulong)index * 7919) % (ulong)table.Names.Count)];
            return new Person($"rival-{Mix(seed + (ulong)index):x16}", name + Pick(table.Endings, index, 1),
                Pick(table.Avatars, index, 2),
                Pick(table.Frames, index, 3), Math.Max(1, (int)(level * (0.7 + 0.9 * Chance(index, 4)))));
        }
    }

    /// <summary>
    /// A rival's points at a moment. They never fall, and each rival plays at its own hours of the day.
    /// </summary>
    /// <param name="count">Of the crowd.</param>
    /// <param name="best">About what the first of them has when the round ends.</param>
    public long Score(int index, int count, double best, Round round, long now)
    {
        var final = best * Math.Exp(-2.8 * (index + Chance(index, 5)) / count);
        var waves = 2 * Math.PI * Math.Max(2, (double)(round.End - round.Start) / TimeMark.Day);
        var phase = 2 * Math.PI * Chance(index, 6);
        double Played(double share) => share + (Math.Sin(waves * share + phase) - Math.Sin(phase)) / waves;
        // Some have begun before the player looks.
        var lead = 0.08 * Chance(index, 7);
        return (long)Math.Ceiling(final * (lead + (1 - lead) * Played(round.Passed(now)) / Played(1)));
    }

    /// <summary>
    /// A number from 0 up to 1 that stays the same for a rival and a question; this class asks 1 to 9.
    /// </summary>
    public double Chance(int index, int question) =>
        (Mix(Mix(seed + (ulong)index) + (ulong)question) >> 11) / (double)(1UL << 53);

    private string Pick(List<string> from, int index, int question) =>
        from.Count == 0 ? "" : from[(int)(Chance(index, question) * from.Count)];

    private static ulong Mix(ulong x)
    {
        x += 0x9E3779B97F4A7C15;
        x = (x ^ x >> 30) * 0xBF58476D1CE4E5B9;
        x = (x ^ x >> 27) * 0x94D049BB133111EB;
        return x ^ x >> 31;
    }
}
