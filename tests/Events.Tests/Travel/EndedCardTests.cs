/*
 * Opens the travel board on a club card that is about to end, lets it run out, and checks that the
 * free chest goes away without an error dialog.
 */
using Game.Data;

namespace Events.Tests.Travel;

public sealed class EndedCardTests
{
    /// <summary>It used to say that the connection is lost, and led back to the start-up screen.</summary>
    [Fact]
    public void The_free_chest_of_an_open_board_closes_with_the_clubs_card() => PlayedGame.Run(
        Seat.Seasoned with { Level = 180, Events = ["WinnerClub", "Travel"] }, game =>
    {
        game.Server.Setup.Change(game.Uid, static call => Server.Economy.Awards.Give(call,
            [new Dict { ["Type"] = "WinnerClub", ["Count"] = 1L }]));
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyFantacyTravelGameButton");
        game.Meet("FantacyTravelGameMainDialog");
        // About 86 seconds more than a day, just past the card's end.
        game.Skip(days: 1.001);
        // The board may already have closed by itself; if not, the late tap must do no harm
        // either.
        if (game.Shows("FantacyTravelGameMainDialog") && game.Shows("OpenBtn")) game.Click("OpenBtn");
        game.Wait(2);
        Assert.DoesNotContain("OOPSTDialog", game.Met);
        Assert.False(game.Shows("OpenBtn"));
        game.CloseDialogs();
        Assert.Equal("Lobby", game.Scene);
    });
}
