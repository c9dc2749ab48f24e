/*
 * Plays the sound and the sign of a respin; the controller holds the reels back for the same
 * RespinPause.
 */
using Engine.Animation;

namespace Themes.Wheels.Offers;

/// <summary>Announces each respin.</summary>
public class R10OzivIvivReelsAnimation : ReelsAnimation
{
    public const float RespinPause = 1;

    public Animator? respinFlyObj;

    public void EnterRespin()
    {
        AudioEntity.Instance.PlayRespin1Effect();
        respinFlyObj?.Announce("RESPIN", RespinPause);
    }
}
