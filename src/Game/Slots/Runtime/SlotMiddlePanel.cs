namespace Game.Slots.Runtime;

/// <summary>
/// The top of a machine's own part of the scene. Its child "ReelsPanel", or else the first node that has one, carries
/// the machine.
/// </summary>
public class SlotMiddlePanel : Component
{
    public virtual void Init(SlotController slotController, GameCallback onStop, GameCallback onStart)
    {
        var group = Node.GetOrAdd<MachineGroupController>();
        var machine = Node.Find("ReelsPanel")?.Get<MachineController>() ?? Node.GetBelow<MachineController>()
            ?? throw new InvalidOperationException("no machine on 'ReelsPanel'");
        machine.OnEnter();
        var state = new MachineGameState
        {
            currentBetNumber = UserProfile.Instance.currentBetNumber, forAutoSpin = slotController.ForAutoSpin,
            slotMachineConfig = slotController.slotMachineConfig,
        };
        machine.InitReels(group, new SceneMachineAnimationProcess(state), state, "", onStop, onStart);
        group.SetCurrentMachine(machine, null, null);
        slotController.machineGroupController = group;
        group.Init(slotController, onStop, onStart);
        group.AddMachine(machine.Node.Name, machine);
        machine.TranIn();
        machine.reelsAnimation.Rehearse();
    }
}
