namespace Themes.Cards;

/// <summary>
/// One of the two coops of the bonus. A ball on its multiplier cell multiplies the whole card, and the next multiplier
/// takes another cell. Nothing of it is stored.
/// </summary>
public class RadizaVizorFreespinMachineData : RadizaVizorMachineDataBase
{
    /// <summary>The symbol that adds a spin.</summary>
    const int AddsSpin = 9;

    public List<ReelSymbol> b03SymbolIndex = [];

    readonly List<int> BingoMulConfigs;
    int _step;

    public RadizaVizorFreespinMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        BingoMulConfigs = (DictionaryUtil.GetListValue(machineConfig.extroInfos.infos, nameof(BingoMulConfigs)) ?? [])
            .ConvertAll(multiplier => Utilities.CastValueInt(multiplier));
        MoveMultiplier(0);
    }

    public override Dictionary<string, double> Card { get; } = [];
    public int Multiplier => BingoMulConfigs.Count > 0 ? BingoMulConfigs[_step] : 1;
    public int MultiplierCell { get; private set; }

    /// <summary>What this spin has multiplied the card by, and from which cell.</summary>
    public (int By, int Cell)? Multiplied { get; private set; }

    public override void CheckNewLock() => awardProcess.nwl.Clear();

    public override void CheckRespin() { }

    public override void CheckHitFreespin() { }

    public override void CheckWinBonus() { }

    public override void ReCheckAward()
    {
        b03SymbolIndex = [.. GetPositionByValue(AddsSpin, true)
            .SelectMany(reel => reel.Value.Select(row =>
                new ReelSymbol(reel.Key, row, itemManager.getSymbolInfo(AddsSpin)!)))];
        base.ReCheckAward();
    }

    protected override void MultiplyCard()
    {
        Multiplied = Card.ContainsKey(CardLines.Key(MultiplierCell)) ? (Multiplier, MultiplierCell) : null;
        if (Multiplied == null) return;
        foreach (var cell in Card.Keys) Card[cell] *= Multiplier;
        if (_step + 1 < BingoMulConfigs.Count) MoveMultiplier(_step + 1);
    }

    protected override void ClearBingoCard()
    {
        base.ClearBingoCard();
        MoveMultiplier(0);
    }

    // On a card without an open cell it stays where it is.
    void MoveMultiplier(int step)
    {
        _step = step;
        if (NeedTable("IntTSymbolStack") is not { } cells) return;
        var open = new RandomStrip<int>(cells, [.. Card.Keys.Select(CardLines.Cell)], isValueExclude: true);
        if (open.TotalWeights > 0) MultiplierCell = open.GetAndCreateOne();
    }
}
