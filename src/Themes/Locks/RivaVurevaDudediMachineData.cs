using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Encore Avenue: every win earns a respin, and each respin that wins counts once more than the one before, up to five
/// times.
/// </summary>
public class RivaVurevaDudediMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RivaVurevaDudediMachineData>(DataSwitch.ClassPrefix);

    public const int Most = 5;

    /// <summary>What the next respin's win counts.</summary>
    public int respinM { get; private set; } = 1;

    public override void ClearOnRecrate() => respinM = 1;

    public override void ChangeStateInfo() => awardProcess.fh = this.RespinPhase();

    public override void CheckRespin() => awardProcess.trs = machineGameState.onceSpinWinCoins > 0;

    public override void ReCheckAward()
    {
        if (awardResult.awardPayLineInfo is [{ allIsWild: true, jackpotIndex: < 0 } wilds, ..])
            ChangeAward(wilds, wilds.symbolIndexs.Sum(cell => this.At(cell.rIdx, cell.sInR)?.Mutipler ?? 1));
        if (!machineGameState.currentIsRespin) respinM = 1;
        else if (awardResult.v > 0) (awardProcess.m, respinM) = (respinM, Math.Min(respinM + 1, Most));
    }
}
