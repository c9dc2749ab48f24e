namespace Themes.Progress.RivarodIduzad;

/// <summary>Wilds trail a light of their colour while the reel runs; at rest the dearer ones shine.</summary>
public sealed class RivarodIduzadAnimatorElement : AnimatorElement
{
    const int LastShining = 4;

    public Node? wildShine;
    public Image? addImage;

    /// <summary>By symbol.</summary>
    public List<Colour> addImageColors = [];

    public override void OnSymbolVauleChanged()
    {
        base.OnSymbolVauleChanged();
        wildShine?.ActiveSelf = !ReelContronller.fastBySymbolState && symbolValue is >= 0 and <= LastShining;
        if (addImage == null) return;
        addImage.Enabled = ReelContronller.fastBySymbolState && symbolValue >= 0 && symbolValue < addImageColors.Count;
        if (addImage.Enabled) addImage.Colour = addImageColors[symbolValue];
    }
}
