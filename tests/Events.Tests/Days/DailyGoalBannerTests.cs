/*
 * Checks the lobby banners for goals of the day: that their clock runs to midnight, and that they
 * lead into their event. ByCalendar lets the start date decide which event runs, so each date
 * belongs to its banner. Both tests first wait for the banner to have its turn.
 */
namespace Events.Tests.Days;

public sealed class DailyGoalBannerTests
{
    /// <summary>At eight in the evening it has four hours left, and the event has days.</summary>
    [Theory]
    [InlineData("2030-01-21", "BingoDashAd")]
    [InlineData("2030-02-04", "CookingDashAd")]
    [InlineData("2030-02-11", "SecPickGameDashAd")]
    public void The_banner_of_a_task_of_the_day_counts_down_to_the_end_of_the_day(string day, string banner) =>
        PlayedGame.Run(Seat.Seasoned with
        {
            Level = 150, ByCalendar = true,
            Start = DateTime.SpecifyKind(DateTime.Parse(day + " 20:00"), DateTimeKind.Utc),
        }, game =>
        {
            game.CloseDialogs();
            game.Until(() => game.Shows(banner), most: 240);
            game.Wait(1);
            // From 20:00 there are four hours to midnight, and the wait for the banner may take up
            // to ten minutes of them, which leaves 03:50:00 to 03:59:59. A countdown to the
            // event's end would show days.
            Assert.Matches(@"03:5\d:\d\d$", game.Text(banner + "/Time"));
        });

    [Theory]
    [InlineData("2030-01-21", "Bingo", "BingoGameLevelAwardDialog")]
    [InlineData("2030-02-04", "Cooking", "CookingMasterLevelDialog")]
    [InlineData("2030-02-11", "SecPickGame", "SecPickGameMainPanelDIalog")]
    public void Its_window_leads_into_the_game(string day, string feature, string place) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 150, ByCalendar = true, Start = DateTime.SpecifyKind(DateTime.Parse(day), DateTimeKind.Utc),
        }, game =>
        {
            game.CloseDialogs();
            game.Until(() => game.Shows(feature + "DashAd"), most: 240);
            game.Wait(1);
            game.Click(feature + "DashAd");
            game.Until(() => game.Dialogs.Count > 0);
            // The last dialog in the list is the one on top, here the window that the banner has
            // opened.
            game.Click(game.Dialogs[^1].Node.Find("ContentPanel/BtnAccept")!);
            Assert.True(game.Within(6, () => game.Shows(place)), place + " doesn't show");
        });
}
