/*
 * Sets up the frame around the board once, on opening: music, countdown, final awards and two info
 * buttons. The top one opens the rules, the one in the content opens the stage awards at the level
 * whose page shows.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The map with the postcards; <see cref="FantacyTravelGameMainPanel"/> runs the board.</summary>
public sealed class FantacyTravelGameMainDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic(Trip.GetkGameMainBundleName(), "bg");
        LastCall.CountDown(this, Trip.SeverEndDateTime, form: TimeForm.DaysUpper);
        Node.OnTap("Top/BtnInfo", () => Trip.OpenIndieGameInfoDialog());
        Node.OnTap("ContentPanel/BtnInfo", () => Trip.OpenIndieGameLevelInfoDialog());
        Node.Get<CommonAwardPanel>("ContentPanel/TopPanel/TopAwardPanel/Awards")?.Fill(Trip.GetFinalAwardList());
    }
}
