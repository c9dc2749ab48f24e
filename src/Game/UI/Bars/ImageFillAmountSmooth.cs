/*
 * Lets SmoothBar drive an image's FillAmount; the base calls IsValid before starting a move, which
 * finds the Image that Part uses unchecked.
 */
using Engine.Graphics;

namespace Game.UI.Bars;

/// <summary>Moves the visible part of a picture smoothly.</summary>
public sealed class ImageFillAmountSmooth : SmoothBar
{
    public ImageFillAmountSmooth() => minDuration = 0.25f;

    public Image? mSlider;

    protected override float Part
    {
        get => mSlider!.FillAmount;
        set
        {
            // A Whole picture becomes Horizontal first; other fill kinds are kept.
            if (mSlider!.Fill == FillKind.Whole) mSlider.Fill = FillKind.Horizontal;
            mSlider.FillAmount = value;
        }
    }

    public override bool IsValid()
    {
        if (!mSlider.Exists()) mSlider = Get<Image>();
        return mSlider.Exists();
    }
}
