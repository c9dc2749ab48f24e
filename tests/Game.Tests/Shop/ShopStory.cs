/*
 * Plays a player with a single coin who can't pay for a spin, gets a gift from the house, and then
 * looks through the shop's tabs and buys coins. The amounts are read from the screen before they
 * are accepted, and the balance is checked against them after the gift and again after a restart.
 */
using Game.Account;
using Game.Shop;

namespace Game.Tests.Shop;

/// <summary>A player without a coin gets one bet from the house, and buys more.</summary>
public sealed class ShopStory : StoryTest
{
    // At this level the lowest bets can't be chosen any more.
    protected override Seat Seat => Seat.Newcomer with { Coins = 1, Level = 30 };

    protected override IEnumerable<Opening> Dialogs =>
        [new("PurchaseFailDialog") { Open = _ => IPurchaseDialogs.Current.ShowFailure() }];

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        game.Click("BottomBar/BtnSpin");
        game.Meet("GiveMinBetCoinsDialog");
        // The amount has to be read before the tap that closes the dialog.
        var gift = game.Number("GiveMinBetCoinsDialog/ContentPanel/CoinsText");
        game.Click("GiveMinBetCoinsDialog/ContentPanel/BtnAccept");
        game.GoToLobby();
        Assert.Equal(1 + gift, game.Coins);

        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Meet("ShopDialog");
        // BtnCoins and BtnGems open a tip; a click on its mask closes it, after which the mask
        // must no longer show.
        foreach (var kind in (string[])["Coin", "Gem"])
        {
            game.Click($"Tips/Btn{kind}s");
            game.Wait(6);
            game.Picture(kind + " tip");
            game.Click($"Tips/{kind}Mask");
            game.Wait(1);
            Assert.False(game.Shows($"Tips/{kind}Mask"));
        }
        game.Click("ShopDialog/ContentPanel/Gems");
        game.Wait(1);
        // The Gems button in the shop's content must also switch the tab above it.
        Assert.True(game.Find("Tabs/Gems").Get<Engine.Controls.Toggle>()!.IsOn);
        game.Picture("gems");
        game.Click("Tabs/Boosters");
        game.Wait(1);
        game.Click("Boosters2/ItemPanel/BtnNext");
        game.Click("Boosters3/ItemPanel/InfoBtn");
        game.Picture("boosters");
        game.Click("Tabs/Coins");
        game.Wait(1);
        // What the sixth package promises, read before the purchase leaves the list behind.
        var offered = game.Number("Credits6/Text");
        game.Click("Credits6/BuyBtn");
        game.Meet("LocalStoreDialog");
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Meet("PurchaseSuccessDialog");
        game.CloseDialogs();
        // After the restart the balance is loaded anew, so the coin, the gift and the purchase
        // must all have been stored.
        game.Restart();
        Assert.Equal(1 + gift + offered, UserProfile.Instance.coin);
    }
}
