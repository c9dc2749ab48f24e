/*
 * Sets the landing sound to "blink1" and changes nothing else.
 */
namespace Themes.Links;

public sealed class DidiruRozudLockIndepRepinReelAnimation : LockIndepRepinReelAnimation
{
    public DidiruRozudLockIndepRepinReelAnimation() => landingSound = "blink1";
}
