using System.Runtime.CompilerServices;
using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>
/// Free spins on nine cells. Balls stay; a new collector gathers them and the collector before it, multiplies the
/// sum and brings three more spins. The last spin pays what is left standing.
/// </summary>
public sealed class VozoDereVadaFreespinMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    const int Rows = 3, Cells = 9, MoreSpins = 3;

    /// <summary>From so many gathered credits on, no collector is helped onto the grid.</summary>
    const float Enough = 300;

    static readonly int[] ScanOrder = [2, 1, 0, 5, 4, 3, 8, 7, 6];

    /// <summary>The cell of this spin's new collector; -1 for none.</summary>
    public int newLock { get; private set; } = -1;

    /// <summary>The credits of the standing collector, and of the one before it.</summary>
    public float totalAward { get; private set; }
    public float oldTotalAward { get; private set; }

    /// <summary>The cells that fly into the new collector, and those that the last spin pays.</summary>
    public List<int> moves { get; } = [];
    public List<int> awards { get; } = [];

    public override IEnumerable<MachineFeature> Features =>
        [new("collector gathers collector", () => newLock >= 0 && oldTotalAward > 0)];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VozoDereVadaFreespinMachineData>(DataSwitch.ClassPrefix);

    public override void OnDataChange(MachineData old)
    {
        if (!machineSubConfig.IsGridModle())
        {
            awardProcess = old.awardProcess;
            return;
        }
        List<List<int>> grid = [.. old.awardProcess.getCurrentDisplaySymbols()!
            .SelectMany(column => column.Skip((column.Count - Rows) / 2).Take(Rows))
                .Select(symbol => new List<int> { symbol })];
        for (var cell = 0; cell < grid.Count; cell++)
        {
            if (!itemManager.HasTag(grid[cell][0], VozoDereVadaMachineData.BallScore)) continue;
            (awardProcess.ntl[Key(cell)], awardProcess.ntlv[Key(cell)]) = ([0], new() { ["0"] = grid[cell][0] });
            resultData.RandomStrips.ForceChangeOneReelResult(cell, [grid[cell][0]]);
        }
        awardProcess.PushDisplay(grid);
    }

    public override void CreatNormal()
    {
        var free = ScanOrder.Where(cell => !lockPosition.ContainsKey(Key(cell))).ToList();
        if (totalAward < Enough && free.Count > 0) ForceCollector(free);
        moves.Clear();
        awards.Clear();
        var held = ScanOrder.Where(cell => At(cell).isLock
            || At(cell).getBoolValue(VozoDereVadaMachineData.BallScore, false)).ToList();
        newLock = free.FirstOrDefault(cell => At(cell).isLock, -1);
        if (newLock >= 0)
        {
            awardResult.AddFreespinAward(MoreSpins, newLock / Rows, newLock % Rows, "");
            moves.AddRange(held.Where(cell => cell != newLock));
            (oldTotalAward, totalAward) =
                (totalAward, moves.Sum(Worth) * At(newLock).getFloatValue(VozoDereVadaMachineData.Mscore, 0));
            held = [newLock];
        }
        else if (held.Count == Cells || machineGameState.leftFreespinTime == 0)
        {
            machineGameState.leftFreespinTime = 0;
            awards.AddRange(held);
            foreach (var cell in held)
                awardResult.AddAwardPayLine(Worth(cell),
                    FormattableString.Invariant($"{(At(cell).isLock ? "Collect" : "Score")}{Worth(cell) / 5}"),
                    cell / Rows, cell % Rows);
            held = [];
        }
        awardProcess.ntl = held.ToDictionary(Key, _ => new List<int> { 0 });
        awardProcess.ntlv = resultData.GetValueByPosition(awardProcess.ntl);
    }

    void ForceCollector(List<int> free)
    {
        var tables = machineConfig.extroInfos;
        var odds = tables.GetRandomStripInt($"IntCollectRandom{Math.Clamp(lockPosition.Count, 1, Cells)}Stack");
        if (odds?.GetAndCreateOne() != 0) return;
        var cell = free[SlotServices.Current.Random.Next(free.Count)];
        var symbol = awardProcess.getCurrentDisplaySymbols()![cell][0] = tables.GetRandomInt("IntCollectStack");
        resultData.RandomStrips.SetResultValue(cell, 0, symbol);
    }

    ItemManager.ItemInfo At(int cell) => GetResultSymbolInfo(cell, 0)!;

    float Worth(int cell) => At(cell).isLock ? totalAward : At(cell).getFloatValue(ItemManager.TB, 0);
}
