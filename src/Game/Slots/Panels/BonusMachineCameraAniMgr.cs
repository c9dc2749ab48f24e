using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>A view that also goes up to a bonus scene and down again.</summary>
public class BonusMachineCameraAniMgr : NormalCameraAniMgr
{
    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.PlayBonusGameCameraInAniMsg, () => PlayAnimation("Up"));
        Listen(SlotControllerConstants.PlayBonusGameCameraOutAniMsg, () => PlayAnimation("Down"));
    }
}
