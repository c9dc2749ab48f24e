/*
 * Plays the whole chain from the banner to the chest. Each round of the loop takes one deal, plays
 * its reveal, and checks the booked coins first against the reveal and then against the deal's own
 * row. Odd deals are taken with a plain click and even ones are paid for in the store, so only the
 * even ones end with a purchase dialog.
 */
using Engine.Controls;

namespace Events.Tests.Sales;

/// <summary>Four deals in turn, each booked as it is revealed, and then the chest.</summary>
public sealed class CoinBoosterStory : StoryTest
{
    const string Reveal = "CoinBoosterSelectDialog/ContentPanel/";

    protected override Seat Seat => Seat.Newcomer with { Level = 5, Events = ["CoinBoosterDeals"] };

    protected override IEnumerable<Opening> Dialogs => [new("CoinBoosterInfoDialog")];

    protected override void Play(PlayedGame game)
    {
        game.Banner("CoinBoosterDeals", "CoinBoosterDealsDialog");
        Assert.False(game.Find("Deals/3/BtnAccept").Get<Button>()!.Interactable, "a locked deal can be tapped");
        for (var deal = 1; deal <= 4; deal++)
        {
            if (deal == 3)
            {
                // The other two are taken within the list of events.
                game.Picture("two keys");
                game.CloseDialogs();
                game.Click("TopBar/Right/BtnEvents");
                game.Meet("EventListDialog");
                game.Picture("in the list");
            }
            // Taken before the tap, because the coins are booked while the reveal is still on
            // screen, before COLLECT is pressed.
            var before = game.Booked();
            if (deal % 2 == 1) game.Click($"Deals/{deal}/BtnAccept");
            else game.Pay($"Deals/{deal}/BtnAccept");
            // Deals 1 and 2 let the player pick a box, while 3 and 4 have a single button.
            game.Click(Reveal + (deal < 3 ? "Boxes/BtnLeft" : "BtnAccept"));
            game.Wait(2.2);
            // The second box is opened only if the reveal still shows it after the first.
            if (game.Shows(Reveal + "Boxes/BtnRight")) game.Click(Reveal + "Boxes/BtnRight");
            game.Until(() => game.Text(Reveal + "BtnAccept") == "COLLECT");
            if (deal == 2) game.Picture("revealed");
            Assert.Equal(before + game.Number(Reveal + "CoinsText"), game.Booked());
            game.Click(Reveal + "BtnAccept");
            if (deal % 2 == 0) game.Click("PurchaseSuccessDialog/ContentPanel/BtnAccept");
            game.Wait(3);
            // The fourth row is left out, as the chest or a new VIP level comes up next.
            if (deal < 4) Assert.Equal(game.Booked() - before, game.Number($"Deals/{deal}/CoinsText"));
        }
        var gems = game.Server.Setup.Read(game.Uid).Gems;
        // The points of the paid deals may bring a VIP level, whose dialog then has to be closed
        // before the chest can be collected.
        game.Until(() => game.Shows("CoinBoosterAwardsDialog") || game.Shows("VipLevelUpDialog"));
        if (game.Shows("VipLevelUpDialog")) game.Click("VipLevelUpDialog/ContentPanel/BtnAccept");
        game.Click("CoinBoosterAwardsDialog/ContentPanel/BtnAccept");
        game.CloseDialogs();
        Assert.Equal(gems + 100, game.Server.Setup.Read(game.Uid).Gems);
    }
}
