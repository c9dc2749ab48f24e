/*
 * Looks for the kite on the displayed symbols and adds a pay line for it. ReCheckAward asks
 * ShowsKite first, then takes the pay from the table if all four symbols are alike, or from
 * GetAwardValueByCombination if they are mixed. The result also feeds the "kite" feature.
 */
using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>Kite Diamonds: four diamonds around an empty middle, with empty corners, pay as a kite.</summary>
public class VivavuzOvorMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    const int symbolsCount = 4, Blank = -1;

    /// <summary>
    /// Reel first, then row: left, top, bottom and right of the kite.
    /// </summary>
    static readonly SymbolIndex[] Kite = [new(0, 2), new(1, 1), new(1, 3), new(2, 2)];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VivavuzOvorMachineData>(DataSwitch.ClassPrefix);

    public bool IsAwardVivavuzOvor { get; private set; }

    public override IEnumerable<MachineFeature> Features => [new("kite", () => IsAwardVivavuzOvor)];

    public override void ReCheckAward()
    {
        var grid = awardProcess.getCurrentDisplaySymbols()!;
        IsAwardVivavuzOvor = ShowsKite(grid);
        if (!IsAwardVivavuzOvor) return;
        var first = grid[0][2];
        var pay = Array.TrueForAll(Kite, cell => grid[cell.rIdx][cell.sInR] == first)
            ? payTable.GetAwardValueBySymbolIndex(first, symbolsCount, out var name)
            : GetAwardValueByCombination(out name);
        // Without a pay no line is added, though IsAwardVivavuzOvor remains true.
        if (pay > 0) awardResult.AddAwardPayLine(pay, name, Kite);
    }

    /// <summary>What a kite of both kinds pays.</summary>
    public float GetAwardValueByCombination(out string awardName)
    {
        awardName = "";
        // Reads the first combination rule only; if it is missing or has no entry for four
        // symbols, the pay is 0 and the name empty.
        if (payTable.paysWithSymbols is not [var rule, ..] || !rule.IsContainsCount(symbolsCount)) return 0;
        awardName = rule.GetAwardName(symbolsCount);
        return rule.GetAwardMapValue(symbolsCount);
    }

    /// <summary>
    /// Rows 1 to 3 of three reels count: kite cells need 0 or 1, the other five -1. Reels of (-1,
    /// 0, -1), (1, -1, 0), (-1, 1, -1) pass as a mixed kite.
    /// </summary>
    static bool ShowsKite(List<List<int>> grid)
    {
        for (var reel = 0; reel < 3; reel++)
            for (var row = 1; row <= 3; row++)
                if (Kite.Contains(new(reel, row)) ? grid[reel][row] is not (0 or 1) : grid[reel][row] != Blank)
                    return false;
        return true;
    }
}
