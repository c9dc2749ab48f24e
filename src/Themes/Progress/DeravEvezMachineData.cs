using System.Globalization;
using System.Runtime.CompilerServices;
using Cells = System.Collections.Generic.Dictionary<string, System.Collections.Generic.Dictionary<string, int>>;

namespace Themes.Progress;

/// <summary>
/// Twentieth Facet: each bet has a cycle of twenty spins. Every wild of the first nineteen adds its multiplier to its
/// cell; in the twentieth all these cells are wilds of what they have gathered.
/// </summary>
public sealed class DeravEvezMachineData : MachineData
{
    public const string DeravEvezData = "DeravEvezData", DeravEvezSpinData = "DeravEvezSpinData";
    public const int MaxSpin = 20;

    /// <summary>Of a cell. The wild of a value is the symbol with the index of this less the value.</summary>
    public const int MaxValue = 10;

    public readonly KeptByBet<int> mSpinData;

    /// <summary>By reel and row, in decimal text.</summary>
    public readonly KeptByBet<Cells> mDeravEvezData;

    /// <summary>Where the cycle is over, though the player still sees its last spin.</summary>
    readonly OnlyDrawn _over;

    public DeravEvezMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        mSpinData = KeepByBet<int>(DeravEvezSpinData);
        mDeravEvezData = KeepByBet<Cells>(DeravEvezData);
        _over = KeepOnlyDrawn("DeravEvezOver");
        EndCycle();
    }

    public override IEnumerable<MachineFeature> Features =>
        [new("fixed wilds", () => IsMaxSpin() && IsCanAniticipation()), new("diamond shower", IsPlayDiamondAnimation)];

    public int GetSpinCount() => mSpinData.Value;
    public bool IsMaxSpin() => GetSpinCount() == MaxSpin;
    public bool IsPlayDiamondAnimation() =>
        resultData.currentSelectResult.stripName is "DefaultStrip4" or "DefaultStrip5";
    public bool IsCanAniticipation() => IsMaxSpin() && GetDeravEvezData().Sum(cell => cell.Value) > 2;

    /// <summary>The reel has stored cells, and still one to wait for.</summary>
    public bool IsCanAniticipationByReelIndex(int rIndex) =>
        mDeravEvezData.Value.GetValueOrDefault(Key(rIndex)) is { Count: < 3 };

    public int GetDeravEvezData(int rIndex, int sIndex) =>
        mDeravEvezData.Value.GetValueOrDefault(Key(rIndex))?.GetValueOrDefault(Key(sIndex)) ?? 0;

    /// <summary>The stored cells of the player's bet.</summary>
    public IEnumerable<(int Reel, int Row, int Value)> GetDeravEvezData() =>
        mDeravEvezData.Value.SelectMany(reel =>
            reel.Value.Select(row => (Number(reel.Key), Number(row.Key), row.Value)));

    public override void CreateRawResult()
    {
        EndCycle();
        var last = _over.Here = ++mSpinData.Value == MaxSpin;
        StripType.StripValue = last ? 2 : 1;
        base.CreateRawResult();
        if (last) FixWilds();
        else StoreWilds();
    }

    void EndCycle()
    {
        if (!IsMaxSpin()) return;
        mSpinData.Value = 0;
        mDeravEvezData.Value.Clear();
    }

    // A second grid: the reels stop on the first, the wins are those of this one.
    void FixWilds()
    {
        var grid = resultData.GetCurrentSymbols();
        foreach (var (reel, row, value) in GetDeravEvezData()) grid[reel][row] = MaxValue - value;
        awardProcess.PushDisplay(grid);
    }

    void StoreWilds()
    {
        var grid = awardProcess.getFirstDisplaySymbols();
        for (var reel = 0; reel < grid.Count; reel++)
            for (var row = 0; row < grid[reel].Count; row++)
            {
                if (itemManager.getSymbolInfo(grid[reel][row]) is not { isWild: true } wild) continue;
                if (!mDeravEvezData.Value.TryGetValue(Key(reel), out var rows))
                    mDeravEvezData.Value[Key(reel)] = rows = [];
                rows[Key(row)] = Math.Min(MaxValue, rows.GetValueOrDefault(Key(row)) + wild.Mutipler);
            }
    }

    static string Key(int index) => index.ToString(CultureInfo.InvariantCulture);
    static int Number(string key) => int.Parse(key, CultureInfo.InvariantCulture);

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DeravEvezMachineData>(DataSwitch.ClassPrefix);
}
