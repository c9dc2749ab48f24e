/*
 * Lays out reels by lists from the screen. A reel without a width of its own gets the one in
 * gameConfigs; without any gaps the base class decides the spacing.
 */
namespace Game.Slots.Runtime;

/// <summary>A machine whose reels have widths and gaps of their own, in design units.</summary>
public class DiffLayoutMachine : MachineController
{
    /// <summary>After each reel.</summary>
    public float[] reelSpaceFractions = [];

    public float[] reelPanelWidths = [];

    public override float GetReelPanelWidth(int reelIndex) =>
        reelIndex >= 0 && reelIndex < reelPanelWidths.Length ? reelPanelWidths[reelIndex] : gameConfigs.ReelPanelWidth;

    /// <summary>
    /// As a fraction of the total: widths 100 and 100 with one gap of 20 give 20 / 220, about 0.09.
    /// </summary>
    public override float GetReelSpacePercent(int reelIndex, int reelNumber)
    {
        if (reelSpaceFractions.Length == 0) return base.GetReelSpacePercent(reelIndex, reelNumber);
        var known = reelNumber >= 2 && reelIndex >= 0 && reelIndex < reelNumber
            && reelIndex < reelSpaceFractions.Length;
        return known ? reelSpaceFractions[reelIndex] / TotalWidth() : 0;
    }

    public override float TotalWidth() => reelPanelWidths.Sum() + reelSpaceFractions.Sum();
}
