using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>
/// A small machine in a dialog or a bonus scene. It shows what its data has drawn before, and leaves the bet, the win, the
/// buttons and the server alone.
/// </summary>
public class InnerMachineController : MachineController
{
    Action? _stopped;

    public void SetDataSwitch(DataSwitch dataSwitch) => this.dataSwitch = dataSwitch;

    /// <summary>Builds the reels, once, for a machine from <c>MachineData.CreateInnerMachine</c>.</summary>
    public void Open(DataSwitch inner, MachineGameState? state = null)
    {
        state ??= new MachineGameState();
        (state.bePaused, state.currentBetNumber, state.slotMachineConfig) = (false, 1, inner.machineConfig);
        SetDataSwitch(inner);
        OnEnter();
        InitReels(null, new DialogMachineAnimationProcess(state), state, "", Stopped, () => state.spinConnecting = false);
        TranIn();
    }

    /// <summary>Runs to the result that was drawn last.</summary>
    public void Replay(Action stopped)
    {
        _stopped = stopped;
        StartRun();
    }

    // The data keeps its own state: it goes on drawing when this machine is gone.
    public override void InitDataSwitch(MachineGameState machineGameState, string dataName) { }
    public override void CreateData() { }
    public override bool CreateOneSpinMachineData() => false;
    public override void NormalSpinEnd() => machineGameState.spinning = machineGameState.addLastWinCoinsToDisplay = false;
    public override void TriggerMachineStatusSettlement() { }

    void Stopped()
    {
        CreateAwardAnimation();
        reelsAnimation.PlayLineAnimation();
        NormalSpinEnd();
        _stopped?.Invoke();
    }
}
