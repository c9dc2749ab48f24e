namespace Server.Events.Bingo;

/// <summary>
/// Five columns of five numbers, the first from 1 to 15 and the last from 61 to 75, and the calls made for them.
/// </summary>
public sealed class BingoCard
{
    private const int Side = 5, PerColumn = 15;

    /// <summary>By cell: the rows, the columns, both diagonals and the four corners.</summary>
    private static readonly int[][] Lines =
    [
        .. Enumerable.Range(0, Side).Select(row => Line(row * Side, 1)),
        .. Enumerable.Range(0, Side).Select(column => Line(column, Side)),
        Line(0, Side + 1), Line(Side - 1, Side - 1), [0, 4, 20, 24],
    ];

    /// <summary>Row by row.</summary>
    public List<int> Numbers = [];

    public List<int> Chests = [], Called = [];

    public IEnumerable<int> Open => Numbers.Except(Called);

    public static BingoCard Deal(Random random, int chests)
    {
        int[] Shuffled(IEnumerable<int> numbers) => [.. numbers.OrderBy(_ => random.Next())];
        var columns = Enumerable.Range(0, Side)
            .Select(column => Shuffled(Enumerable.Range(column * PerColumn + 1, PerColumn))).ToList();
        var card = new BingoCard { Numbers = [.. Enumerable.Range(0, Side * Side)
            .Select(cell => columns[cell % Side][cell / Side])] };
        card.Chests = [.. Shuffled(card.Numbers).Take(chests)];
        return card;
    }

    /// <summary>A number that hasn't been called.</summary>
    public int Draw(Random random, double hitChance)
    {
        var misses = Enumerable.Range(1, Side * PerColumn).Except(Numbers).Except(Called).ToList();
        var from = misses.Count == 0 || random.NextDouble() < hitChance ? [.. Open] : misses;
        return from[random.Next(from.Count)];
    }

    /// <summary>The numbers on all lines that are full.</summary>
    public List<int> FullLines() =>
        [.. Lines.Where(line => line.All(cell => Called.Contains(Numbers[cell]))).SelectMany(line => line).Distinct()
            .Select(cell => Numbers[cell])];

    private static int[] Line(int first, int step) => [.. Enumerable.Range(0, Side).Select(i => first + i * step)];
}
