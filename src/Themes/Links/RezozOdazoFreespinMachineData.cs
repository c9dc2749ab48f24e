/*
 * Settles a spin of the grid, where a reel is one cell. OnDataChange sets the lock fields for the
 * grid or takes over the old process, and DealLastData draws the tense cell. CreatNormal then
 * sorts what has landed, books it through RezozOdazoMachineData.Pay, and decides which silver is
 * held and whether another spin follows.
 */
using System.Runtime.CompilerServices;
using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>
/// Free spins on nine cells, until silver fills them all. Silver stays, gold pays at once, and a piggy collects
/// the silver and so frees the grid. In each spin one free cell stops last.
/// </summary>
public sealed class RezozOdazoFreespinMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    const int Cells = 9;

    public int currentAnticipationReelIndex { get; private set; } = -1;

    /// <summary>A piggy has landed.</summary>
    public bool reTrigger { get; private set; }

    public override IEnumerable<MachineFeature> Features => [new("piggy clears the field", () => reTrigger)];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RezozOdazoFreespinMachineData>(DataSwitch.ClassPrefix);

    public override bool ChangeSymbolIndex() => false;

    public override void CheckHitFreespin() { }

    public override void OnDataChange(MachineData old)
    {
        if (!machineSubConfig.IsGridModle()) awardProcess = old.awardProcess;
        else (awardProcess.lfht, awardProcess.trs, awardProcess.fh) =
            (machineSubConfig.getIntValue("lockCount", 1) - 1, machineSubConfig.getBoolValue("lockRespin", false), 1);
    }

    public override void DealLastData()
    {
        base.DealLastData();
        // Without the table the index is -1, which matches no cell, so none is tense.
        RespinReelType.RespinReelValue = currentAnticipationReelIndex =
            NeedTable("IntRespinReelRandomStack") is { } cells
            ? new RandomStrip<int>(cells, [.. lockPosition.Keys.Select(Number)], true).GetAndCreateOne()
            : -1;
    }

    public override void CreatNormal()
    {
        var silver = Find(RezozOdazoMachineData.IsCoins);
        // A piggy on a cell that was already held doesn't count as new. The row is 0, as a cell
        // has only one.
        List<SymbolIndex> piggies = [.. Find(ItemManager.IsLock).Where(cell => !lockPosition.ContainsKey(Key(cell.Key)))
            .Select(cell => new SymbolIndex(cell.Key, 0))];
        // This must be read before Pay, which adds the paid coins' cells to the same list.
        reTrigger = piggies.Count > 0;
        var paid = Find(RezozOdazoMachineData.IsGold).Concat(reTrigger ? silver : []);
        RezozOdazoMachineData.Pay(this, paid, "Freespin", piggies);
        // Eight silver and a new piggy pay the eight, hold nothing and win another spin. Nine
        // silver without a piggy end the free spins unpaid.
        var full = !reTrigger && silver.Count == Cells;
        if (full) machineGameState.leftFreespinTime = 0;
        awardProcess.wfst = full ? 0 : 1;
        awardProcess.ntl = reTrigger || full ? [] : silver.ToDictionary(cell => Key(cell.Key), cell => cell.Value);
        awardProcess.ntlv = resultData.GetValueByPosition(awardProcess.ntl);
    }

    List<KeyValuePair<int, List<int>>> Find(string tag) =>
        [.. GetPositionByTag(tag, true).Where(cell => cell.Value.Count > 0)];
}
