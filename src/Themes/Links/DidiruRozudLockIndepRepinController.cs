namespace Themes.Links;

public sealed class DidiruRozudLockIndepRepinController : LockIndepRepinController
{
    public override bool NotMask(ItemManager.ItemInfo itemInfo) => itemInfo.isLock || itemInfo.getBoolValue(DidiruRozudMachineData.IsBoom, false);

    public override void PreReelStop(BaseReel baseReel)
    {
        base.PreReelStop(baseReel);
        if (IsGrid && machineData.itemManager.HasTag(baseReel.positionMap[0].symbolValue, DidiruRozudMachineData.IsBoom))
            AudioEntity.Instance.PlayEffect("blink2");
    }
}
