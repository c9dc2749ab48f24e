namespace Themes.Progress.VevedirerAririror;

/// <summary>A turn of the wheel, or at a big node the free spins of the map.</summary>
public sealed class VevedirerAririrorBonusGameAward : WheelBonusAward
{
    public string? md;
    public bool sfs;
}
