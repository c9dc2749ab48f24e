using Game.Slots.Data;

namespace Game.Slots.Respins;

/// <summary>
/// The machine of <see cref="SymbolLockMachineData"/>: all reels run, under the symbols that the spin began with.
/// </summary>
public class SymbolLockMachineController : FixedReelsController
{
    public override void ReelsStartRun()
    {
        ShowHeld(machineData.currrentValues);
        base.ReelsStartRun();
    }
}
