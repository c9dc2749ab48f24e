using Engine.Files;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>
/// A small machine in a dialog or a bonus scene. It shows what its data has drawn before, and leaves the bet, the win,
/// the buttons and the server alone. Its draws are never steered: the server's instruction is for the next paid spin.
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
        InitReels(null, new DialogMachineAnimationProcess(state), state, "", Stopped,
            () => state.spinConnecting = false);
        TranIn();
    }

    /// <summary>Builds the reels, once, for a dialog's machine.</summary>
    /// <param name="file">In content/machines/small.</param>
    /// <param name="change">May change the file before it is read.</param>
    public void Open(string machineName, string file, Action<Dict> change)
    {
        var parsed = Json.Parse(File.ReadAllText(Content.File($"machines/small/{file}.json"))) as Dict ?? [];
        change(parsed);
        var config = new MachineConfig { name = machineName, dataName = machineName.ToLowerInvariant() };
        config.ParseDict(parsed);
        Node.Get<GameConfigs>()!.eTournamentBGColor = ETournamentBGColor.Dialog;
        Open(new DataSwitch(config, "", new JackpotRoom(machineName))
        {
            machineGameState = new MachineSpinState { currentBetNumber = 1, slotMachineConfig = config },
        });
    }

    /// <summary>Draws the result that has the given symbol in the middle of each reel.</summary>
    public void DrawLine(Func<int, int> symbolOfReel)
    {
        machineData.middlePositions = [.. Enumerable.Range(0, machineData.machineSubConfig.reelNumber).Select(reel =>
        {
            var strip = machineData.resultData.RandomStrips.GetRandomStrip(reel)!;
            return Enumerable.Range(0, strip.Count).First(stop => strip.GetValue(stop) == symbolOfReel(reel));
        })];
        machineData.CreateData222();
    }

    /// <summary>Runs to the result that was drawn last.</summary>
    public void Replay(Action stopped)
    {
        _stopped = stopped;
        StartRun();
    }

    /// <summary>Runs while the result is asked for, until <see cref="StopOn"/> gives it.</summary>
    public void RunOpenEnded(Action stopped)
    {
        machineData.CreateData222();
        Replay(stopped);
        machineGameState.spinConnecting = true;
    }

    public void StopOn(Func<int, int> symbolOfReel)
    {
        DrawLine(symbolOfReel);
        var (shown, strips) = (Process.getFirstDisplaySymbols(), machineData.resultData.RandomStrips);
        foreach (var (i, reel) in Reels.Index())
            reel.ResultConvert(shown[i], strips.GetRandomStrip(i)!.resultStartAtReel);
        machineGameState.spinConnecting = false;
    }

    // The data keeps its own state: it goes on drawing when this machine is gone.
    public override void InitDataSwitch(MachineGameState machineGameState, string dataName) { }
    public override void CreateData() { }
    public override bool CreateOneSpinMachineData() => false;
    public override void NormalSpinEnd() =>
        machineGameState.spinning = machineGameState.addLastWinCoinsToDisplay = false;
    public override void TriggerMachineStatusSettlement() { }

    void Stopped()
    {
        CreateAwardAnimation();
        reelsAnimation.PlayLineAnimation();
        NormalSpinEnd();
        _stopped?.Invoke();
    }
}
