namespace Themes.Locks;

/// <summary>The figures on the line, read from the left, are the win in credits.</summary>
public abstract class NumberMachineData(MachineConfig machineConfig, string dataName)
    : HeldReelsMachineData(machineConfig, dataName)
{
    const int DoubleZero = 100;

    /// <summary>The figures of this result: every reel, with its rows.</summary>
    public Dictionary<int, List<int>> scoreNumbers = [];

    public abstract override IEnumerable<int> BonusJackpots { get; }

    public override IEnumerable<MachineFeature> Features =>
        [new("bonus jackpot", () => awardProcess.wb && BonusJackpots.Any())];

    /// <summary>What the figures spell on the reels that count.</summary>
    public string Spelled(Func<int, bool>? counts = null) => string.Concat(SymbolsAt(scoreNumbers)
        .Where(figure => counts?.Invoke(figure.Cell.rIdx) != false)
        .Select(figure => figure.Symbol.getIntValue("ScoreNumber", 0) switch
        {
            < 0 => "",
            DoubleZero => "00",
            var number => LinkPostGameAward.Key(number),
        }));

    public override void ReCheckAward()
    {
        scoreNumbers = GetPositionByTag("IsScoreNumber");
        var text = Spelled();
        if (text == "" || Utilities.CastValueInt(text) is not (> 0 and var number)) return;
        var cells = SymbolsAt(scoreNumbers).Select(figure => figure.Cell).ToList();
        awardResult.AddAwardPayLine(number * Multiplier(cells), text, cells);
    }

    /// <param name="cells">Of the win; those that multiply it are added.</param>
    protected virtual int Multiplier(List<SymbolIndex> cells) => 1;

    public override bool CreateBonusMachineData(Dict para, long win)
    {
        if (!base.CreateBonusMachineData(para, win)) return false;
        foreach (var task in SlotServices.Current.Medals!.GetMachineMedalTaskByName(machineConfig.name)!.SubTasks)
            if (task.taskType == "WinBiggerJackpot"
                && BonusJackpots.Any(jackpot => jackpot <= Utilities.CastValueInt(task.subType)))
                mMedalTaskData[LinkPostGameAward.Key(task.index)] = 1L;
        AddOneSpinMachineData();
        return true;
    }

    /// <summary>The places of a table, each drawn by weight among those left, until it is used up.</summary>
    public static IEnumerable<int> DrawPlaces(RandomStrip<int> table)
    {
        var places = Enumerable.Range(0, table.Count).ToList();
        while (places.Count > 0 && table.TotalWeights > 0)
        {
            table.GetAndCreateOne();
            var drawn = table.resultStartAtReel;
            yield return places[drawn];
            places.RemoveAt(drawn);
            if (places.Count > 0) table = new RandomStrip<int>(table, [drawn]);
        }
    }
}
