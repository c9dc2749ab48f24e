/*
 * Sets a gray mask to half, lays a surface into a ball, changes the order of a layer and moves a
 * slider, once and without animation.
 */
using Spare.Bars;
using Spare.Machines;

namespace Support.Samples;

/// <summary>What the toolkit does to pictures, and its smaller movers.</summary>
public sealed class EffectsLook : Component, ISample
{
    /// <summary>
    /// Height in the ball's own space; the surface is made twice as wide as the width returned for
    /// it.
    /// </summary>
    const float Level = 30;

    [Child("Panel/House")] ImageGrayMaskController house = null!;
    [Child("Panel/Ball")] CircularCrossSectionWidth ball = null!;
    [Child("Panel/Ball/Surface")] Node surface = null!;
    [Child("Panel/Table/Slider")] Slider slider = null!;
    [Child("Panel/Choices")] ChangeAnimatorLayer choices = null!;

    public void FillSample()
    {
        house.SetImageGrayMaskProgress(0.5f);
        (surface.Size, surface.LocalPosition) = (new(2 * ball.GetCircularCrossSectionWidth(Level), 5), new(0, Level));
        choices.ChangeOrder();
        slider.Value = 0.7f;
    }
}
