/*
 * Turns the pages of the lobby's event list and checks that a button leads on, that a sale counts
 * down to its own end, and that a page says so when its event ends while it is on view. Leads
 * looks a label up afresh and tries its page, and the first test reports the labels for which it
 * returns false. The other tests turn to one page themselves and read what it shows.
 */
using Engine.Controls;
using Game.Features.Kit;
using Game.Lobby.News;

namespace Events.Tests.EventList;

/// <summary>The lobby's list of events: every page's button leads somewhere.</summary>
public sealed class EventListTests
{
    [Fact]
    public void No_page_only_closes_the_list() =>
        PlayedGame.Run(Seat.Seasoned with { AllEvents = true }, static game =>
        {
            game.CloseDialogs();
            var labels = EventListDataManager.Instance.GetValidQMEventList().ConvertAll(EventListDataManager.Label);
            Assert.True(labels.Count > 20);
            var dead = new List<string>();
            // Labels are kept instead of positions, because the list can shrink between two rounds
            // and Leads has to find the place again.
            foreach (var label in labels)
            {
                if (!Leads(game, label)) dead.Add(label);
                game.CloseDialogs();
                if (game.Scene != "Lobby") game.GoToLobby();
            }
            Assert.Empty(dead);
        });

    /// <summary>Each lasts for one day of an event that goes on for days.</summary>
    [Theory]
    [InlineData("2030-01-24", "MIDNIGHT SALE")]
    [InlineData("2030-01-31", "SUMMIT SALE")]
    public void A_sale_within_an_event_counts_down_to_its_own_end(string day, string label) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 150, ByCalendar = true,
            Start = DateTime.SpecifyKind(DateTime.Parse(day + " 09:00"), DateTimeKind.Utc),
        }, game =>
        {
            game.CloseDialogs();
            game.Click("BtnEvents");
            var pages = game.Meet<EventListDialog>().Node.GetBelow<EventListPages>()!;
            pages.TurnTo(EventListDataManager.Instance.GetValidQMEventList()
                .FindIndex(entry => EventListDataManager.Label(entry) == label));
            game.Wait(1);
            // From 09:00 to midnight are 15 hours, so shortly after the start the text must end in
            // something like 14:59:40. The pattern leaves ten minutes for getting there, and a
            // countdown to an end days later wouldn't match.
            Assert.Matches(@"in: 14:5\d:\d\d$", game.Text("ContentPanel/Time/Text").ToLowerInvariant());
        });

    /// <summary>
    /// The lotto's door would lead to a board that closes at once, and the winner's page closes by itself.
    /// </summary>
    [Theory]
    [InlineData("STAR LOTTO", 28)]
    [InlineData("MEGA WINNER", 2)]
    [InlineData("LEVEL CLASH", 4)]
    public void A_page_whose_event_ends_meanwhile_says_so(string label, int days) => PlayedGame.Run(
        Seat.Seasoned with { AllEvents = true }, game =>
        {
            game.CloseDialogs();
            game.Click("BtnEvents");
            var list = game.Meet<EventListDialog>();
            var pages = list.Node.GetBelow<EventListPages>()!;
            pages.TurnTo(EventListDataManager.Instance.GetValidQMEventList()
                .FindIndex(entry => EventListDataManager.Label(entry) == label));
            game.Wait(1);
            Assert.False(game.Shows("Default/Ended"));
            // The days pass with the page open, so the change has to reach a page that is already
            // on view.
            game.Skip(days);
            Assert.True(game.Shows("Default/Ended"));
            Assert.DoesNotContain(pages.Node.GetAllBelow<Button>(hidden: false), static button => button.Interactable);
            // The list must still be the only window: the ending may neither close it nor bring up
            // another.
            Assert.Equal([list], game.Dialogs);
        });

    /// <summary>
    /// False means that a pressable BtnAccept was clicked and nothing came of it within six
    /// seconds. A page that has gone, one that only tells something and one without such a button
    /// count as true.
    /// </summary>
    static bool Leads(PlayedGame game, string label)
    {
        var at = EventListDataManager.Instance.GetValidQMEventList()
            .FindIndex(entry => EventListDataManager.Label(entry) == label);
        // What another page has brought may have ended this one.
        if (at < 0) return true;
        game.Click("BtnEvents");
        var list = game.Meet<EventListDialog>();
        var pages = list.Node.GetBelow<EventListPages>()!;
        pages.TurnTo(at);
        game.Wait(1);
        // Some only tell something, and close.
        if (pages.Node.GetAllBelow<EventNoticeDialog>(hidden: false) is [{ opens: "" }]) return true;
        var button = pages.Node.GetAllBelow<Button>(hidden: false)
            .Find(static button => button.Node.Name == "BtnAccept" && button.Interactable);
        if (button == null) return true;
        game.Click(button.Node);
        return game.Within(6, () => game.Scene != "Lobby" || game.Dialogs.Any(dialog => dialog != list));
    }
}
