namespace Spare.Effects;

/// <summary>
/// Gives the picture on its node another hue, saturation and brightness, or lets it run through all hues.
/// </summary>
public sealed class ColorGradation : Component
{
    /// <summary>Degrees between two hues; each is a picture of its own.</summary>
    const int Step = 15;

    string[] _hues = [];

    /// <summary>Degrees round the colour wheel, and those by which it moves on in a second.</summary>
    public float Hue, ColorSpeed;

    /// <summary>0 to 1.</summary>
    public float Satiration = 1, Value = 1;

    protected override void LateUpdate()
    {
        if (Get<Image>() is not { Picture: not "" } image) return;
        if (Array.IndexOf(_hues, image.Picture) < 0) Take(image.Picture);
        Hue = (Hue + ColorSpeed * Clock.Step) % 360;
        image.Picture = _hues[(int)MathF.Round((Hue + 360) / Step) % _hues.Length];
        (image.Saturation, image.Colour) = (Satiration, new(Value, Value, Value, image.Alpha));
    }

    void Take(string picture)
    {
        _hues = [picture, .. Enumerable.Range(1, 360 / Step - 1)
            .Select(i => FormattableString.Invariant($"{picture}@hue{i * Step}"))];
        // None may be missing for a frame when its turn comes.
        if (ColorSpeed != 0) Array.ForEach(_hues, static hue => Pictures.Find(hue)?.Preload());
    }
}
