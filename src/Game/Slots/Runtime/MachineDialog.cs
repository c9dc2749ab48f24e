using Engine.Files;
using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

public class MachineDialogBase : UIDialog;

/// <summary>A dialog with a small machine of its own. It reports no spins: whoever derives from it starts them and pays what they win.</summary>
public class MachineDialog : UIDialog
{
    /// <summary>The machine's file, as in content/machines/made.</summary>
    public string defaultTextAsset = "";

    public MachineGameState machineGameState { get; } = new();

    /// <summary>Sets the machine up. Nothing for an empty name.</summary>
    public void InitMachineData(string machineName)
    {
        if (machineName == "") return;
        machineGameState.bePaused = false;
        machineGameState.slotMachineConfig = new MachineConfig { name = machineName, dataName = machineName.ToLowerInvariant() };
        SetParseDict(machineName);
        if (Node.GetBelow<MachineController>() is not { } machine) return;
        InitMachineDataBefore();
        machine.OnEnter();
        machine.InitReels(null, new DialogMachineAnimationProcess(machineGameState), machineGameState, "", OnStop, OnStart);
        machine.TranIn();
        InitMachineDataAfter();
    }

    public virtual void SetParseDict(string machineName) =>
        machineGameState.slotMachineConfig!.ParseDict(Json.Parse(File.ReadAllText(Content.File($"machines/made/{defaultTextAsset}.json"))) as Dict ?? []);

    public virtual void OnStop() => machineGameState.Play();

    /// <summary>There is no answer to wait for.</summary>
    public virtual void OnStart() => machineGameState.spinConnecting = false;

    public virtual void InitMachineDataBefore() { }
    public virtual void InitMachineDataAfter() { }
}

/// <summary>A machine whose reels have widths and gaps of their own, in design units.</summary>
public class DiffLayoutMachine : MachineController
{
    /// <summary>After each reel.</summary>
    public float[] reelSpaceFractions = [];

    public float[] reelPanelWidths = [];

    public override float GetReelPanelWidth(int reelIndex) =>
        reelIndex >= 0 && reelIndex < reelPanelWidths.Length ? reelPanelWidths[reelIndex] : gameConfigs.ReelPanelWidth;

    public override float GetReelSpacePercent(int reelIndex, int reelNumber)
    {
        if (reelSpaceFractions.Length == 0) return base.GetReelSpacePercent(reelIndex, reelNumber);
        var known = reelNumber >= 2 && reelIndex >= 0 && reelIndex < reelNumber && reelIndex < reelSpaceFractions.Length;
        return known ? reelSpaceFractions[reelIndex] / TotalWidth() : 0;
    }

    public override float TotalWidth() => reelPanelWidths.Sum() + reelSpaceFractions.Sum();
}

/// <summary>The frame of one reel, whose picture follows a message: the reel's place (−1 for all) and the picture's.</summary>
public class SetSingleReelImagelUI : Component
{
    public const string SetSingleReelPanelBGTextureMsg = "SetSingleReelPanelBGTextureMsg";

    /// <summary>Its place among its siblings.</summary>
    public int mReelIndex = -1;

    public Engine.Graphics.Image? mReelBgTexture;
    public List<string> mReelBGImageList = [];

    protected override void Created()
    {
        mReelIndex = Node.SiblingIndex;
        Listen<int, int>(SetSingleReelPanelBGTextureMsg, SetTexture);
    }

    void SetTexture(int reelIndex, int index)
    {
        if (reelIndex != -1 && reelIndex != mReelIndex) return;
        MonoFun.SetImage_Texture(mReelBgTexture, index >= 0 && index < mReelBGImageList.Count ? mReelBGImageList[index] : "");
    }
}
