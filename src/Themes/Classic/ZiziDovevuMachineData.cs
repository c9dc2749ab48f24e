/*
 * Evaluates coins and banknotes, and holds the inner machines for the bonus. ReCheckAward adds up
 * the numbers on tagged symbols with Sum and turns the totals into a jackpot and a pay line.
 * CheckWinBonus clears the last bonus and marks a new one as won. Sum leaves its cells in the
 * shared list _cells, so each award must be added before the next call to Sum.
 */
using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>Magpie Mint: five to nine coins win a jackpot, and banknotes pay what they show.</summary>
public class ZiziDovevuMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    public const string IsCoinsSymbol = nameof(IsCoinsSymbol), IsFreespinSymbol = nameof(IsFreespinSymbol);
    const int GrandJackpotCoinsCount = 9, FewestCoins = 5;

    /// <summary>
    /// Filled on first use. The same DataSwitch comes back each time, which is how a draw made by
    /// the bonus data reaches the machine that shows it.
    /// </summary>
    readonly Dictionary<string, DataSwitch> _inner = [];
    readonly List<SymbolIndex> _cells = [];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZiziDovevuMachineData>(DataSwitch.ClassPrefix);

    /// <summary>
    /// The sum of the numbers on the coins of the first two reels, not a count of cells: one symbol
    /// worth 2 is enough to make the third reel tense.
    /// </summary>
    public int FirstTwoCoinsCount { get; private set; }

    public ZiziDovevuBonusData Bonus => (ZiziDovevuBonusData)bonusGameData!;

    /// <summary>The small machine of a data set, with what it drew last.</summary>
    public DataSwitch Inner(string set) => _inner.GetValueOrDefault(set) ?? (_inner[set] = CreateInnerMachine(set));

    public override void ReCheckAward()
    {
        // This has to come before the full count, because it leaves only the cells of two reels in
        // _cells.
        FirstTwoCoinsCount = Sum(IsCoinsSymbol, "CoinsNumber", reels: 2);
        if (Sum(IsCoinsSymbol, "CoinsNumber") is >= FewestCoins and var coins)
        {
            // Five coins give jackpot 4, the lowest, and nine give 0. Eleven would give -2, so
            // Math.Max keeps it at 0.
            var jackpot = Math.Max(0, GrandJackpotCoinsCount - coins);
            awardResult.AddJackpotAward(jackpot, GetJackpotAwardWithCoins(jackpot), $"Jackpot{jackpot}", _cells, false);
        }
        if (Sum(IsFreespinSymbol, ItemManager.TB) is > 0 and var cash)
            awardResult.AddAwardPayLine(cash,
                string.Concat(_cells.Select(cell => GetResultSymbolInfo(cell.rIdx, cell.sInR)!.name)), _cells);
    }

    public override void CheckWinBonus()
    {
        // Cleared on each check, so that a spin without a bonus doesn't keep the last one's type
        // and prize.
        Bonus.Clear();
        if (awardResult.GetBonuswin() != null) awardProcess.wb = true;
    }

    protected override long Measured(IMachineMedalSubTask task) => (task.taskType, task.subType) switch
    {
        ("PlayFeature", nameof(ZiziDovevuBonusType.QuickCash)) =>
            Bonus.BonusType == ZiziDovevuBonusType.QuickCash ? 1 : 0,
        _ => base.Measured(task),
    };

    // Adds up a number of the symbols with a tag, and leaves their cells in the list.
    int Sum(string tag, string number, int reels = int.MaxValue)
    {
        _cells.Clear();
        var (grid, sum) = (awardProcess.getCurrentDisplaySymbols()!, 0);
        for (var reel = 0; reel < Math.Min(reels, grid.Count); reel++)
            for (var row = 0; row < grid[reel].Count; row++)
            {
                if (!itemManager.HasTag(grid[reel][row], tag)) continue;
                // Symbols with the tag but without a positive number add nothing, and their cells
                // stay out of the list.
                if (itemManager.getSymbolInfo(grid[reel][row])!.getIntValue(number, 0) is not (> 0 and var value))
                    continue;
                sum += value;
                _cells.Add(new(reel, row));
            }
        return sum;
    }
}
