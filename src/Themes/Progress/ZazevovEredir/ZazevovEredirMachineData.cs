using System.Runtime.CompilerServices;

namespace Themes.Progress.ZazevovEredir;

/// <summary>
/// Sidecar Sapphire: beside the reels runs a strip of multipliers and jackpots, one place a spin and one strip for each
/// bet. Each of its three cells serves the lines that end beside it.
/// </summary>
public sealed class ZazevovEredirMachineData : MachineData
{
    public const string ZazevovEredirData = "ZazevovEredirData";
    public const int Cells = 3;

    /// <summary>The lines of each cell, from the lowest.</summary>
    public static readonly int[][] LineIndexs = [[2, 4, 8], [0, 5, 6], [1, 3, 7]];

    static readonly int[] BigSymbolStrips = [4, 5, 6, 13, 14], MaxSymbolStrips = [4, 5, 6, 7, 13, 14];

    readonly KeptByBet<List<int>> mZazevovEredirData;
    readonly OnlyDrawn _onlyDrawn;

    public ZazevovEredirMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName) =>
        (mZazevovEredirData, _onlyDrawn) =
            (KeepByBet<List<int>>(ZazevovEredirData, Join), KeepOnlyDrawn("ZazevovEredirDrawn"));

    public override IEnumerable<MachineFeature> Features =>
    [
        new("sidecar", () => awardResult.awardPayLineInfo.Exists(line =>
            IsNotBlankSymbolInStrip(GetLineIndex(line.LineIndex)))),
    ];

    public static int GetLineIndex(int lineIndex) => Array.FindIndex(LineIndexs, lines => lines.Contains(lineIndex));
    public static bool IsBigSymbolBySymbolValue(int symbolValue) => BigSymbolStrips.Contains(symbolValue);
    public static bool IsJackpotSymbol(int symbolValue) => symbolValue is >= 4 and <= 7;

    /// <summary>A new strip is stored at once: the player has seen it.</summary>
    public List<int> GetFeatureReelResult()
    {
        if (TopUp())
        {
            mZazevovEredirData.Save();
            _onlyDrawn.Save();
        }
        return mZazevovEredirData.Value;
    }

    public int GetSymbolValueInStrip(int index) =>
        index >= 0 && index < mZazevovEredirData.Value.Count ? mZazevovEredirData.Value[index] : -1;

    /// <summary>Null for a blank.</summary>
    public ItemManager.ItemInfo? GetSymbolInStrip(int index) =>
        IsNotBlankSymbolInStrip(index)
            ? itemManager.elementInfos.GetValueOrDefault(GetSymbolValueInStrip(index)) : null;

    public bool IsNotBlankSymbolInStrip(int index) => GetSymbolValueInStrip(index) != -1;
    public bool IsBigSymbolInStrip(int index) => IsBigSymbolBySymbolValue(GetSymbolValueInStrip(index));
    public bool IsMaxSymbolInStrip(int index) => MaxSymbolStrips.Contains(GetSymbolValueInStrip(index));
    public double GetJackpotCoins(int jackpotIndex) => GetJackpotAwardWithCoinsNew(jackpotIndex);

    public override void CreateRawResult()
    {
        TopUp();
        if (mZazevovEredirData.Value.Count > 0) mZazevovEredirData.Value.RemoveAt(0);
        _onlyDrawn.Here = false;
        TopUp();
        StripType.StripValue = IsBigSymbolInStrip(0) || IsBigSymbolInStrip(1) || IsBigSymbolInStrip(2) ? 2 : 1;
        base.CreateRawResult();
    }

    public override void ReCheckAward()
    {
        if (awardResult.awardPayLineInfo.Count == 0) return;
        MultiplyAllWildLines();
        for (var cell = 0; cell < Cells; cell++)
        {
            if (GetSymbolInStrip(cell) is not { } symbol) continue;
            var lines = awardResult.awardPayLineInfo.FindAll(line => GetLineIndex(line.LineIndex) == cell);
            foreach (var line in lines) ChangeAward(line, line.v * symbol.Mutipler);
            if (lines.Count > 0 && symbol is { isJackpot: true, jackpotIndex: var j })
                awardResult.AddJackpotAward(j, GetJackpotCoins(j), $"Jackpot_{j}", -1, -1, false);
        }
    }

    // A strip never ends, so none would ever be free to take the place of another. The first cell has been played.
    static List<int> Join(List<int> gone, List<int> there) => [.. gone, .. there.Skip(1)];

    // Until the cell above the window is known too.
    bool TopUp()
    {
        var (strip, before) = (mZazevovEredirData.Value, mZazevovEredirData.Value.Count);
        if (before == 0) _onlyDrawn.Here = true;
        while (strip.Count <= Cells && machineConfig.extroInfos.GetRandomListInt("ListIntFeatureStack") is [_, ..] next)
            strip.AddRange(next);
        return strip.Count > before;
    }

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZazevovEredirMachineData>(DataSwitch.ClassPrefix);
}
