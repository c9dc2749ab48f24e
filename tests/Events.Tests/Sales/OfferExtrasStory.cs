/*
 * Opens the special offer from its banner and the one-time offer from the coin button, with stamps
 * and lucky times running, and checks that each shows its extra.
 */
namespace Events.Tests.Sales;

/// <summary>Offers show the stamps and the lucky times that their purchase counts for.</summary>
public sealed class OfferExtrasStory : StoryTest
{
    protected override Seat Seat =>
        Seat.Newcomer with { Level = 30, Events = ["SpecialOffer", "NewStampIt", "LuckyTimes"] };

    protected override void Play(PlayedGame game)
    {
        game.Banner("SpecialOffer", "SpecialOfferDialog");
        // The card has to be there before the picture is taken.
        game.Until(() => game.Shows("StampitItem/Card"));
        game.Wait(0.5);
        game.Picture("stamps");
        game.CloseDialogs();
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Meet("OneTimeOfferDialog");
        Assert.True(game.Shows("ContentPanel/LuckyPanel"));
    }
}
