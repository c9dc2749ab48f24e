namespace Themes.Progress.DuvizerOzozuv;

/// <summary>A cushion for one diamond.</summary>
public sealed class DuvizerOzozuvDiamondItem : PlayAnimatorMono
{
    [Child("RawImage")] Image diamond = null!;

    /// <param name="picture">With its multiplier or jackpot; empty for none.</param>
    public void OnInit(string picture)
    {
        diamond.Node.ActiveSelf = picture != "";
        if (picture != "") diamond.Picture = picture;
    }
}
