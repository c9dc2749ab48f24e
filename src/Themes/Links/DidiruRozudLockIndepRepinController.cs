namespace Themes.Links;

public sealed class DidiruRozudLockIndepRepinController : LockIndepRepinController
{
    public override bool NotMask(ItemManager.ItemInfo itemInfo) => itemInfo.isLock || itemInfo.getBoolValue(DidiruRozudMachineData.IsBoom, false);
}
