/*
 * Combines Flicker and Ramp at each update; with speeds and ramp scale left at 0 the node keeps
 * its size and the image stays white.
 */
namespace Themes.Classic;

/// <summary>A flame.</summary>
public class Ridadid7Fire01 : Ridadid7Fire
{
    public float _USpeed, _VSpeed, _Intensity = 0.03f, _RampSpeed, _RampScale, _RampOffset, _Alpha = 1;

    protected override void Burn(Image image)
    {
        Flicker(_USpeed, _VSpeed, _Intensity);
        image.Colour = Ramp(_RampSpeed, _RampScale, _RampOffset, _Alpha);
    }
}
