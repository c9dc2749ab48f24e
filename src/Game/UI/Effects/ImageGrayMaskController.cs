using Engine.Graphics;

namespace Game.UI.Effects;

/// <summary>A picture that gets its colours from one side on, as something that is being built.</summary>
public class ImageGrayMaskController : Component
{
    Image? _added, _colours;

    /// <summary>From the bottom, or from the left.</summary>
    public FillKind direction = FillKind.Vertical;

    /// <summary>
    /// Empty parts of the picture at the side where the colours begin, and where they end: progress skips them.
    /// </summary>
    public float offsetleft, offsetright;

    /// <summary>Light that is added to the gray part.</summary>
    public Colour ColorAdd = Colour.Black;

    /// <summary>How much colour the gray part keeps.</summary>
    public float saturation;

    /// <summary>How far the colours have come at progress 1.</summary>
    public float mMaxValue = 1;

    /// <summary>0 is gray, 1 is finished.</summary>
    public void SetImageGrayMaskProgress(float progress)
    {
        if (Get<Image>() is not { } image) return;
        if (!_colours.Exists()) (_colours, _added) = (Layer("Colours"), Layer("Added"));
        foreach (var layer in (Image[])[_colours, _added!])
            (layer.Picture, layer.KeepAspect, layer.Flip) = (image.Picture, image.KeepAspect, image.Flip);
        image.Saturation = saturation;
        (_added!.Flat, _added.Look, _added.Colour, _added.Enabled) = (true, Look.Add, ColorAdd,
            ColorAdd != Colour.Black);
        var part = mMaxValue * progress;
        _colours.Fill = direction;
        _colours.FillAmount = part <= 0 ? 0 : part >= 1 ? 1 : float.Lerp(offsetleft, 1 - offsetright, part);
    }

    /// <summary>Behind the node's other children, and behind the layers made before it.</summary>
    Image Layer(string name)
    {
        var node = Node.Add(name).Stretch();
        node.SiblingIndex = 0;
        return node.Add(new Image { Shadow = false, Touch = false });
    }
}
