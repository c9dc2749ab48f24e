namespace Game.Slots.Data;

/// <summary>
/// Where a spin's raw grid comes from: chooses strips or a fixed result by the player's conditions and draws the
/// windows. The working strips stay as they are while the same strip set is chosen, with the changes that a machine has
/// made to them.
/// </summary>
public sealed partial class ResultData
{
    /// <summary>The fixed results that the developer's test panel lists.</summary>
    public const string DefineResultForTest = "DefineResultForTest";

    /// <summary>Which of them the next spin draws. The test panel sets it.</summary>
    public string? testFixedResultName;

    readonly SelectedResult _opening;

    /// <summary>The condition entry that chose the last draw.</summary>
    public IResultSelect? currentConditionUnit;

    /// <summary>For the simulator: the windows were drawn by chance, and nothing has changed them yet.</summary>
    internal Action<ResultData>? Drawn;

    public ResultData(Dict? info)
    {
        conditionManager = SlotServices.Current.Conditions.Select(DictionaryUtil.GetDictionaryValue(info, "Conditions",
            "UserStatusCondition"));
        resultRawData = new ResultRawData(DictionaryUtil.GetDictionaryValue(info, "ResultRawData"));
        defaultReelStrips = DictionaryUtil.GetStringValue(info, "default", "DefaultReelStrips");
        currentSelectResult = _opening = resultRawData.GetSelectedResult(defaultReelStrips);
        // A default that happens to pick a fixed result still needs reels to lay it on.
        RandomStrips = new RandomStripCombination<int>(currentSelectResult.randomStripCombination
            ?? resultRawData.reelStripCombinations.Values.FirstOrDefault());
        resultChangeConfig = new ResultChangeConfig(DictionaryUtil.GetDictionaryValue(info, "ResultChangeConfig"));
    }

    public IResultSelector conditionManager { get; }
    public ResultRawData resultRawData { get; }

    /// <summary>The name that applies when no condition is met.</summary>
    public string defaultReelStrips { get; }

    /// <summary>The working strips: the grid is drawn and edited here.</summary>
    public RandomStripCombination<int> RandomStrips { get; }

    public SelectedResult currentSelectResult { get; private set; }
    public ResultChangeConfig resultChangeConfig { get; }

    /// <summary>
    /// As the machine starts: the window that it opens with wins nothing on its first strips, and on others it may.
    /// </summary>
    public void LayOpeningStrips()
    {
        RandomStrips.ExcludeResultReelIndexes = null;
        Switch(_opening);
    }

    /// <summary>One draw. The positions are those of <see cref="RandomStripCombination{T}.CreateResult"/>.</summary>
    public void CreateRawResult(MachineSubConfig reelConfigs, List<int>? middlePositions)
    {
        var unit = currentConditionUnit = conditionManager.CheckCondition();
        if (unit.IsSatisfy)
        {
            var selected = resultRawData.GetSelectedResult(unit.Result);
            currentSelectResult.fixedResult = selected.fixedResult;
            currentSelectResult.rName = selected.rName;
            if (selected.stripName != "" && selected.stripName != currentSelectResult.stripName) Switch(selected);
        }
        else
        {
            // A default without strips stands for fixed results, of which each draw picks one.
            currentSelectResult.fixedResult = null;
            if (defaultReelStrips != currentSelectResult.stripName
                || currentSelectResult.randomStripCombination == null)
                Switch(resultRawData.GetSelectedResult(defaultReelStrips));
        }
        RandomStrips.CreateResult(reelConfigs.GetLenths(), middlePositions);
        if ((Forced ?? currentSelectResult.fixedResult) is not { } result)
        {
            if (middlePositions?.Exists(static place => place >= 0) != true) Drawn?.Invoke(this);
            return;
        }
        for (var reel = 0; reel < RandomStrips.Count && reel < result.symbolIndex.Count; reel++)
            if (!RandomStrips.Holds(reel)) RandomStrips.ChangeOneReelResult(reel, result.symbolIndex[reel]);
    }

    FixedResult? Forced => testFixedResultName == null ? null : resultRawData
        .GetFixedResultCombinationByName(DefineResultForTest)?.fixedResults.Find(r => r.name == testFixedResultName);

    /// <summary>The reel is held out of the current draw.</summary>
    public bool IsLockedReel(int reelIndex) => RandomStrips.Holds(reelIndex);

    /// <summary>A hook without effect.</summary>
    public void ChangeResultForNotHit(MachineData machineData) { }

    // Fixed results named directly bring no strips: the working ones stay.
    private void Switch(SelectedResult selected)
    {
        currentSelectResult = selected;
        if (selected.randomStripCombination != null) RandomStrips.ChangeReelStrip(selected.randomStripCombination);
    }
}
