using Events.Album;
using Game.Actions;

namespace Events.Tests.Album;

public sealed class KeptPackTests
{
    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    [Fact]
    public void A_pack_that_waits_when_the_game_is_closed_is_torn_open_later() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Album"] }, game =>
    {
        // The packs of a new season.
        SlotEventPoint.OnCheckNewCardPackage();
        game.CloseDialogs();
        var (cards, history) = (Album.Season.Collected, Album.Season.brixaCardHistoryList.Count);
        game.Server.Setup.Give(game.Uid, "LuckyCardPack5", 1);
        game.Restart(killed: true);
        game.Restart();
        Assert.Equal((1, cards, history),
            (Album.Packs.Count, Album.Season.Collected, Album.Season.brixaCardHistoryList.Count));

        SlotEventPoint.OnCheckNewCardPackage();
        game.Meet("BrixaCardAddAceCardBagDialog");
        game.CloseDialogs();
        Assert.Equal((0, history + 5), (Album.Packs.Count, Album.Season.brixaCardHistoryList.Count));
        Assert.True(Album.Season.Collected > cards);
        game.Restart();
        Assert.Equal((0, history + 5), (Album.Packs.Count, Album.Season.brixaCardHistoryList.Count));
    });
}
