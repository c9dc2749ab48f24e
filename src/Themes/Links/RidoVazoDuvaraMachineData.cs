/*
 * Turns a wheel wedge without pay into respins and prepares their grid. ChangeStateInfo names the
 * respin mode while the wheel's result is still this data's own; when the grid's data takes over,
 * OnDataChange asks the old data for the same WheelWonRespins and strews the fireballs.
 */
using System.Runtime.CompilerServices;
using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>
/// Meteor Mesa: a wedge of the wheel that pays nothing starts the respins instead, with fireballs strewn over the grid.
/// </summary>
public sealed class RidoVazoDuvaraMachineData(MachineConfig machineConfig, string dataName)
    : LinkMachineData(machineConfig, dataName)
{
    const int Seeds = 6, SeededCells = 14;

    /// <summary>
    /// The bonus data is read only after wb has confirmed a bonus, so the order of the two tests
    /// matters.
    /// </summary>
    public bool WheelWonRespins => awardProcess.wb && bonusGameData!.GetGameAward().v <= 0;

    public override IEnumerable<MachineFeature> Features => [new("meteor wedge", () => WheelWonRespins)];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RidoVazoDuvaraMachineData>(DataSwitch.ClassPrefix);

    /// <summary>Only here, where the draw stands; the spin itself stays a paid one.</summary>
    public override void ChangeStateInfo()
    {
        if (WheelWonRespins)
            (awardProcess.fh, awardProcess.fm) = (0, machineSubConfig.getStringValue("respinModle", ""));
    }

    public override void OnDataChange(MachineData old)
    {
        base.OnDataChange(old);
        if (!machineSubConfig.IsGridModle() || old is not RidoVazoDuvaraMachineData { WheelWonRespins: true }) return;
        if (NeedTable("IntJackPotRandomStack") is not { } fireballs) return;
        // Cells already held are left out, and a drawn one is removed, so no cell is seeded twice.
        // With ten held, only four fireballs are added.
        var free = Enumerable.Range(0, SeededCells).Where(cell => !awardProcess.ntl.ContainsKey(Key(cell))).ToList();
        for (var n = 0; n < Seeds && free.Count > 0; n++)
        {
            var cell = free[SlotServices.Current.Random.Next(free.Count)];
            free.Remove(cell);
            // The fireball goes into the displayed symbols, the held cells and the strip's result,
            // which must agree.
            var symbol = awardProcess.getCurrentDisplaySymbols()![cell][0] = fireballs.GetAndCreateOne();
            (awardProcess.ntl[Key(cell)], awardProcess.ntlv[Key(cell)]) = ([0], new() { ["0"] = symbol });
            resultData.RandomStrips.ForceChangeOneReelResult(cell, [symbol]);
        }
        GetNew();
    }
}
