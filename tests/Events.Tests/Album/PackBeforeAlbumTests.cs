using Engine.Graphics;
using Events.Album;
using Events.Tests.Sales;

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
        var pack = Assert.Single(
            game.Meet("PurchaseSuccessDialog").Node.GetAllBelow<BrixaCardGoodMoreUI>(hidden: false));
        Assert.Contains(told, pack.Node.Find("Type")!.Get<Label>()!.Text, StringComparison.OrdinalIgnoreCase);
    });
}
