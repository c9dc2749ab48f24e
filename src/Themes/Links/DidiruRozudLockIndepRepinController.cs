/*
 * Leaves locked symbols and booms unmasked, and controls how a boom's stop is presented.
 */
namespace Themes.Links;

public sealed class DidiruRozudLockIndepRepinController : LockIndepRepinController
{
    public override bool NotMask(ItemManager.ItemInfo itemInfo) =>
        itemInfo.isLock || itemInfo.getBoolValue(DidiruRozudMachineData.IsBoom, false);

    /// <summary>A bomb behind a grating lies still.</summary>
    public override void PreReelStop(BaseReel baseReel)
    {
        // Outside the grid even the base call is left out.
        if (!IsGrid) return;
        var isBoom = machineData.itemManager.HasTag(baseReel.positionMap[0].symbolValue, DidiruRozudMachineData.IsBoom);
        // A cell opened in this very spin counts as barred too, since its grating has yet to lift
        // on screen.
        if (isBoom && ((DidiruRozudMachineData)machineData).Walls.WasBarred(baseReel.IndexOfDisplay)) return;
        base.PreReelStop(baseReel);
        if (isBoom) AudioEntity.Instance.PlayEffect("blink2");
    }
}
