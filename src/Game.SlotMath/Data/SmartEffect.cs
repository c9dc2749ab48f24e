using System.Globalization;

namespace Game.Slots.Data;

/// <summary>One rule set: its symbols count along each pay line, or anywhere in the visible rows.</summary>
public sealed class SmartEffect
{
    public readonly bool satisfyPayLine;
    public readonly Dictionary<int, SmartEffectItem> smartItems = [];

    private const int MostReels = 100;

    // The items again, to be found at once.
    private readonly SmartEffectItem?[] _byReel;

    /// <summary>Symbols counted so far, by pay line; index 0 alone when they count anywhere.</summary>
    public readonly List<int> currentSmartCountInPayline = [];

    /// <summary>"SmartEffect" is needed: reel indexes to their rules.</summary>
    public SmartEffect(Dict info)
    {
        satisfyPayLine = DictionaryUtil.GetBoolValue(info, true, "satisfyPayLine");
        foreach (var (reel, item) in DictionaryUtil.GetDictionaryValue(info, "SmartEffect")
            ?? throw new FormatException("\"SmartEffect\" is missing"))
            smartItems[int.Parse(reel, CultureInfo.InvariantCulture)] = MachineFileException.In($"reel {reel}",
                () => new SmartEffectItem(item as Dict));
        _byReel = [.. Enumerable.Range(0, Math.Min(smartItems.Keys.DefaultIfEmpty(-1).Max(), MostReels - 1) + 1)
            .Select(r => smartItems.GetValueOrDefault(r))];
    }

    /// <summary>As a reel starts: only symbols of the reels before it have been counted.</summary>
    public void CheckAnticipation(int reelIndex, SmartEffectResult smartEffectResult)
    {
        if (!satisfyPayLine && ItemOf(reelIndex) is { } item && Counted(0) >= item.anticipationTriggerCount)
            smartEffectResult.getReelResult(reelIndex).TriggerAnticipation(true);
    }

    public void CreateEffectGroupBypayLine(int symbolValue, PayLine payLine, int paylineIndex, int reelIndex,
        int symbolDisplayIndex, SmartEffectResult smartEffectResult)
    {
        if (satisfyPayLine && reelIndex < payLine.GetSize() && payLine.RowNumberAt(reelIndex) == symbolDisplayIndex)
            CheckSmart(symbolValue, reelIndex, symbolDisplayIndex, paylineIndex, smartEffectResult);
    }

    public void CreateEffectGroupByAll(int symbolValue, int reelIndex, int symbolDisplayIndex,
        SmartEffectResult smartEffectResult)
    {
        if (!satisfyPayLine) CheckSmart(symbolValue, reelIndex, symbolDisplayIndex, 0, smartEffectResult);
    }

    public void Clear() => currentSmartCountInPayline.Clear();

    private SmartEffectItem? ItemOf(int reel) => reel < _byReel.Length ? _byReel[reel] : null;
    private int Counted(int line) => line < currentSmartCountInPayline.Count ? currentSmartCountInPayline[line] : 0;

    private void CheckSmart(int value, int reel, int row, int line, SmartEffectResult result)
    {
        if (ItemOf(reel) is not { } item) return;
        if (satisfyPayLine && Counted(line) >= item.anticipationTriggerCount)
            result.getReelResult(reel).TriggerAnticipation(true);
        if (!item.Counts(value) || Counted(line) < item.smartTriggerCount) return;
        while (currentSmartCountInPayline.Count <= line) currentSmartCountInPayline.Add(0);
        currentSmartCountInPayline[line]++;
        var shown = result.getReelResult(reel);
        shown.symbolDisplayIndex.Add(row);
        shown.soundIndex = item.soundIndex;
    }
}

/// <summary>The rule for one reel. Both counts are of symbols before this one; their default means never.</summary>
public sealed class SmartEffectItem(Dict? info)
{
    public const int Never = 1000;

    public List<int> symbols { get; } =
        Utilities.CommaSeparateToListInt(DictionaryUtil.GetStringValue(info, "", "symbols"));

    internal bool Counts(int value) => symbols.Count == 1 ? symbols[0] == value : symbols.Contains(value);

    public int smartTriggerCount { get; } = DictionaryUtil.GetIntValue(info, Never, "smartTriggerCount");
    public int soundIndex { get; } = DictionaryUtil.GetIntValue(info, 0, "soundIndex");
    public int anticipationTriggerCount { get; } = DictionaryUtil.GetIntValue(info, Never, "anticipationTriggerCount");
}
