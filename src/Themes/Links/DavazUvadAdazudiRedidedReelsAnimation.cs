namespace Themes.Links;

public sealed class DavazUvadAdazudiRedidedReelsAnimation : LockIndepRepinReelAnimation
{
    public override void CheckPlayLinkSymbolAnimation_SmartEffect(BaseSymbolElement baseSymbolElement, string go, string aniTrigger)
    {
        base.CheckPlayLinkSymbolAnimation_SmartEffect(baseSymbolElement, go, aniTrigger);
        AudioEntity.Instance.PlayEffect("SmartSound1");
    }

    public override void PlayPostRunBeforeAnimation()
    {
        if (!State.currentIsRespin && machineController.StoreJackpotWin().Count > 0) AudioEntity.Instance.PlayEffect("JackpotTrigger");
    }
}
