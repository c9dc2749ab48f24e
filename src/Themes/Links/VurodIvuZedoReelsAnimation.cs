/*
 * Shows and clears the held wilds of the free spins through the controller, reading the cells from
 * the machine data's ntlv, and picks the landing sound.
 */
namespace Themes.Links;

public sealed class VurodIvuZedoReelsAnimation : LockIndepRepinReelAnimation
{
    LockIndepRepinController Machine => (LockIndepRepinController)machineController;

    public VurodIvuZedoReelsAnimation() => landingSound = "Blink1";

    /// <summary>The symbols that have won free spins turn into wilds that stay.</summary>
    public void PlayLockSymbolAnimation()
    {
        AudioEntity.Instance.PlayEffect("WildLock");
        Machine.ShowHeld(((VurodIvuZedoMachineData)Machine.machineData).ntlv);
    }

    public void PlayLockOutAnimation() => Machine.ShowHeld([]);

    /// <summary>
    /// The last symbol decides: a locking one sounds "Blink1", any other, or one without info,
    /// "Blink2".
    /// </summary>
    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex,
            Machine.Info(last.symbolValue) is { isLock: true } ? "Blink1" : "Blink2");
}
