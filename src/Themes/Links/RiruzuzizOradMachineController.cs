/*
 * Leaves lightnings and cash symbols unmasked, and decides when a win is shown and which jackpots
 * get a dialog.
 */
namespace Themes.Links;

public sealed class RiruzuzizOradMachineController : LockIndepRepinController
{
    public override bool NotMask(ItemManager.ItemInfo itemInfo) =>
        itemInfo.isLock || itemInfo.getBoolValue(RiruzuzizOradMachineData.IsCash, false);

    /// <summary>
    /// A collection on the spin that begins the respins is shown even if the base class would show
    /// nothing.
    /// </summary>
    public override bool ShowWin() =>
        Process.RespinsBegin && ((RiruzuzizOradMachineData)machineData).Collects || base.ShowWin();

    /// <summary>Each collection opens the dialogs of its jackpots itself.</summary>
    public override List<AwardLineElement> JackpotAwards(bool openJackpotDialog) =>
        openJackpotDialog ? [] : base.JackpotAwards(false);
}
