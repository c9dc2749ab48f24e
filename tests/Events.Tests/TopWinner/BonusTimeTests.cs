/*
 * Reads the bonus time's page in the event list before and after a purchase: the first must ask
 * the player to buy, the second must not. The player has to join the contest first, which the
 * click on Medium does.
 */
using Game.Lobby.News;

namespace Events.Tests.TopWinner;

public sealed class BonusTimeTests
{
    /// <summary>One purchase raises the prize, and further ones add nothing.</summary>
    [Fact]
    public void Who_has_bought_is_not_asked_to_buy_for_his_prize_again() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 60, ByCalendar = true, Start = new(2030, 2, 2, 20, 0, 0, DateTimeKind.Utc),
    }, static game =>
    {
        game.CloseDialogs();
        game.Click("TopWinnerButton");
        game.Click("Medium/Btn");
        game.Wait(2);
        game.CloseDialogs();
        Assert.Contains("BUY", Figure(), StringComparison.Ordinal);
        game.Buy("Shop_4_99");
        game.Settle();
        // The purchase may leave windows open, and Figure needs the lobby's button free.
        game.CloseDialogs();
        Assert.DoesNotContain("BUY", Figure(), StringComparison.Ordinal);

        // Opens the list, turns to the page by its place among the events valid now, and closes
        // the list again, so that it can be called repeatedly from the lobby.
        string Figure()
        {
            game.Click("BtnEvents");
            game.Meet<EventListDialog>().Node.GetBelow<EventListPages>()!.TurnTo(EventListDataManager.Instance
                .GetValidQMEventList().FindIndex(static page => EventListDataManager.Label(page) == "BONUS TIME"));
            game.Wait(1);
            var figure = game.Text("ContentPanel/Figure");
            game.CloseDialogs();
            return figure;
        }
    });
}
