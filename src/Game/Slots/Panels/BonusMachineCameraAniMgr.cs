using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>A view that also goes up to a bonus scene and down again.</summary>
public class BonusMachineCameraAniMgr : NormalCameraAniMgr
{
    /// <summary>The lower bar's; else the bar is drawn in its place in the scene.</summary>
    public Canvas? bar;

    /// <summary>Set by the clips: lit symbols, which lie over all else, then glide past below the bar.</summary>
    [Set] public bool Glides
    {
        get => bar is { Override: true };
        set => bar?.Override = value;
    }

    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.PlayBonusGameCameraInAniMsg, () => PlayAnimation("Up"));
        Listen(SlotControllerConstants.PlayBonusGameCameraOutAniMsg, () => PlayAnimation("Down"));
    }
}
