using Engine.Files;
using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>
/// A dialog with a small machine of its own. It reports no spins: whoever derives from it starts them and pays what
/// they win.
/// </summary>
public class MachineDialog : UIDialog
{
    /// <summary>The machine's file in content/machines/small.</summary>
    public string defaultTextAsset = "";

    public MachineGameState machineGameState { get; } = new();

    /// <summary>Sets the machine up. Nothing for an empty name.</summary>
    public void InitMachineData(string machineName)
    {
        if (machineName == "") return;
        machineGameState.bePaused = false;
        machineGameState.slotMachineConfig = new MachineConfig { name = machineName,
            dataName = machineName.ToLowerInvariant() };
        SetParseDict(machineName);
        if (Node.GetBelow<MachineController>() is not { } machine) return;
        InitMachineDataBefore();
        machine.OnEnter();
        machine.InitReels(null, new DialogMachineAnimationProcess(machineGameState), machineGameState, "", OnStop,
            OnStart);
        machine.TranIn();
        InitMachineDataAfter();
    }

    public virtual void SetParseDict(string machineName) =>
        machineGameState.slotMachineConfig!.ParseDict(
            Json.Parse(File.ReadAllText(Content.File($"machines/small/{defaultTextAsset}.json"))) as Dict ?? []);

    public virtual void OnStop() => machineGameState.Play();

    /// <summary>There is no answer to wait for.</summary>
    public virtual void OnStart() => machineGameState.spinConnecting = false;

    public virtual void InitMachineDataBefore() { }
    public virtual void InitMachineDataAfter() { }
}
