namespace Themes.Links;

public sealed class RidoVazoDuvaraReelsAnimation : LockIndepRepinReelAnimation
{
    public override void CheckPlayLinkSymbolAnimation_SmartEffect(BaseSymbolElement baseSymbolElement, string go, string aniTrigger)
    {
        base.CheckPlayLinkSymbolAnimation_SmartEffect(baseSymbolElement, go, "LinkBlink");
        AudioEntity.Instance.PlayEffect("Chip_Blink");
    }

    public override void PlayBigAnimation()
    {
        if (!machineController.InFreatrue()) base.PlayBigAnimation();
    }
}
