namespace Themes.Classic;

/// <summary>A flame that is as faint as its image says.</summary>
public class Ridadid7Fire03ControllerImageAlpha : Ridadid7Fire01
{
    protected override void Burn(Image image)
    {
        _Alpha = image.Alpha;
        base.Burn(image);
    }
}
