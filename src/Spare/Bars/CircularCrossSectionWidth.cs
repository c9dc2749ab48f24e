namespace Spare.Bars;

/// <summary>For what fills a round vessel: how wide its surface is at a height.</summary>
public sealed class CircularCrossSectionWidth : Component
{
    const float Least = 0.001f;

    public float mRadius = 53;

    /// <summary>The height of the circle's middle.</summary>
    public float HeightOffset = 31;

    /// <summary>From the middle to the wall; next to nothing outside the circle.</summary>
    public float GetCircularCrossSectionWidth(float fillHeight)
    {
        var squared = mRadius * mRadius - (fillHeight - HeightOffset) * (fillHeight - HeightOffset);
        return mRadius > 0 && squared > 0 ? MathF.Sqrt(squared) : Least;
    }
}
