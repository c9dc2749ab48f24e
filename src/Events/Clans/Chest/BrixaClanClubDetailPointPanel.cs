/*
 * Draws a club's score on its way to the key, with the season's countdown. Nothing is drawn until
 * OnInitClubPoint is given a club.
 */
using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Chest;

/// <summary>A club's way to the key, and the time that is left for it.</summary>
public class BrixaClanClubDetailPointPanel : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        Node.OnTap("ContentPanel/BtnInfo", Node.ToggleTip);
    }

    public void OnInitClubPoint(BrixaClanClub club)
    {
        var score = Clan.ScoreOf(club);
        Node.SetBar("ContentPanel/Slider", Clan.GetKeyProgress(score));
        Node.Write("ContentPanel/TextPanel/Text", Clan.GetKeyProgressText(score));
        // A score at or beyond the goal plays "full", while SetBar stops the bar itself at 1.
        PlayAnimation(Clan.GetKeyProgress(score) >= 1 ? "full" : "idle");
        CountdownText.Start(Node, "ContentPanel/LeftTime/Text", Clan.GetSeasonTime(), form: TimeForm.DaysUpper);
    }
}
