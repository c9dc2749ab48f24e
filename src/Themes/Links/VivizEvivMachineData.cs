using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Themes.Links;

/// <summary>
/// Riverboat Chips: chips hold and respin. In free spins they pay at once instead, and are counted towards the grand
/// jackpot.
/// </summary>
public sealed class VivizEvivMachineData(MachineConfig machineConfig, string dataName)
    : LinkMachineData(machineConfig, dataName)
{
    public VivizEvivPostGameAward Chips => (VivizEvivPostGameAward)LinkAward;

    public int GrandCount => ((ZerudPostGame)postGameData!).FreespinTirggerJackpotCount;

    bool IsGrid => machineSubConfig.IsGridModle();

    public override IEnumerable<MachineFeature> Features =>
        [new("chip adder", () => IsGrid && awardProcess.RespinsEnd && Chips.its.Values.Any(cell => cell.rs.Count > 0))];

    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<VivizEvivMachineData>(DataSwitch.ClassPrefix);
        ConditionTable.Region("VivizEvivCollect", static () =>
            (SlotServices.Current.OpenMachine?.machineData as VivizEvivMachineData)?.Chips.CollectCount ?? float.NaN);
    }

    public override void CreatNormal()
    {
        if (!IsGrid && machineGameState.currentIsFreespin)
        {
            CreateCountSymbolAward();
        }
        else if (!IsGrid)
        {
            Chips.its.Clear();
            Chips.CollectCount = 0;
        }
        base.CreatNormal();
    }

    public override void StepProcess()
    {
        if (IsGrid)
        {
            base.StepProcess();
        }
        else if (machineGameState.currentIsFreespin)
        {
            Chips.its.Clear();
            GetNew();
            Chips.CollectCount += Chips.ns.Count;
        }
    }

    public override int GetFreespinTime() => IsGrid ? 0 : 1;

    /// <summary>A further free spin must not take the place of the respins that the same spin has won.</summary>
    public override void CheckHitFreespin()
    {
        var respins = awardProcess.fm;
        base.CheckHitFreespin();
        if (awardProcess.RespinsBegin) awardProcess.fm = respins;
    }

    /// <summary>During free spins only the count wins it, not a full grid.</summary>
    public override void AddJackpot()
    {
        if (!machineGameState.currentIsFreespin)
        {
            base.AddJackpot();
        }
        else if (Chips.CollectCount >= GrandCount)
        {
            Chips.CollectCount -= GrandCount;
            awardResult.AddJackpotAward(0, GetJackpotAwardWithCoins(0), "GrandJackpot", 0, 0, false);
        }
    }

    protected override long Measured(IMachineMedalSubTask task) =>
        task is { taskType: "WinInFeature", subType: "Bonus" } && machineGameState.isFreerun
            ? (long)machineGameState.onceSpinWinCoins
            : base.Measured(task);
}
