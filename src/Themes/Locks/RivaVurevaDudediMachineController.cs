/*
 * Starts the reels through the base and then plays mSpinAni, if one is set.
 */
using Engine.Animation;

namespace Themes.Locks;

public class RivaVurevaDudediMachineController : MachineController
{
    /// <summary>Plays "play" at each spin.</summary>
    public Animator? mSpinAni;

    public override void ReelsStartRun()
    {
        base.ReelsStartRun();
        mSpinAni?.Trigger("play");
    }
}
