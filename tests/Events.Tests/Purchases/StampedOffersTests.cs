/*
 * Buys three offers that belong to other events than the shop and checks that each adds one stamp
 * to the card.
 */
using Game.Stamps;

namespace Events.Tests.Purchases;

public sealed class StampedOffersTests
{
    /// <summary>So the card says, and these stand outside the shop.</summary>
    [Fact]
    public void Every_pack_of_coins_brings_a_stamp() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["Stamps", "DefendFarm", "PickBonus"] }, static game =>
    {
        foreach (var offer in (string[])["DefendFarm_4_99", "PickBonusSpecial_4_99", "WelcomeHomeOffer_4_99"])
        {
            var stamps = StampCard.Stamps.Count;
            game.Buy(offer);
            // The offer stands on both sides only so that a failure names it.
            Assert.Equal((offer, stamps + 1), (offer, StampCard.Stamps.Count));
            game.CloseDialogs();
        }
    });
}
