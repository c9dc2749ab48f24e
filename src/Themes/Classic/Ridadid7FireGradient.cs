namespace Themes.Classic;

/// <summary>A glow that stands still and changes its colour.</summary>
public class Ridadid7FireGradient : Ridadid7Fire
{
    public float _Intensity = 1, _RampSpeed, _RampScale, _RampOffset;

    protected override void Burn(Image image) => image.Colour = Ramp(_RampSpeed, _RampScale, _RampOffset, _Intensity);
}
