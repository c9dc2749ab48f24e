/*
 * Joins two sentences, one on the player's own division and one on the nearest higher division
 * with a shop bonus, and shows them with the crest and the list of divisions.
 */
using Events.Contests;

namespace Events.Leagues;

/// <summary>What the player's division adds in the shop, and what the next one with a bonus would.</summary>
public sealed class BrixaLeaguesDivisionDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var league = BrixaLeaguesManager.Instance;
        Node.Get<BrixaLeaguesDivisionPanel>("ContentPanel/DivisionPanel")!.Show(league.Level);
        league.Division?.Show(Node.Find("ContentPanel/Crest")!);
        var now = league.Division is { StoreBonus: > 0 } own
            ? $"Your division adds {Places.Percent(own.StoreBonus)} to the coins that you buy."
            : "Your division adds nothing in the shop yet.";
        // Level counts from 1, so skipping that many leaves just the higher divisions: at level 2
        // of 5, indices 2 to 4 remain, which are divisions 3 to 5.
        var next = league.mDivisions.Skip(league.Level).FirstOrDefault(static higher => higher.StoreBonus > 0);
        Node.Write("ContentPanel/Text", next == null
            ? now + " There is none higher!" : $"{now} {next.Name} adds {Places.Percent(next.StoreBonus)}.");
    }
}
