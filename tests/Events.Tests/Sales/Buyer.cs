namespace Events.Tests.Sales;

/// <summary>What the stories of promotions do alike.</summary>
static class Buyer
{
    public static long Booked(this PlayedGame game) => game.Server.Setup.Read(game.Uid).Coins;

    /// <summary>Taps an event's banner in the lobby.</summary>
    public static void Banner(this PlayedGame game, string key, string dialog)
    {
        game.CloseDialogs();
        Game.Actions.LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(0)
            .Single(ad => ad.CarouselAdKey == key + "Ad").DoAction();
        game.Meet(dialog);
    }

    /// <summary>Buys from a cell of the open shop; the server has to book what the cell shows.</summary>
    public static long BuyShown(this PlayedGame game, string cell, string amount = "Text", string button = "BuyBtn")
    {
        var (before, shown) = (game.Booked(), game.Number($"{cell}/{amount}"));
        game.Pay($"{cell}/{button}");
        game.Meet("PurchaseSuccessDialog");
        Assert.Equal(before + shown, game.Booked());
        return shown;
    }
}
