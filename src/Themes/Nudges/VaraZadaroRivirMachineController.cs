/*
 * Triggers the optional spin light just before the base class starts the reels, in respins too.
 */
using Engine.Animation;

namespace Themes.Nudges;

public class VaraZadaroRivirMachineController : MachineController
{
    /// <summary>Plays "play" at each spin.</summary>
    public Animator? mSpinLight;

    public override void ReelsStartRun()
    {
        mSpinLight?.Trigger("play");
        base.ReelsStartRun();
    }
}
