/*
 * Follows the offer from banner to purchase to two picked cards, then buys again and restarts
 * before picking. The server's coins are compared with pickCoins after each step, with Settle
 * called first so that nothing is still under way.
 */
using Events.PickBonus;
using Game.Account;
using Game.Core;
using Game.Data;
using Support;

namespace Events.Tests.PickBonus;

/// <summary>The purchase is booked before the pick, and the share that is shown is paid once.</summary>
public sealed class PickBonusStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["PickBonus"] };

    protected override void Play(PlayedGame game)
    {
        long Booked() => game.Server.Setup.Read(game.Uid).Coins;
        var before = Booked();
        game.Until(() => game.Shows("PickBonusAd"));
        game.Wait(1);
        game.Picture("the banner");
        Assert.False(game.Shows("PickBonusAd/Sale"));
        // The banner takes up the changed setting on the purchase message sent next; 0.25 then
        // reads as "25%".
        QMConfig.Instant.GetDictionaryValue(PickBonusMainDialog.Key)!["PreShow"] = 0.25;
        Engine.Objects.Stage.Current.Bus.Send("PurchaseSuccessUpdateMsg", new Dict());
        Assert.Equal("25%", game.Text("PickBonusAd/Sale/Text"));
        game.Picture("with a sale");
        game.Click("PickBonusAd");
        game.Meet("PickBonusOfferDialog");
        Assert.Equal("100%", game.Text("PickBonusPanel/Image_2/Text"));
        game.Pay("ContentPanel/BtnAccept");
        game.Until(() => game.Met.Contains(nameof(PickBonusMainDialog)));
        var picks = game.Meet<PickBonusMainDialog>();
        game.Settle();
        // Before a card is picked, pickCoins already holds what the purchase alone has booked; the
        // picks must raise it.
        var bought = picks.pickCoins;
        Assert.Equal(before + bought, Booked());
        game.Click("Card2");
        game.Click("Card4");
        game.Wait(2);
        game.Picture("picked");
        // These 1000 coins must not reach the server: the check below allows for the picked coins
        // and nothing else.
        UserProfile.Instance.IncreaseBalance(1000, AddCoinType.PickBonusGame, [], false, null);
        game.Settle();
        Assert.Equal(before + picks.pickCoins, Booked());
        Assert.True(picks.pickCoins > bought);
        game.CloseDialogs();

        // Quitting before the pick loses nothing.
        game.Do("OpenDialog", new() { ["DialogName"] = "PickBonusOfferDialog" });
        game.Meet("PickBonusOfferDialog");
        game.Pay("ContentPanel/BtnAccept");
        game.Wait(1);
        game.Settle();
        // Taken after the second purchase is booked, so the range at the end measures only what
        // the restart adds.
        before = Booked();
        game.Restart();
        game.Meet("PickBonusLeftDialog");
        game.CloseDialogs();
        Assert.InRange(Booked() - before, bought / 10, 2 * bought);
    }
}
