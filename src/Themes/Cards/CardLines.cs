using System.Globalization;

namespace Themes.Cards;

/// <summary>What all bingo rules ask of a card's lines and of the reels.</summary>
public static class CardLines
{
    public static List<List<int>> Read(List<object?>? lines) =>
        [.. (lines ?? []).OfType<string>().Select(line => Utilities.StringToListInt(line, ','))];

    /// <summary>How many cells of a line are open, and the last of them.</summary>
    public static (int Count, int Cell) Open(List<int> line, Func<int, bool> marked)
    {
        var (count, last) = (0, -1);
        foreach (var cell in line)
            if (!marked(cell)) (count, last) = (count + 1, cell);
        return (count, last);
    }

    /// <summary>The cells that alone are missing from some line.</summary>
    public static List<int> OneToGo(List<List<int>> lines, Func<int, bool> marked) =>
        [.. lines.Select(line => Open(line, marked)).Where(open => open.Count == 1).Select(open => open.Cell)
            .Distinct()];

    /// <summary>The drawn symbols with a tag, reel by reel.</summary>
    public static List<ReelSymbol> Tagged(this MachineData data, string tag)
    {
        var found = new List<ReelSymbol>();
        var grid = data.awardProcess.getCurrentDisplaySymbols() ?? [];
        for (var reel = 0; reel < grid.Count; reel++)
            for (var row = 0; row < grid[reel].Count; row++)
                if (data.itemManager.HasTag(grid[reel][row], tag))
                    found.Add(new(reel, row, data.itemManager.getSymbolInfo(grid[reel][row])!));
        return found;
    }

    /// <summary>Seconds for which balls blink before they fly: those of later reels have only just landed.</summary>
    public static float BlinkTime(IEnumerable<ReelSymbol> balls) =>
        balls.Select(ball => ball.Reel switch { 1 => 0.15f, 2 => 0.5f, _ => 0 }).DefaultIfEmpty().Max();

    /// <summary>A cell or a bet as stored records name it.</summary>
    public static string Key(long number) => number.ToString(CultureInfo.InvariantCulture);

    public static int Cell(string key) => int.TryParse(key, CultureInfo.InvariantCulture, out var cell) ? cell : 0;
}
