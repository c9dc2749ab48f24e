/*
 * Builds one page per landmark from the manager's level count, then lets the base rules dialog run
 * them.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>A page for each landmark, with what its stages pay.</summary>
public sealed class FantacyTravelGameLevelInfoDialog : FantacyTravelGameInfoDialog
{
    public override void InitUI()
    {
        for (var level = 1; level <= Trip.totalLevel; level++)
            contentTransfm!.Add(Templates.Load("TravelLevelInfo")!).Get<FantacyTravelLevelInfoItem>()!.InitPanel(level);
        base.InitUI();
    }

    /// <summary>
    /// The exchange page has no page here, so its index is held to the last landmark.
    /// </summary>
    public void MoveIndex(int index) => ShowPage(Math.Min(index, totalTableCount - 1));
}
