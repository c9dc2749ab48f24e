namespace Themes.Progress.ZazevovEredir;

/// <summary>A cell of the feature reel.</summary>
public sealed class ZazevovEredirAnimatorElement : PlayAnimatorMono
{
    [Child("Image")] Image staticImage = null!;

    public Colour Tint { set => staticImage.Colour = value; }

    /// <param name="picture">Empty for a blank.</param>
    public void OnInitElement(string picture)
    {
        staticImage.Enabled = picture != "";
        if (picture != "") staticImage.Picture = picture;
    }

    public void StopAnimation() => PlayAnimation("rest");
}
