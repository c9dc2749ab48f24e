namespace Themes.Classic;

/// <summary>A flame that keeps its colours.</summary>
public class Ridadid7Fire02 : Ridadid7Fire
{
    /// <summary>"_Alpha" is how strongly it flickers.</summary>
    public float _USpeed, _VSpeed, _Alpha = 1;

    protected override void Burn(Image image) => Flicker(_USpeed, _VSpeed, _Alpha);
}
