namespace Themes.Links;

public sealed class RidoVazoDuvaraReelsAnimation : LockIndepRepinReelAnimation
{
    public RidoVazoDuvaraReelsAnimation() => landingSound = "Chip_Blink";

    public override void PlayBigAnimation()
    {
        if (!machineController.InFreatrue()) base.PlayBigAnimation();
    }
}
