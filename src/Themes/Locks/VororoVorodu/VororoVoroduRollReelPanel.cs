namespace Themes.Locks.VororoVorodu;

/// <summary>Once two wilds or crystals stand on a line, a reel waits for the one before it; not in respins.</summary>
public sealed class VororoVoroduRollReelPanel : RollReelPanel
{
    public override bool ShouldStopAtOnce() => base.ShouldStopAtOnce()
        && (machineController.machineGameState.currentIsRespin
            || !((VororoVoroduMachineController)machineController).IsWildAndS01(reel => reel <= IndexOfDisplay).Any());
}
