/*
 * Translates win light names into the animator's triggers; names other than "bigWin" and "win"
 * hide it.
 */
using Engine.Animation;

namespace Themes.Nudges;

public class VaraZadaroRivirReelsAnimation : ReelsAnimation
{
    /// <summary>Plays "bigwin", "win" and "hide".</summary>
    public Animator? mWin;

    public override void PlayWinLights(string trigger) =>
        mWin?.Trigger(trigger switch { "bigWin" => "bigwin", "win" => "win", _ => "hide" });
}
