using Game.Slots.Runtime;

namespace Game.Bonuses.ExtraSpin;

/// <summary>A machine inside a sale: the end of its spin is no news to the rest of the game.</summary>
public class ExtraSpinMachineController : MachineController
{
    public override void TriggerMachineStatusSettlement() { }
}
