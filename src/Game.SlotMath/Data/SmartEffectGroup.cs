namespace Game.Slots.Data;

/// <summary>
/// The staged tension on the reels: which landing symbols light up, and which reels run longer because a feature is
/// near. All of it is worked out on the final grid, before the reels run.
/// </summary>
public sealed class SmartEffectGroup
{
    public readonly List<SmartEffect> smartEffects = [];
    public readonly SmartEffectResult smartEffectResult = new();

    public SmartEffectGroup() { }

    public SmartEffectGroup(List<object?>? info)
    {
        foreach (var rules in info ?? throw new FormatException("it isn't a list"))
            smartEffects.Add(MachineFileException.In($"rules {smartEffects.Count}",
                () => new SmartEffect(rules as Dict ?? [])));
    }

    /// <param name="symbolResult">The grid, a list for each reel.</param>
    /// <param name="lineTable">For the rules that count along pay lines.</param>
    /// <param name="overlapHalfSymbol">The first and last row are half visible and don't count.</param>
    public void CreateSmartEffect(List<List<int>> symbolResult, LineTable lineTable, bool overlapHalfSymbol)
    {
        smartEffectResult.Clear();
        foreach (var effect in smartEffects) effect.Clear();
        if (smartEffects.Count == 0) return;
        var alongLines = smartEffects.Exists(static e => e.satisfyPayLine);
        var edge = overlapHalfSymbol ? 1 : 0;
        for (var reel = 0; reel < symbolResult.Count; reel++)
        {
            foreach (var effect in smartEffects) effect.CheckAnticipation(reel, smartEffectResult);
            var rows = symbolResult[reel];
            for (var row = edge; row < rows.Count - edge; row++)
            {
                foreach (var effect in smartEffects)
                    effect.CreateEffectGroupByAll(rows[row], reel, row, smartEffectResult);
                if (!alongLines) continue;
                for (var line = 0; line < lineTable.TotalPayLineCount(); line++)
                    foreach (var effect in smartEffects)
                        effect.CreateEffectGroupBypayLine(rows[row], lineTable.Lines[line], line, reel, row,
                            smartEffectResult);
            }
        }
    }
}
