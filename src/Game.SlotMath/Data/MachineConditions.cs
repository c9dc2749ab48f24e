using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Game.Slots.Data;

/// <summary>The conditions that read a machine. None needs a stage, and none holds while no machine is open.</summary>
static class MachineConditions
{
    internal static readonly MachineMode
        Strip = new(nameof(StripType)), Freespin = new(nameof(FreespinType)), Respin = new(nameof(RespinType)),
        FreespinReel = new(nameof(FreespinReelType), missing: -1), RespinReel = new(nameof(RespinReelType));

    static DataSwitch? Open => SlotServices.Current.OpenMachine;

    [ModuleInitializer]
    internal static void Register()
    {
        RuntimeHelpers.RunClassConstructor(typeof(MachineConditions).TypeHandle);
        ConditionTable.Switch("HitBigWin", static () => Open?.machineGameState.isBigwin == true);
        ConditionTable.Switch("IsFreeRun", static () => Open?.machineGameState.isFreerun == true);
        ConditionTable.Switch("IsFreespin", static () => Open?.machineGameState.currentIsFreespin == true);
        ConditionTable.Switch("IsRespin", static () => Open?.machineGameState.currentIsRespin == true);
        ConditionTable.Switch("NoInFeature", static () =>
            Open is { machineGameState.isFreerun: false, machineData.awardProcess.ntl.Count: 0 });
        ConditionTable.Region("LockReelCount", static () => Open?.machineData.awardProcess.ntlv.Count ?? float.NaN);
        ConditionTable.Region("OnceFreespinCount", static () => Open?.machineGameState.freespinTimes ?? float.NaN);
        ConditionTable.Region("Bet", static () => SlotServices.Current.Player.currentBetNumber);
    }
}

/// <summary>Which strips the coming draw takes; what the numbers mean is the machine's own.</summary>
public static class StripType
{
    public static int StripValue { get => MachineConditions.Strip.Value; set => MachineConditions.Strip.Value = value; }
}

/// <summary>The kind of free spins that run.</summary>
public static class FreespinType
{
    public static int FreespinValue
    {
        get => MachineConditions.Freespin.Value;
        set => MachineConditions.Freespin.Value = value;
    }
}

/// <summary>The kind of respins that run; -1 after every draw that is thrown away.</summary>
public static class RespinType
{
    public static int RespinValue { get => MachineConditions.Respin.Value; set =>
        MachineConditions.Respin.Value = value; }
}

public static class FreespinReelType
{
    public static int FreespinReelValue
    {
        get => MachineConditions.FreespinReel.Value;
        set => MachineConditions.FreespinReel.Value = value;
    }
}

public static class RespinReelType
{
    public static int RespinReelValue
    {
        get => MachineConditions.RespinReel.Value;
        set => MachineConditions.RespinReel.Value = value;
    }
}
