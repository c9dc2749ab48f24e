namespace Themes.Classic;

/// <summary>Makes the image of its node burn: it sways, leaps, and runs through the colours of a ramp.</summary>
public abstract class Ridadid7Fire : Component
{
    static readonly Colour Ember = new(1, 0.45f, 0.2f);

    Image? _image;

    protected float Time => (float)Stage.Clock.Time;

    protected override void Started() => _image = Get<Image>();

    protected override void Update()
    {
        if (_image != null) Burn(_image);
    }

    protected abstract void Burn(Image image);

    /// <summary>The speeds are turns a second, sideways and upwards; the intensity is a part of its size.</summary>
    protected void Flicker(float uSpeed, float vSpeed, float intensity) =>
        Node.Scale = new(1 + intensity * Wave(uSpeed * Time), 1 + 2 * intensity * Wave(vSpeed * Time));

    /// <summary>Between its own colours and those of embers, at most so far as the scale says.</summary>
    protected Colour Ramp(float speed, float scale, float offset, float alpha) =>
        Colour.Lerp(Colour.White, Ember, scale * (1 + Wave(speed * Time + offset)) / 2) with { A = alpha };

    static float Wave(float turns) => MathF.Sin(turns * MathF.Tau);
}
