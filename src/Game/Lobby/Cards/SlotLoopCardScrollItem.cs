/*
 * Pairs a machine with its card's size, which the list uses to choose a row.
 */
using Game.Slots.Data;

namespace Game.Lobby;

public sealed class SlotLoopCardScrollItem(MachineConfig machine, bool large) : LoopCardScrollItem
{
    public MachineConfig mMachineConfig => machine;
    public override bool IsTall => large;
}
