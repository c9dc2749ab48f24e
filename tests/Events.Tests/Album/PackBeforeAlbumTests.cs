/*
 * Buys a pack in the shop before the album is there, then looks at both ends of its way: what the
 * purchase window says about opening it, and how its cards are entered on the server once the
 * player reaches level 10. Both tests buy the same offer as a newcomer.
 */
using Engine.Graphics;
using Events.Album;
using Events.Tests.Sales;
using Server.Events.Album;
using Server.Features;

namespace Events.Tests.Album;

/// <summary>The shop sells packs of cards from the first level on. They wait for the album.</summary>
public sealed class PackBeforeAlbumTests
{
    [Theory]
    [InlineData(9, "level 10")]
    [InlineData(10, "Min 1 of")]
    public void Who_buys_a_pack_learns_when_it_can_be_opened(int level, string told) => PlayedGame.Run(
        Seat.Newcomer with { Level = level, Events = ["BrixaCardGame"] }, game =>
    {
        game.CloseDialogs();
        game.Do("OpenShop");
        game.Meet("ShopDialog");
        game.BuyShown("Credits5");
        // Hidden items are left out, so exactly one pack must be visible to the buyer.
        var pack = Assert.Single(
            game.Meet("PurchaseSuccessDialog").Node.GetAllBelow<BrixaCardGoodMoreUI>(hidden: false));
        Assert.Contains(told, pack.Node.Find("Type")!.Get<Label>()!.Text, StringComparison.OrdinalIgnoreCase);
    });

    [Fact]
    public void A_pack_that_was_bought_comes_with_the_album_and_is_no_win() => PlayedGame.Run(
        Seat.Newcomer with { Level = 9, Events = ["BrixaCardGame"] }, static game =>
    {
        game.CloseDialogs();
        game.Do("OpenShop");
        game.BuyShown("Credits5");
        // Level 10 is the one that the text in the test above names to a player of level 9.
        game.Server.Setup.SetLevel(game.Uid, 10);
        game.Restart();
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var cards = FeatureTable.Get<AlbumEvent>().StateOf(call)!.History;
            // All entries must share this one source, so a bought card entered as a win would
            // fail. An empty history fails too, since Single needs an element.
            Assert.Equal("New_Album", Assert.Single(cards.Select(static card => card.Source).Distinct()));
        });
    });
}
