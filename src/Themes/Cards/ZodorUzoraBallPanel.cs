using System.Globalization;
using Engine.Animation;

namespace Themes.Cards;

/// <summary>The numbered card with its bonus, its average bet and the three lamps that lead to the pick.</summary>
public sealed class ZodorUzoraBallPanel : Component
{
    public const int middleNum = 12;

    static readonly string[] Columns = ["ruby", "topaz", "jade", "sapphire", "amethyst"];

    [Child("Card")] DaubCard card = null!;
    [Child("Foot/CardBonus")] Label bonusText = null!;
    [Child("Foot/AverageBet")] Label averageBet = null!;
    [Child("Foot/Slider")] Node slider = null!;
    [Child("BingoBallWinPanel")] Node winPanel = null!;
    MachineController _machine = null!;

    // The card as it is shown: after a bingo the rules have a fresh one already.
    List<int> _numbers = [];
    readonly HashSet<int> _marked = [];

    ZodorUzoraMachineData Data => (ZodorUzoraMachineData)_machine.machineData;

    public static string BallOf(int cell) => "DaubBall:" + Columns[cell / Columns.Length];

    public void Init(MachineController machine)
    {
        _machine = machine;
        UpdateItems();
        UpdateGameSlider(Data.GetData().bingoTimes);
    }

    public void UpdateItems()
    {
        var record = Data.GetData();
        _numbers = [.. record.bingoCardMaps];
        _marked.Clear();
        foreach (var cell in card.Cells)
        {
            cell.ShowBall(cell.mIndex == middleNum ? "2b50@vivid" : "");
            cell.Print(words: cell.mIndex == middleNum ? "" : $"{_numbers[cell.mIndex]}");
            cell.PlayAnimation("idle");
        }
        foreach (var number in record.bingoMaps.Values) Mark(number, "idle");
        ShowOneToGo();
        InitCardBonus(record.cardBonus);
        InitAverageBet();
    }

    /// <summary>Null for the centre's number and for one that the card lacks.</summary>
    public DaubCell? GetItemByValue(int number) =>
        _numbers.IndexOf(number) is >= 0 and not middleNum and var cell ? card.Cells[cell] : null;

    /// <summary>The cells of a line, with the star where it goes through the centre.</summary>
    public List<DaubCell> GetItems(List<int> line) =>
        [.. (line.Count == 4 ? [line[0], line[1], middleNum, line[2], line[3]] : line)
            .Select(cell => card.Cells[cell])];

    public bool IsStared(DaubCell cell) => _marked.Contains(cell.mIndex);

    public void Mark(int number, string trigger = "hit")
    {
        if (GetItemByValue(number) is not { } cell || !_marked.Add(cell.mIndex)) return;
        cell.Print();
        cell.ShowBall(BallOf(cell.mIndex), $"{number}");
        cell.PlayAnimation(trigger);
        ShowOneToGo();
    }

    public void InitCardBonus(double bonus)
    {
        bonusText.Text = "X" + bonus.ToString(CultureInfo.InvariantCulture);
        bonusText.Get<Animator>()?.Trigger("hit");
    }

    public void InitAverageBet() =>
        averageBet.Text = Data.GetBetCoins() is > 0 and var bet ? "AVG " + Utilities.AbbreviateNumber(bet) : "NEW CARD";

    public void UpdateGameSlider(int bingoTimes)
    {
        foreach (var (index, lamp) in slider.Children.Index()) lamp.Get<Lamp>()!.Lit = index < bingoTimes;
    }

    /// <param name="win">0 hides the panel.</param>
    public void BingoBallWin(long win)
    {
        if (win <= 0)
        {
            Fade.Out(winPanel);
            return;
        }
        Fade.Show(winPanel);
        winPanel.Get<Label>("Text")!.Text = Utilities.ThousandSeparatorNumber(win);
    }

    void ShowOneToGo() => card.ShowOneToGo(CardLines.OneToGo(Data.BonusData.BingoLine, _marked.Contains));
}
