namespace Game.Slots.Data;

/// <summary>
/// Replaces each placeholder by a draw of its own from a weighted table. Its "Data" names a table for each tag, as in
/// { "IsBingo": "IntBallStack" }; a machine with another rule overrides <see cref="TableOf"/>.
/// </summary>
public class PlaceholderGameData(string name, Dict? gameInfos) : ReplaceGameData(name, gameInfos)
{
    /// <summary>The name of the table that replaces a symbol in this spin; null leaves it.</summary>
    protected virtual string? TableOf(MachineData machineData, int symbol)
    {
        foreach (var (tag, table) in gameInfos)
            if (machineData.itemManager.HasTag(symbol, tag)) return table as string;
        return null;
    }

    public override void ChangeValueOnCreateRaw(MachineData machineData)
    {
        var strips = machineData.resultData.RandomStrips;
        for (var reel = 0; reel < strips.Count; reel++)
        {
            var window = strips.GetStripResults(reel)!;
            for (var row = 0; row < window.Count; row++)
                if (Table(machineData, window[row]) is { } table) window[row] = table.GetAndCreateOne();
        }
    }

    public override int GetNewValue(MachineData machineData, int stripIndex, int oldValue) =>
        Table(machineData, oldValue)?.GetAndCreateOne(Passing) ?? oldValue;

    RandomStrip<int>? Table(MachineData machineData, int symbol) =>
        TableOf(machineData, symbol) is { } table ? machineData.NeedTable(table) : null;
}
