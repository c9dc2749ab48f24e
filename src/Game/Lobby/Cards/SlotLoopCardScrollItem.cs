using Game.Slots.Data;

namespace Game.Lobby;

public sealed class SlotLoopCardScrollItem(MachineConfig machine, bool mayBeLarge = true) : LoopCardScrollItem
{
    readonly bool _large = mayBeLarge && MachineArt.Of(machine.name).Large;

    public MachineConfig mMachineConfig => machine;
    public override bool IsTall => _large;
}
