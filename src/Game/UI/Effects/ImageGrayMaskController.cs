using Engine.Graphics;

namespace Game.UI.Effects;

/// <summary>A picture that gets its colours from the bottom up, as something that is being built.</summary>
public sealed class ImageGrayMaskController : Component
{
    Image? _colours;

    /// <summary>0 is gray, 1 is finished.</summary>
    public void SetImageGrayMaskProgress(float progress)
    {
        if (Get<Image>() is not { } image) return;
        if (!_colours.Exists())
        {
            _colours = Node.Add("Colours").Stretch().Add(new Image { Fill = FillKind.Vertical, Shadow = false, Touch = false });
            Node.Children[^1].SiblingIndex = 0;
            image.Look = Look.Gray;
        }
        (_colours.Picture, _colours.KeepAspect, _colours.Flip, _colours.FillAmount) = (image.Picture, image.KeepAspect, image.Flip, Math.Clamp(progress, 0, 1));
    }
}
