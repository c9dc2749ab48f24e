/*
 * Stops the trip, lets 25 days pass and starts it again, to see the club's page count from season
 * 1 to season 2. The second restart makes the client load the new round.
 */
namespace Events.Tests.Travel;

public sealed class SeasonTests
{
    [Fact]
    public void The_next_journey_is_the_next_season() => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = ["WinnerClub", "Travel"] }, game =>
    {
        game.Click("LobbyWinnerClubBtn");
        Assert.Equal("SEASON 1", game.Text("FantacyTravelUI/Season"));
        game.Server.Setup.StopEvent("Travel");
        game.Restart(days: 25);
        game.Server.Setup.StartEvent("Travel");
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyWinnerClubBtn");
        Assert.Equal("SEASON 2", game.Text("FantacyTravelUI/Season"));
    });
}
