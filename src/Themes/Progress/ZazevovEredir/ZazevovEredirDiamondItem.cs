namespace Themes.Progress.ZazevovEredir;

/// <summary>The lamp between a row and its feature cell. A clip that plays doesn't begin anew.</summary>
public sealed class ZazevovEredirDiamondItem : PlayAnimatorMono
{
    public override void PlayAnimation(string aniTrigger)
    {
        if (aniTrigger != currentAniTrigger) base.PlayAnimation(aniTrigger);
    }
}
