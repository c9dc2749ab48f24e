using System.Runtime.CompilerServices;

namespace Themes.Nudges;

/// <summary>Otter Rapids: in free spins a stack of wilds that shows at one edge of the window moves in whole.</summary>
public class ZovUzazaMachineData(MachineConfig machineConfig, string dataName)
    : MoveMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZovUzazaMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features => [new("nudge", () => awardProcess.moves.Count > 0)];

    public override void CheckMove()
    {
        if (!machineGameState.currentIsFreespin) return;
        this.Move(reel => this.IsWild(reel, 1) == this.IsWild(reel, 3) ? 0
            : (this.IsWild(reel, 3) ? 1 : -1) * (this.IsWild(reel, 2) ? 1 : 2));
    }
}
