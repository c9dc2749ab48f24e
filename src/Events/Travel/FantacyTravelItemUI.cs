/*
 * Writes the season and starts the countdown once, at creation, and only if the board is unlocked
 * and ready by then.
 */
using Events.WinnerClub;
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The travel board's tile in the winner club.</summary>
public sealed class FantacyTravelItemUI : Component
{
    protected override void Created()
    {
        if (Trip.IsUnlock && Trip.IsGameReady())
        {
            Node.Write("Season", $"SEASON {Trip.season}");
            CountdownText.Start(Node, "State/Text", Trip.SeverEndDateTime, form: TimeForm.DaysUpper);
        }
        Node.OnTap("", () =>
        {
            // Someone who is no member never gets as far as GoTravelling; Refuse answers both him
            // and a failed start.
            if (!FantacyTravelGameManager.IsMember || !WinnerClubGuideDialog.GoTravelling())
                Get<WinnerClubMachineItemUI>()!.Refuse();
        });
    }
}
