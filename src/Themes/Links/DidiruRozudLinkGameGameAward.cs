namespace Themes.Links;

public sealed class DidiruRozudLinkGameGameAward : LinkPostGameAward
{
    /// <summary>The keys of the blocked cells.</summary>
    public List<string> disable { get; set; } = [];

    /// <summary>What this spin has opened, in pairs: the boom's cell, then the opened one.</summary>
    public List<string> newBoom { get; set; } = [];

    public void Init() => disable = [.. Enumerable.Range(9, 9).Select(Key)];

    /// <summary>As this spin began.</summary>
    public bool WasBarred(int cell) =>
        disable.Contains(Key(cell)) || newBoom.Chunk(2).Any(pair => pair[1] == Key(cell));

    public override void DealData() { }

    /// <summary>
    /// A boom opens a cell, once. Answers that cell if it lies before the boom and holds one too, else -1.
    /// </summary>
    public int DisableBlock(int boom, MachineData machineData)
    {
        var key = Key(boom);
        if (disable.Count == 0 || disable.Contains(key) || newBoom.Chunk(2).Any(pair => pair[0] == key)) return -1;
        var opened = disable[SlotServices.Current.Random.Next(disable.Count)];
        disable.Remove(opened);
        newBoom.AddRange([key, opened]);
        var cell = Number(opened);
        var symbol = machineData.awardProcess.getCurrentDisplaySymbols()![cell][0];
        return cell < boom && machineData.itemManager.HasTag(symbol, DidiruRozudMachineData.IsBoom) ? cell : -1;
    }
}
