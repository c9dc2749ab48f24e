/*
 * Buys one package after another during the holiday sale and checks that each brings more gems
 * than the cheaper one before it. The packages must be listed by rising price, since only
 * neighbours are compared.
 */
using Game.Account;

namespace Events.Tests.Sales;

public sealed class HolidaySaleTests
{
    /// <summary>Of each price at which coins are sold.</summary>
    [Theory]
    [InlineData("Shop_0_99", "Shop_1_99", "DefaultOffer_2_99", "NoAds_3_99", "OneTimeOffer_4_99", "LuckyDeal_6_99",
        "DefaultOffer_9_99", "LuckyDeal_14_99", "SpecialOffer_19_99", "LuckyDeal_29_99", "Shop_49_99", "Shop_99_99")]
    public void Every_package_of_coins_brings_gems_and_a_dearer_one_more(params string[] packages) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["OrvelDaySale"] }, game =>
        {
            var brought = new List<long>();
            foreach (var sku in packages)
            {
                var gems = UserProfile.Instance.gems;
                game.Buy(sku);
                game.CloseDialogs();
                // The difference is taken around each purchase, so earlier gems don't count.
                brought.Add(UserProfile.Instance.gems - gems);
            }
            // Gems of 5, 8 and 8 would fail at the pair (8, 8), and a first package without gems
            // fails too.
            Assert.True(brought[0] > 0 && brought.Zip(brought.Skip(1)).All(static two => two.First < two.Second),
                string.Join(", ", packages.Zip(brought)));
        });
}
