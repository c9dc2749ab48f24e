namespace Themes.Cards;

/// <summary>
/// The card beside one grid, the frames on the reels that it waits for, and what its lines have paid.
/// </summary>
public sealed class RadizaVizorCardPanel : Component
{
    /// <summary>In bets: from here on a cell shows a golden egg.</summary>
    const int Big = 10;

    /// <summary>In the bonus the board takes a colour from its multiplier, beginning with 2.</summary>
    static readonly string[] Boards = ["jade", "sapphire", "amethyst", "ruby"];

    /// <summary>On the grid.</summary>
    public ReelMarks frames = null!;

    [Child("Board")] Image board = null!;
    [Child("Card")] DaubCard card = null!;
    [Child("BingoPanel")] Node winPanel = null!;
    [Child("BingoPanel/Text")] IncreaseText winText = null!;

    public void Refresh(RadizaVizorMachineDataBase data, Dictionary<string, double> values, bool marker = true)
    {
        var near = data.GetToBeWinningReelIndex(values);
        var free = marker ? data as RadizaVizorFreespinMachineData : null;
        card.ShowOneToGo(near);
        if (free != null) board.Palette = Boards[Math.Clamp(free.Multiplier - 2, 0, Boards.Length - 1)];
        foreach (var cell in card.Cells)
        {
            var marked = values.TryGetValue(CardLines.Key(cell.mIndex), out var credits);
            cell.ShowBall(!marked ? "" : IsBig(data, credits) ? "DaubBall:gilt" : "DaubBall:sapphire",
                Utilities.AbbreviateNumberWithOneF(Math.Round(credits * data.GetBaseWeight())));
            if (marker || marked) cell.Print(!marked && free?.MultiplierCell == cell.mIndex
                ? MultiplierPicture(free.Multiplier) : "");
            cell.PlayAnimation("normal");
            frames.Show(cell.mIndex, 0, near.Contains(cell.mIndex));
        }
    }

    public static bool IsBig(MachineData data, double credits) => credits >= Big * data.machineSubConfig.coins;

    public static string MultiplierPicture(int multiplier) => $"RadizaVizorTimes:X{multiplier}";

    /// <param name="coins">0 hides the panel.</param>
    public void ShowWin(long coins)
    {
        if (coins <= 0)
        {
            Fade.Out(winPanel);
            return;
        }
        Fade.Show(winPanel);
        winText.SetTo(0, 0);
        winText.SetTo(coins, 1.2f);
    }
}
