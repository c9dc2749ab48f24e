/*
 * Adapts the respin animations to fireballs: the big animation is left out during a feature, and
 * the landing sound depends on what has landed.
 */
namespace Themes.Links;

public sealed class RidoVazoDuvaraReelsAnimation : LockIndepRepinReelAnimation
{
    LockIndepRepinController Machine => (LockIndepRepinController)machineController;

    public RidoVazoDuvaraReelsAnimation() => landingSound = "Chip_Blink";

    public override void PlayBigAnimation()
    {
        if (!machineController.InFreatrue()) base.PlayBigAnimation();
    }

    /// <summary>Fireballs land without a sound, but a wheel may lie between them.</summary>
    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last)
    {
        var lit = machineController.GetSymbolByIndexDict(new() { [reelIndex] = result.symbolDisplayIndex });
        // One symbol that isn't a lock is enough for the sound; one without info counts as such.
        if (lit.Exists(cell => Machine.Info(cell.symbolValue) is not { isLock: true }))
            base.PlaySmartSound(reelIndex, result, last);
    }
}
