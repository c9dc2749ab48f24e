/*
 * Opens pages of the lobby's event list at several player levels and checks that their buttons
 * lead to the expected window, or that a locked page names its level. Fault tries one index and
 * returns null or a description of the trouble; the theory gathers these over the list and fails
 * once with the lot. Doors tells Fault which dialog belongs to a label. Fault begins with a click
 * in the lobby, so leftover dialogs are closed before it and the loop returns to the lobby after
 * it.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Lobby;
using Game.Lobby.News;
using Server.Events.Leagues;
using Server.Features;

namespace Events.Tests.EventList;

/// <summary>Each page of the lobby's list of events leads where it says, or says from which level it does.</summary>
public sealed class EventDoorTests
{
    /// <summary>
    /// Keys are compared with the exact text of EventListDataManager.Label, and values go to
    /// game.Shows as they stand. A label without an entry isn't a failure: Fault then accepts any
    /// window other than the list.
    /// </summary>
    static readonly Dictionary<string, string> Doors = new()
    {
        ["PIER BINGO"] = "BingoGameLevelAwardDialog", ["HONEY BISTRO"] = "CookingMasterLevelDialog",
        ["PARROT ISLE"] = "TreasureHunterGameMainPanelDialog", ["TOY TOWN"] = "CircleRoadGameMainPanelDialog",
        ["SNAKE TEMPLE"] = "SnakeLadderGamePanelDialog", ["HAT CARNIVAL"] = "HatCarnivalMainDialog",
        ["TOMB OF CATS"] = "SecPickGameMainPanelDIalog", ["MACHINE QUEST"] = "BrixaQuestMainDialog",
        ["TOP WINNER"] = "TopWinnerChoiceUIDialog", ["SKY RACE"] = "SkyRaceMainDialog",
        ["STAR VOYAGE"] = "MissionPassPanel", ["DIAMOND CHALLENGE"] = "DiamondChallengePanel",
        ["MISSION CHALLENGE"] = "DailyMissionPanel", ["CARD ALBUM"] = "BrixaCardsMainPanelDialog",
        ["FORTUNE CARDS"] = "PickGamePanelDialog", ["LUCKY VAULT"] = "LuckyVaultGamePanelDialog",
        ["CROWN LEAGUE"] = "BrixaLeaguesMainDialog", ["DEFEND THE FARM"] = "LoadingDialog",
    };

    [Theory]
    [InlineData(1, 1)]
    [InlineData(14, 20)]
    [InlineData(200, 50)]
    public void Every_page_leads_on_or_names_its_level(int level, int least) => PlayedGame.Run(
        Seat.Seasoned with { Level = level, AllEvents = true }, game =>
        {
            game.CloseDialogs();
            var banners = LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(CarouselAdsPanelMgr.Position);
            Assert.False(banners[0].IsLocked, "the first banner invites to what is locked");
            var entries = EventListDataManager.Instance.GetValidQMEventList();
            // False sorts before true and OrderBy is stable, so this holds just when no locked
            // page precedes an open one; the order within each group isn't judged.
            Assert.Equal(entries.OrderBy(static entry => entry.IsLocked), entries);
            // The bar rises with the level: one open page is enough at level 1, while level 200
            // needs 50.
            Assert.True(entries.Count(static entry => !entry.IsLocked) >= least);
            var wrong = new List<string>();
            foreach (var entry in entries)
            {
                // What another page has brought may have ended this one.
                var at = EventListDataManager.Instance.GetValidQMEventList().IndexOf(entry);
                if (at >= 0 && Fault(game, at) is { } fault) wrong.Add($"{EventListDataManager.Label(entry)}: {fault}");
                game.CloseDialogs();
                if (game.Scene != "Lobby") game.GoToLobby();
            }
            Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        });

    /// <summary>His standings come from the server first. The lobby's banner has the same window as the list.</summary>
    [Fact]
    public void The_league_lets_in_who_is_ranked() => PlayedGame.Run(Seat.Seasoned with { Events = ["Leagues"] },
        static game =>
    {
        game.Server.Setup.Change(game.Uid, static call =>
            FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 1000);
        game.Restart();
        game.CloseDialogs();
        var at = EventListDataManager.Instance.GetValidQMEventList()
            .FindIndex(static entry => EventListDataManager.Label(entry) == "CROWN LEAGUE");
        Assert.Null(Fault(game, at));
        // Fault has left the league's window open. It must go, or the last check would be met by
        // it rather than by the banner's button.
        game.CloseDialogs();
        game.Do("OpenBrixaLeaguesActivityDialog");
        game.Click("BrixaLeaguesActivityDialog/ContentPanel/BtnAccept");
        Assert.True(game.Within(6, () => game.Shows("BrixaLeaguesMainDialog")), "the banner's window leads nowhere");
    });

    static string? Fault(PlayedGame game, int at)
    {
        var entry = EventListDataManager.Instance.GetValidQMEventList()[at];
        game.Click("BtnEvents");
        var list = game.Meet<EventListDialog>();
        var pages = list.Node.GetBelow<EventListPages>()!;
        pages.TurnTo(at);
        game.Wait(1);
        var button = pages.Node.GetAllBelow<Button>(hidden: false)
            .Find(static button => button.Node.Name is "BtnAccept" or "BuyBtn");
        if (button == null) return "no button";
        var words = button.Node.GetBelow<Label>(hidden: false)!.Text;
        // Text and state are judged together: a page that opens at level 20 must read REACH LEVEL
        // 20 and have a button that doesn't react. A locked page is left unclicked.
        if (entry.IsLocked)
            return (words, button.Interactable) == ($"REACH LEVEL {entry.FromLevel}", false)
                ? null : $"locked, but says {words}";
        game.Click(button.Node);
        // It only tells something.
        if (words == "OK") return null;
        var door = Doors.GetValueOrDefault(EventListDataManager.Label(entry));
        if (!game.Within(6, () => door != null ? game.Shows(door) : game.Dialogs.Any(dialog => dialog != list)))
            return $"{door ?? "any window"} doesn't show";
        // With a known door the list must also go within a second; without one, the other window
        // is enough.
        return door == null || game.Within(1, () => !game.Dialogs.Contains(list)) ? null : "the list stays open below";
    }
}
