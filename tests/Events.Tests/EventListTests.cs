/*
 * Walks through the lobby's event list and reports the labels of pages whose button does nothing.
 * Leads finds the label's present position, opens the list there and clicks; the test then closes
 * what has opened and returns to the lobby, where the next round begins.
 */
using Engine.Controls;
using Game.Features.Kit;
using Game.Lobby.News;

namespace Events.Tests;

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
            foreach (var label in labels)
            {
                if (!Leads(game, label)) dead.Add(label);
                game.CloseDialogs();
                if (game.Scene != "Lobby") game.GoToLobby();
            }
            Assert.Empty(dead);
        });

    /// <summary>
    /// Returns false only if a pressable BtnAccept was clicked and neither another scene nor
    /// another dialog followed within six seconds. Pages without such a button pass.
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
        // The position was taken before the list was opened, so it has to be the index in the same
        // valid list that the pages show.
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
