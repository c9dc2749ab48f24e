/*
 * Chains two machines through exchangeable callbacks: the first's start launches the second, the
 * first's stop releases the second, and the second's stop plays both results. The first works on
 * the main machine's state and data switch, while the second has a state of its own. A current
 * machine must be set before Init.
 */
namespace Game.Slots.Runtime;

/// <summary>What a machine tells its owner; both can be exchanged at any time.</summary>
public sealed class MachineGameCallback
{
    GameCallback? onStart, onStop;

    public void OnStart() => onStart?.Invoke();
    public void OnStop() => onStop?.Invoke();
    public void SetStartMethod(GameCallback? action) => onStart = action;
    public void SetStopMethod(GameCallback? action) => onStop = action;
}

/// <summary>
/// Two machines, "GameAMachine" and "GameBMachine", that spin as one: one tap, one report. The second runs until the
/// first has stopped, and what follows a spin begins when both have.
/// </summary>
public class MultiplySlotController : MachineGroupController
{
    const string First = "GameAMachine", Second = "GameBMachine";

    protected readonly Dictionary<MachineController, MachineGameCallback> _machineGameCallbacks = [];

    public override void Init(SlotController slotController, GameCallback onStop, GameCallback onStart)
    {
        slotMachineConfig = slotController.slotMachineConfig;
        var main = currentMachine!;
        foreach (var machine in featureMachines)
        {
            var name = machine.Node.Name;
            // Only "GameAMachine" borrows the main machine's state; any other gets a new one,
            // starting at the player's current bet.
            var shared = name == First;
            var state = shared ? main.machineGameState : new MachineGameState
            {
                forAutoSpin = slotController.ForAutoSpin, slotMachineConfig = slotMachineConfig,
                currentBetNumber = UserProfile.Instance.currentBetNumber,
            };
            if (shared)
            {
                machine.dataSwitch = main.dataSwitch;
                // Selected before InitReels and switched back after it, so the reels are set up
                // while this machine's data is active.
                main.dataSwitch.SwitchData(First, false);
            }
            AddMachine(name, machine);
            // InitReels gets methods of this holder, so handlers set later still take effect.
            var calls = _machineGameCallbacks[machine] = new MachineGameCallback();
            machine.InitReels(this, new SceneMachineAnimationProcess(state), state, name, calls.OnStop, calls.OnStart);
            machine.Node.ActiveSelf = false;
            machine.Node.Name = name;
            if (!shared) continue;
            // InitReels has pointed the shared state at this machine; without this, the main
            // machine's spins would go to it.
            state.machineController = main;
            main.dataSwitch.SwitchNormalData();
        }
        OnSetGameCallbackEvent();
    }

    void OnSetGameCallbackEvent()
    {
        // If either name is missing, no handlers are set and the callbacks do nothing.
        if (!machineControllers.TryGetValue(First, out var a) || !machineControllers.TryGetValue(Second, out var b))
            return;
        _machineGameCallbacks[a].SetStartMethod(() =>
        {
            a.machineGameState.spinConnecting = false;
            a.machineGameState.InitParameter();
            b.machineGameState.spinConnecting = true;
            b.StartRun();
        });
        _machineGameCallbacks[a].SetStopMethod(() =>
        {
            b.machineGameState.spinConnecting = false;
            // Only a fast stop is passed on; otherwise the second machine, no longer connecting,
            // ends its run by itself.
            if (!a.fastStop) return;
            b.fastStop = true;
            b.StopRun();
        });
        _machineGameCallbacks[b].SetStopMethod(() =>
        {
            a.machineGameState.Play();
            b.machineGameState.Play();
        });
    }
}
