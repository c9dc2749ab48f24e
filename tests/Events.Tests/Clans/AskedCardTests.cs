/*
 * Sets up an album that lacks a single card, then joins a clan through the lobby and asks for a
 * card in its chat. The request must go through with the card that the chooser offers.
 */
using Events.Clans;
using Server.Events.Album;
using Server.Features;

namespace Events.Tests.Clans;

public sealed class AskedCardTests
{
    /// <summary>
    /// Position of the missing card in the album's Counts.
    /// </summary>
    const int Giraffe = 12;

    [Fact]
    public void Who_asks_for_a_card_sees_one_that_he_lacks() => PlayedGame.Run(
        Seat.Seasoned with { Level = 90, Events = ["Clans", "Album"] }, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var album = FeatureTable.Get<AlbumEvent>().StateOf(call)!;
            // Other cards are held once, so just one is left to ask for.
            album.Counts = [.. album.Counts.Select(static (_, card) => card is Giraffe ? 0 : 1)];
        });
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Click(game.Find("ClubList").Get<Engine.Controls.ListView>()!.RowAt(0)!.Node.Find("BtnJoin")!);
        game.Meet("BrixaClanClubMainDialog");
        game.Click("BtnChat");
        game.Until(static () => !BrixaClanManager.Instance.IsRequesting);
        game.Click("Bar/BtnRequest");
        game.Click("CardPanel");
        game.Meet("BrixaClanChooseCardDialog");
        game.Click("CardView/BrixaClanCardItem");
        game.Click("BrixaClanChooseCardDialog/ContentPanel/BtnRequest");
        // Turning false shows that the request was accepted, since no further one may be made now.
        game.Until(static () => !BrixaClanManager.Instance.IsCanRequestGift());
    });
}
