using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>The machines of one scene by name, and the one that the player sees and spins.</summary>
public class MachineGroupController : Component
{
    /// <summary>Further machines, that take over during a feature.</summary>
    public List<MachineController> featureMachines = [];

    public MachineConfig? slotMachineConfig { get; set; }
    public Dictionary<string, MachineController> machineControllers { get; } = [];
    public MachineController? currentMachine { get; protected set; }
    public MachineController? lastMachine { get; protected set; }

    /// <summary>All further machines show at once.</summary>
    public bool IsCurrentMultiplyMachine { get; private set; }

    public MachineGameState? currentMachineGameSate => currentMachine.Living()?.machineGameState;

    /// <summary>Sets the further machines up. They share one state.</summary>
    public virtual void Init(SlotController slotController, GameCallback onStop, GameCallback onStart)
    {
        slotMachineConfig = slotController.slotMachineConfig;
        if (featureMachines.Count == 0) return;
        var state = new MachineGameState { forAutoSpin = slotController.ForAutoSpin,
            slotMachineConfig = slotMachineConfig };
        foreach (var machine in featureMachines)
        {
            var name = machine.Node.Name;
            AddMachine(name, machine);
            machine.InitReels(this, new SceneMachineAnimationProcess(state), state, name, onStop, onStart);
            machine.Node.ActiveSelf = false;
            machine.Node.Name = name;
        }
    }

    public void AddMachine(string key, MachineController machine) => machineControllers[key] = machine;

    /// <summary>Changes to a machine: it takes the bet over.</summary>
    /// <param name="StartChangeAction">Runs first.</param>
    /// <param name="DisableCallBackAction">Runs when that machine is left again.</param>
    public void SetCurrentMachine(MachineController machine, Action? StartChangeAction, Action? DisableCallBackAction)
    {
        lastMachine = currentMachine;
        currentMachine = machine;
        // Machines that share a state would else lead their spins to the one set up last.
        machine.machineGameState.machineController = machine;
        StartChangeAction?.Invoke();
        if (lastMachine is { } last && last != machine)
        {
            machine.machineGameState.currentBetNumber = last.machineGameState.currentBetNumber;
            last.OnChangeToDisable();
        }
        machine.OnChangeToEnable(DisableCallBackAction);
    }

    /// <summary>An unknown name changes nothing.</summary>
    public void SetCurrentMachine(string machineName, Action? StartChangeAction, Action? DisableCallBackAction)
    {
        if (machineControllers.TryGetValue(machineName, out var machine))
            SetCurrentMachine(machine, StartChangeAction, DisableCallBackAction);
    }

    /// <summary>
    /// The same with a choice: all further machines at once, or one alone. An unknown name changes nothing.
    /// </summary>
    public void SetCurrentMachine(string machineName, bool isMultiply, Action<MachineController>? StartChangeAction,
        Action? DisableCallBackAction)
    {
        if (!machineControllers.TryGetValue(machineName, out var machine)) return;
        (lastMachine, currentMachine) = (currentMachine, machine);
        machine.machineGameState.machineController = machine;
        StartChangeAction?.Invoke(machine);
        var bet = (lastMachine ?? machine).machineGameState.currentBetNumber;
        lastMachine?.OnChangeToDisable();
        IsCurrentMultiplyMachine = isMultiply;
        foreach (var other in isMultiply ? featureMachines : [.. machineControllers.Values])
        {
            if (!isMultiply && other != machine)
            {
                if (other != lastMachine) other.OnChangeToDisable();
                continue;
            }
            other.machineGameState.currentBetNumber = bet;
            other.OnChangeToEnable(DisableCallBackAction);
        }
    }

    public void SetCurrentMultiplyState(bool isVisible) => IsCurrentMultiplyMachine = isVisible;

    public void SetMainMachine() => SetMachineByMachineName(slotMachineConfig?.name ?? "");
    public void SetFeatrueMachine() => SetMachineByMachineName("FeatureMachine");
    public void SetMachineByMachineName(string name) => SetCurrentMachine(name, null, null);
}
