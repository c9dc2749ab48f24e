using Engine.Layout;

namespace Spare.Displays;

/// <summary>One size of letters for screens of 4 : 3, another for all others.</summary>
public sealed class TextFontSizeAdapt : Component
{
    public int ipadSize = 25, iPhoneSize = 29;

    /// <summary>On 4 : 3, takes 0.85 of the label's own size.</summary>
    public bool autoSet;

    protected override void Created()
    {
        if (Get<Label>() is not { } label) return;
        if (ScreenFit.ShapeOf(Stage.Size) != ScreenShape.Tablet4x3) label.Size = iPhoneSize;
        else label.Size = autoSet ? MathF.Round(FontSize.Of(label) * 0.85f) : ipadSize;
    }
}
