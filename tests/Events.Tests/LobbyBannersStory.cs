/*
 * Checks that a level 24 lobby sets a carousel banner in columns 0, 10, 20 and 30 of its card
 * list, as read from the list's own data. It then pages through the cards until a banner is on
 * screen to be pictured.
 */
using Game.Lobby;

namespace Events.Tests;

/// <summary>Banners stand among the lobby's many machines, and none that the player can't enter.</summary>
public sealed class LobbyBannersStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with
    {
        Level = 24, Events = ["Bingo", "Leagues", "Clans", "Stamps", "WinnerClub"],
    };

    protected override void Play(PlayedGame game)
    {
        var cards = game.Find("Cards").Get<LobbyCardScrollViewNew>()!;
        Assert.Equal([0, 10, 20, 30], cards.mLobbyCardLoopItemDataBase.Columns.Index()
            .Where(static column => column.Item[0] is CarouselAdLoopCardScrollItem)
            .Select(static column => column.Index));
        // The bound of nine pages ends the loop even if no banner ever comes into view.
        for (var page = 0; page < 9 && !game.Shows("CarouselAdScrollItem"); page++)
        {
            game.Click("Cards/BtnNext");
            game.Wait(0.6);
        }
        game.Picture("a banner among the machines");
    }
}
