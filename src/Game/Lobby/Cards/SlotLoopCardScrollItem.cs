using Game.Slots.Data;

namespace Game.Lobby;

public sealed class SlotLoopCardScrollItem(MachineConfig machine) : LoopCardScrollItem
{
    readonly bool _large = MachineArt.Of(machine.name).Large;

    public MachineConfig mMachineConfig => machine;
    public override bool IsTall => _large;
}
