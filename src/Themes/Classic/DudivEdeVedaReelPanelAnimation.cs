/*
 * Passes the controller's play and stop messages to the glow of the reel they name, handing over
 * the colours; a reel without a glow is skipped.
 */
namespace Themes.Classic;

/// <summary>Its children are the reels' grounds.</summary>
public sealed class DudivEdeVedaReelPanelAnimation : Component
{
    /// <summary>By symbol.</summary>
    public Colour[] colorList = [];

    /// <summary>
    /// Collected once, on first use; the position in this list serves as the reel number.
    /// </summary>
    List<DudivEdeVedaReelBgAnimation> reelBgAnimationList => field ??= Node.GetAllBelow<DudivEdeVedaReelBgAnimation>();

    protected override void Created()
    {
        Listen<int, BaseSymbolElement>(DudivEdeVedaMachineController.PlaySymbolBonusAnimationMsg,
            (reel, cell) => reelBgAnimationList.ElementAtOrDefault(reel)?.PlayReelBgAnimation(cell, colorList));
        Listen<int>(DudivEdeVedaMachineController.StopSymbolBonusAnimationMsg,
            reel => reelBgAnimationList.ElementAtOrDefault(reel)?.StopReelBgAnimation());
    }
}
