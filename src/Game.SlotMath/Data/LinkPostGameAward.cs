using System.Globalization;

namespace Game.Slots.Data;

/// <summary>The held cells of a link feature. The names are those of its JSON form.</summary>
public class LinkPostGameAward : GameAward
{
    /// <summary>Kinds of cells. From 0 on the kind is the jackpot that the cell pays.</summary>
    public const int Cash = -1, Collector = -2, FreeSpins = -3, CashAndFreeSpins = -4;

    /// <summary>Every held cell by its key, in the order in which they were found.</summary>
    public Dictionary<string, ItemGroup> its { get; set; } = [];

    /// <summary>The keys that the last scan added, in its order.</summary>
    public List<string> ns { get; set; } = [];

    /// <summary>
    /// Each new collector adds up cash cells and other collectors, but no new collector of a higher key.
    /// </summary>
    public virtual void DealData()
    {
        foreach (var key in ns)
        {
            var collector = its[key];
            if (collector.i != Collector) continue;
            foreach (var (other, cell) in its)
            {
                if (other == key || cell.i is not (Cash or Collector)) continue;
                if (cell.i == Collector && ns.Contains(other) && Number(other) > Number(key)) continue;
                collector.v += cell.v;
                collector.rs.Add(other);
            }
        }
    }

    /// <summary>On a grid the key is the cell's reel; elsewhere its row plus a thousand times its reel.</summary>
    public static string Key(int number) => number.ToString(CultureInfo.InvariantCulture);

    public static int Number(string key) => int.Parse(key, CultureInfo.InvariantCulture);

    public class ItemGroup
    {
        /// <summary>In credits: the symbol's "TB" and what it has collected.</summary>
        public double v { get; set; }

        /// <summary>The symbol's "JackpotType": the cell's kind.</summary>
        public int i { get; set; }

        /// <summary>The keys of the cells that it has collected.</summary>
        public List<string> rs { get; set; } = [];
    }
}
