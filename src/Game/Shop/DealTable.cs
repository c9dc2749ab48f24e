namespace Game.Shop;

/// <summary>
/// What becomes of purchases. Each kind of package has a row, and the first row that takes a purchase deals with it.
/// </summary>
public static class DealTable
{
    sealed record Row(int Place, string Name, Func<Deal, bool> Takes, Action<Deal> Deal);

    static readonly Lock Adding = new();
    static Row[] _rows = [];

    /// <param name="place">
    /// Lower places are asked first: 1 and 2 extra spin, 3 coin booster deals, 4 defend farm, 5 hat carnival, 8 and 9
    /// the mission pass, 16 pick bonus, 21 piggy wheel; at 100 stands the row that takes any package. The others are
    /// in <see cref="DealRows"/>.
    /// </param>
    /// <param name="deal">Has to credit the purchase.</param>
    public static void Add(int place, string name, Func<Deal, bool> takes, Action<Deal> deal)
    {
        lock (Adding) _rows = [.. _rows.Append(new(place, name, takes, deal)).OrderBy(static row => row.Place)];
    }

    internal static void Run(Deal deal) => _rows.First(row => row.Takes(deal)).Deal(deal);
}
