namespace Themes.Progress.RivarodIduzad;

/// <summary>Wilds trail a light of their colour while the reel runs.</summary>
public sealed class RivarodIduzadAnimatorElement : AnimatorElement
{
    public Image? addImage;

    /// <summary>By symbol.</summary>
    public List<Colour> addImageColors = [];

    public override void OnSymbolVauleChanged()
    {
        base.OnSymbolVauleChanged();
        if (addImage == null) return;
        addImage.Enabled = ReelContronller.fastBySymbolState && symbolValue >= 0 && symbolValue < addImageColors.Count;
        if (addImage.Enabled) addImage.Colour = addImageColors[symbolValue];
    }
}
