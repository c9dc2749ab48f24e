namespace Themes.Links;

/// <summary>Every symbol that lands to stay is heard.</summary>
public sealed class DadurOzerarReelAnimation : LockIndepRepinReelAnimation
{
    public override void CheckPlayLinkSymbolAnimation_SmartEffect(BaseSymbolElement baseSymbolElement, string go, string aniTrigger)
    {
        base.CheckPlayLinkSymbolAnimation_SmartEffect(baseSymbolElement, go, aniTrigger);
        AudioEntity.Instance.PlaySmartSoundEffect(0);
    }
}
