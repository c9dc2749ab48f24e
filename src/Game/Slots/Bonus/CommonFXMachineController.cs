using Engine.Animation;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>A machine whose lights play at every start of the reels.</summary>
public class CommonFXMachineController : MachineController
{
    public List<Animator> mSpinLights = [];

    public override void ReelsStartRun()
    {
        foreach (var light in mSpinLights) light.Trigger("play");
        base.ReelsStartRun();
    }
}
