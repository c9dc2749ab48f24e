using System.Runtime.CompilerServices;

namespace Themes.Nudges;

/// <summary>Fifth Orbit: a marked symbol just above or below the middle moves onto it.</summary>
public class Dador5erEvodMachineData(MachineConfig machineConfig, string dataName)
    : MoveMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Dador5erEvodMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features => [new("nudge", () => awardProcess.moves.Count > 0)];

    public override void CheckMove() =>
        this.Move(reel => this.Has(reel, 3, IsFeature) ? 1 : this.Has(reel, 1, IsFeature) ? -1 : 0);
}
