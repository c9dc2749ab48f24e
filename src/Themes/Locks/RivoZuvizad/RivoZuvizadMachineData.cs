/*
 * Decides what a result sets off: CheckNewLock begins, continues or ends the respins, and
 * CheckWinBonus counts the picks with which RivoZuvizadBonusData starts its draw. The constructor
 * prepares that game's prize list, and Register makes the types known to TypeUtil.
 */
using System.Runtime.CompilerServices;

namespace Themes.Locks.RivoZuvizad;

/// <summary>
/// Abacus Alley: figures spell the win; zeros alone hold their reels for respins; an abacus on the line brings picks.
/// </summary>
public sealed class RivoZuvizadMachineData : NumberMachineData
{
    /// <summary>The pick symbols of this result; empty without any.</summary>
    public Dictionary<int, List<int>> pickIndex = [];

    public RivoZuvizadMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        // The map must be there first, as CreatePickJackpot reads the scores from it and finds
        // none without it.
        Picks.pickGameSymbolMap = machineConfig.GetSymbolMap("PickgameSymbolMap");
        Picks.CreatePickJackpot();
    }

    public RivoZuvizadBonusData Picks => (RivoZuvizadBonusData)bonusGameData!;
    public override IEnumerable<int> BonusJackpots => Picks.rivoZuvizadBonusAward.j;

    public override void CheckNewLock()
    {
        HoldLocks();
        var (process, respin) = (awardProcess, lockPosition.Count > 0);
        // Respins go on while ntl has grown past the positions held before and no symbol is tagged
        // IsNotZero. Two against one gives fh 1; one against one gives 2 and clears ntl.
        var goesOn = process.ntl.Count > lockPosition.Count && GetSymbolNumberByTag("IsNotZero") == 0;
        process.fh = goesOn ? respin ? 1 : 0 : respin ? 2 : -1;
        if (!goesOn) process.ntl.Clear();
    }

    public override void CheckWinBonus()
    {
        pickIndex = GetPositionByTag("IsPickStack");
        awardProcess.wb = pickIndex.Values.Any(rows => rows.Count > 0);
        if (!awardProcess.wb) pickIndex.Clear();
        // Without picks the cleared pickIndex makes this 0, so none are left over from an earlier
        // spin.
        Picks.rivoZuvizadBonusAward.pc =
            SymbolsAt(pickIndex).Sum(pick => Math.Max(0, pick.Symbol.getIntValue("PickTimes", 0)));
    }

    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<RivoZuvizadMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RivoZuvizadBonusData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RivoZuvizadReplaceGameData>(DataSwitch.ClassPrefix);
    }
}
