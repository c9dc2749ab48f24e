using System.Runtime.CompilerServices;

namespace Themes.Nudges;

/// <summary>
/// Giraffe Lookout: in free spins a stack of wilds that shows in part moves in whole; wilds alone multiply each other.
/// </summary>
public class VaraZadaroRivirMachineData(MachineConfig machineConfig, string dataName)
    : MoveMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VaraZadaroRivirMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features => [new("nudge", () => awardProcess.moves.Count > 0)];

    public override void CheckMove()
    {
        if (!machineGameState.currentIsFreespin) return;
        var wilds = GetPositionByTag(ItemManager.IS_WILD);
        this.Move(reel => wilds[reel].Count is 1 or 2
            ? (this.IsWild(reel, 3) ? 1 : -1) * (this.IsWild(reel, 2) ? 1 : 2) : 0);
    }

    public override void ReCheckAward() => MultiplyAllWildLines();
}
