using System.Numerics;

namespace Themes.Classic;

/// <summary>A glow at an angle, whose ramp begins further on.</summary>
public class Ridadid7FireGradientAdd : Ridadid7FireGradient
{
    public float _Angle;
    public Vector2 gradientOffset;

    protected override void Burn(Image image)
    {
        Node.Rotation = _Angle;
        image.Colour = Ramp(_RampSpeed, _RampScale, _RampOffset + gradientOffset.X + gradientOffset.Y, _Intensity);
    }
}
