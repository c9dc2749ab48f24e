namespace Themes.Links;

public sealed class DidiruRozudLockIndepRepinReelAnimation : LockIndepRepinReelAnimation
{
    public override void CheckPlayLinkSymbolAnimation_SmartEffect(BaseSymbolElement baseSymbolElement, string go, string aniTrigger)
    {
        base.CheckPlayLinkSymbolAnimation_SmartEffect(baseSymbolElement, go, aniTrigger);
        AudioEntity.Instance.PlayEffect("blink1");
    }
}
