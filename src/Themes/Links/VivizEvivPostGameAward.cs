namespace Themes.Links;

public sealed class VivizEvivPostGameAward : LinkPostGameAward
{
    public const int Adder = CashAndFreeSpins;

    /// <summary>The chips of the running free spins.</summary>
    public int CollectCount { get; set; }

    /// <summary>
    /// Each new adder gives its value to all cash chips and adders, but to no new adder of a higher key.
    /// </summary>
    public override void DealData()
    {
        foreach (var key in ns.Where(key => its[key].i == Adder))
            foreach (var (other, cell) in its)
            {
                if (other == key || cell.i is not (Cash or Adder)) continue;
                if (cell.i == Adder && ns.Contains(other) && Number(other) > Number(key)) continue;
                cell.v += its[key].v;
                its[key].rs.Add(other);
            }
    }
}
