/*
 * Follows packs and cards from the server into the album while the game is closed, killed or begun
 * anew in between. Gifts are placed through game.Server.Setup and reach the player after a
 * restart, except for the mate's card that comes through the open chat.
 * SlotEventPoint.OnCheckNewCardPackage then brings up what waits. Results are read from the
 * waiting packs, the number of collected cards and the card history. Tests that measure growth
 * first open the season's own packs, as those would spoil the counts.
 */
using Events.Album;
using Events.Clans;
using Events.Clans.Records;
using Game.Actions;
using Game.Rules;
using Server.Events.Album;
using Server.Events.Clans;
using Server.Features;

namespace Events.Tests.Album;

public sealed class KeptPackTests
{
    /// <summary>
    /// Looked up anew at each use, so a test that has restarted the game reads the current instance
    /// and not one it kept from before.
    /// </summary>
    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    [Fact]
    public void A_pack_that_waits_when_the_game_is_closed_is_torn_open_later() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Album"] }, game =>
    {
        // The packs of a new season.
        SlotEventPoint.OnCheckNewCardPackage();
        game.CloseDialogs();
        // Taken after the season's first packs are opened and before the gift, so that any
        // difference later comes from the gift alone.
        var (cards, history) = (Album.Season.Collected, Album.Season.brixaCardHistoryList.Count);
        game.Server.Setup.Give(game.Uid, "LuckyCardPack5", 1);
        game.Restart(killed: true);
        game.Restart();
        // After both restarts the pack still waits, and neither the collection nor the history has
        // been touched by it.
        Assert.Equal((1, cards, history),
            (Album.Packs.Count, Album.Season.Collected, Album.Season.brixaCardHistoryList.Count));

        SlotEventPoint.OnCheckNewCardPackage();
        game.Meet("BrixaCardAddAceCardBagDialog");
        game.CloseDialogs();
        // The pack of five adds five history entries. Of the collection the next check asks just
        // that it grows, so the test doesn't depend on how many of the five cards were new.
        Assert.Equal((0, history + 5), (Album.Packs.Count, Album.Season.brixaCardHistoryList.Count));
        Assert.True(Album.Season.Collected > cards);
        game.Restart();
        // One more restart shows that the opened pack neither comes back nor is entered a second
        // time.
        Assert.Equal((0, history + 5), (Album.Packs.Count, Album.Season.brixaCardHistoryList.Count));
    });

    /// <summary>The game ends over a pack that is still closed, or while its cards are dealt.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void A_pack_whose_cards_were_not_all_seen_is_shown_again(bool torn, bool killed) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Album"] }, game =>
    {
        SlotEventPoint.OnCheckNewCardPackage();
        game.CloseDialogs();
        // Set to zero so that the 5 expected further down leaves out the cards of the season's
        // first packs.
        BrixaCardGameManager.NewHistoryItemCount = 0;
        game.Server.Setup.Give(game.Uid, "NormalCardPack5", 1);
        game.Restart();
        SlotEventPoint.OnCheckNewCardPackage();
        game.Meet("BrixaCardAddCardBagDialog");
        // A torn pack is interrupted while its cards are dealt, an untorn one while it is still
        // closed. Both must count as not seen.
        if (torn) game.Click("BrixaCardAddCardBagDialog/Cards");
        game.Wait(2);
        if (killed) game.Restart(killed: true);
        else game.BeginAnew();
        Assert.Single(Album.Packs);
        // Read after the interruption. As the end expects exactly five more, a torn pack that had
        // already entered some of its cards here would fail the test.
        var history = Album.Season.brixaCardHistoryList.Count;
        SlotEventPoint.OnCheckNewCardPackage();
        game.Meet("BrixaCardAddCardBagDialog");
        game.CloseDialogs();
        // The pack's window was met twice, yet its cards may count once: 5, not 10.
        Assert.Equal(5, BrixaCardGameManager.NewHistoryItemCount);
        game.Restart(killed: true);
        Assert.Equal((0, history + 5), (Album.Packs.Count, Album.Season.brixaCardHistoryList.Count));
    });

    /// <summary>The way home has room for one window, but the tap asks for more.</summary>
    [Fact]
    public void The_next_pack_comes_when_the_player_taps_for_it() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Album"] }, static game =>
    {
        game.Server.Setup.Give(game.Uid, "NormalCardPack", 1);
        game.Restart();
        // Nothing closes the season's first pack beforehand, so its window comes up on the way
        // home, and the pack given above is the one that waits behind the button for the next.
        game.Enter();
        game.GoToLobby(closeDialogs: false);
        game.Click("BrixaCardAddAceCardBagDialog/Cards");
        game.Click("ContentPanel/BtnNext");
        game.Meet("BrixaCardAddCardBagDialog");
        // The first pack had a lucky card.
        game.Meet("BrixaCardLuckyChallengeDoingDialog");
    });

    [Fact]
    public void A_card_that_a_mate_gave_while_the_game_was_closed_is_in_the_album() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Album", "Clans"] }, game =>
    {
        SlotEventPoint.OnCheckNewCardPackage();
        game.CloseDialogs();
        var cards = Album.Season.Collected;
        // IndexOf(0) finds the first card the player has none of, so the collection must grow by
        // exactly one. It needs such a card to exist, as it would return -1 otherwise. The card
        // goes into the clan's state and not into the album's counts, which leaves its way into
        // the album to the game.
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<ClanEvent>().LifeOf(call)!.State.Cards
            .Add(FeatureTable.Get<AlbumEvent>().StateOf(call)!.Counts.IndexOf(0)));
        game.Restart();
        SlotEventPoint.OnCheckNewCardPackage();
        game.Meet("BrixaCardAddCardsDialog");
        game.CloseDialogs();
        Assert.Equal(cards + 1, Album.Season.Collected);
    });

    [Fact]
    public void A_game_that_begins_anew_opens_nothing_over_its_start() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Album"] }, game =>
    {
        var packs = Album.Packs.Count;
        foreach (var open in new Action[]
        {
            () => game.Click("TopBar/Middle/Coins/BtnBuy"),
            () => game.Do("OpenDialog", new() { ["DialogName"] = "MissionMainPanelDialog" }),
        })
        {
            open();
            game.Wait(2);
            // Makes sure that a window really is open, since the check for none after the new
            // start would prove nothing otherwise.
            Assert.Single(game.Dialogs);
            game.BeginAnew();
            Assert.Empty(game.Dialogs);
            // Clears what may have come up after the start, so that the next round again begins
            // with an empty screen.
            game.CloseDialogs();
        }
        // The packs were held back over both starts, not used up: their number is unchanged, and
        // asking for them still brings the first one.
        Assert.Equal(packs, Album.Packs.Count);
        SlotEventPoint.OnCheckNewCardPackage();
        game.Meet("BrixaCardAddAceCardBagDialog");
    });

    /// <summary>The chat says thanks for it, so the album that is opened next mustn't call it missing.</summary>
    [Fact]
    public void A_card_that_a_mate_gives_while_the_chat_is_open_is_in_the_album() => PlayedGame.Run(
        Seat.Seasoned with { Level = 330, Events = ["Album", "Clans"] }, game =>
    {
        SlotEventPoint.OnCheckNewCardPackage();
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var album = FeatureTable.Get<AlbumEvent>().StateOf(call)!;
            // Card 0 becomes the one missing card, so the album can be full at the end only if the
            // mate's gift has arrived.
            album.Counts = [.. album.Counts.Select(static (_, card) => card == 0 ? 0 : 1)];
        });
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Meet("BrixaClanMainDialog");
        game.Click("ClubItem/BtnJoin");
        game.Meet("BrixaClanClubMainDialog");
        game.Click("BtnChat");
        game.Meet("BrixaClanChatDialog");
        game.Wait(2);
        game.Click("Bar/BtnRequest");
        game.Click("CardPanel");
        game.Meet("BrixaClanChooseCardDialog");
        game.Click(game.Offered().First(static node => node.Name == "BrixaClanCardItem"));
        game.Click("BrixaClanChooseCardDialog/ContentPanel/BtnRequest");
        game.Wait(2);
        // Mates take their time, so each round skips a minute and then lets the game run on. The
        // range check ends the test with a failure after 41 rounds instead of looping forever.
        for (var waits = 0; !BrixaClanManager.Instance.mChatMsgList.Exists(IsThanks); waits++)
        {
            Assert.InRange(waits, 0, 40);
            game.Skip(TimeSpan.FromMinutes(1));
            game.Wait(31);
        }

        game.CloseDialogs();
        game.Click("BrixaCardGameButton");
        game.Wait(3);
        game.CloseDialogs();
        // No restart lies between the gift and this check, so the running game itself has to take
        // the card into its album.
        Assert.Equal(Album.Season.CardCount, Album.Season.Collected);

        static bool IsThanks(ChatMsg message) => message is { mMsgType: MsgTypeEnum.Notice_SendGift, IsOwn: true };
    });
}
