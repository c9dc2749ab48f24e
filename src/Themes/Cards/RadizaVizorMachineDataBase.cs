using System.Runtime.CompilerServices;

namespace Themes.Cards;

/// <summary>
/// Gobbler's Coop: each of nine single reels is also a cell of a card. A ball adds its value to its cell, and a full
/// line pays its cells and empties the card.
/// </summary>
public abstract class RadizaVizorMachineDataBase(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    public readonly List<List<int>> BingoLine =
        CardLines.Read(DictionaryUtil.GetListValue(machineConfig.extroInfos.infos, "BingoLine"));

    /// <summary>This spin's balls.</summary>
    public List<ReelSymbol> bingoIndex = [];

    /// <summary>This spin's full lines, and the credits that they pay.</summary>
    public List<List<int>> AwardLineList = [];

    public double bingoLineAward;

    /// <summary>
    /// For the scene: the card with this spin's balls, and as its lines were paid. The true one may be empty again.
    /// </summary>
    public Dictionary<string, double> markedCard = [], paidCard = [];

    /// <summary>Credits by cell.</summary>
    public abstract Dictionary<string, double> Card { get; }

    public List<int> GetToBeWinningReelIndex(Dictionary<string, double> card) =>
        CardLines.OneToGo(BingoLine, cell => card.ContainsKey(CardLines.Key(cell)));

    public override void CreatNormal()
    {
        if (awardProcess.RespinsRun) return;
        CreateScatterWin();
        // Coin rules name cells by column and place, jackpots by reel: here all go by reel.
        foreach (var cells in awardResult.awardPayLineInfo.Where(award => award.jackpotIndex < 0)
            .Select(award => award.symbolIndexs))
            for (var i = 0; i < cells.Count; i++)
                cells[i] = new(cells[i].rIdx * machineSubConfig.GetYReelCount(0) + cells[i].sInR, 0);
    }

    public override void ReCheckAward()
    {
        (AwardLineList, bingoLineAward) = ([], 0);
        bingoIndex = machineGameState.currentIsRespin ? [] : this.Tagged("IsBingo");
        foreach (var ball in bingoIndex)
        {
            var cell = CardLines.Key(ball.Reel);
            Card[cell] = Card.GetValueOrDefault(cell)
                + Utilities.FloatToDouble(ball.Info.getFloatValue(ItemManager.TB, 0));
        }
        markedCard = new(Card);
        MultiplyCard();
        paidCard = new(Card);
        if (bingoIndex.Count == 0) return;
        AwardLineList = BingoLine.FindAll(line => line.TrueForAll(cell => paidCard.ContainsKey(CardLines.Key(cell))));
        if (AwardLineList.Count == 0) return;
        bingoLineAward = AwardLineList.SelectMany(line => line).Sum(cell => paidCard[CardLines.Key(cell)]);
        awardResult.v += bingoLineAward;
        // With the spin, so that a line can't be paid a second time.
        ClearBingoCard();
    }

    public override void OnDataChange(MachineData old) { }

    public override bool ChangeSymbolIndex() => false;

    protected virtual void MultiplyCard() { }

    protected virtual void ClearBingoCard() => Card.Clear();

    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<RadizaVizorMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RadizaVizorGameAMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RadizaVizorFreespinMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RadizaVizorBonusData>(DataSwitch.ClassPrefix);
    }
}
