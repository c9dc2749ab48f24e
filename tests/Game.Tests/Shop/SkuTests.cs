/*
 * Tests how the payment manager turns configuration into packages: their amounts, the events that
 * raise them, the rewards added by price, and the search for an order's package. Sell writes a
 * small price list and drops the current manager, so the next access builds one from the new
 * configuration. Extra settings have to be passed to Sell or made before the package is asked for.
 */
using Game.Actions;
using Game.Core;
using Game.Data;
using Game.Rules;
using Game.Shop;

namespace Game.Tests.Shop;

public class SkuTests : GameFixture
{
    /// <summary>
    /// Looked up anew at each use, since Sell drops the manager and a kept reference would go on
    /// with the old list.
    /// </summary>
    static PaymentManager Payment => PaymentManager.GetInstance;

    static void Sell(string skus, string more = "{}")
    {
        Configure($@"{{'Payment': {{'OneDollarCoins': 100, 'PricePoints': {{
            'P5': {{'Price': 4.99, 'OrderIdentifier': {{'Android': 'five'}}}},
            'P1': {{'Price': 0.99, 'OrderIdentifier': {{'Android': 'one'}}}},
            'Free': {{'Price': 0, 'OrderIdentifier': {{'Android': 'free'}}}}, 'Nameless': {{'Price': 2}}}},
            'AwardRelatedAllPricePoint': {{'P5': {{'Reward': [{{'Type': 'Turbo', 'Count': 1}}]}}}},
            'Skus': {skus}}}}}");
        // The extra settings come after the price list but before the goods types are read again
        // and the manager is dropped, so both see them.
        Configure(more);
        GoodsTypeManager.Instance.Init();
        Session.Current.Drop<PaymentManager>();
    }

    /// <summary>
    /// Results are cut down to tens. 333 with UpTo 0.5 is 499.5, rounded to 500; with 0.49 it is
    /// 496, cut to 490. The plain amount is cut before the factor applies: 55 becomes 50, times 2
    /// is 100, while the final one is 55 times 2, or 110. Without coinPack the first purchase's
    /// rate of 0.25 makes 1250 of 1000. A Multiplier raises the plain amount too, but not the old
    /// one.
    /// </summary>
    [Theory]
    [InlineData("{'BaseCoins': 1000}", 3, "{'coinPack': true}", 3000, 3000, 3000)]
    [InlineData("{'BaseCoins': 333, 'UpTo': 0.5}", 1, "{'coinPack': true}", 500, 330, 330)]
    [InlineData("{'BaseCoins': 333, 'UpTo': 0.49}", 1, "{'coinPack': true}", 490, 330, 330)]
    [InlineData("{'BaseCoins': 1000, 'Multiplier': 2}", 1, "{'coinPack': true}", 2000, 2000, 1000)]
    [InlineData("{'BaseCoins': 55}", 2, "{'coinPack': true}", 110, 100, 100)]
    [InlineData("{'BaseCoins': 1000}", 1, "{'coinPack': false}", 1250, 1000, 1000)]
    [InlineData("{'BaseCoins': 1000, 'CoinSubType': 'OneTimeOffer'}", 1, "{'coinPack': true, 'oneTimeOffer': 2}", 2000,
        1000, 1000)]
    public void Amounts(string sku, long factor, string group, long final, long plain, long old)
    {
        // Cuts the closing brace off the sample so that the price point can be added to it.
        Sell($"{{'S': {sku[..^1]}, 'PricePoint': 'P5'}}}}",
            $"{{'GroupConfig': {group}, 'Payment': {{'FirstPurChase': {{'Rate': 0.25}}}}}}");
        GroupConfig.levelData.shopfactor = factor;
        var made = Payment.getSku("S")!;
        Assert.Equal((final, plain, old), (made.finalCoins, made.defaultCoins, made.OldCoins));
    }

    /// <summary>
    /// The rate of 1 less the shop factor of 0.5 leaves 0.5, so 1000 becomes 1500. Event b is
    /// switched off and its 9 doesn't count. The gem promotion keeps its 0.5 in full. A rate
    /// smaller than the factor, like 0.2, ends at 0, but a negative one stays as it is.
    /// </summary>
    [Fact]
    public void Running_events_promote_packages_less_the_shop_factor()
    {
        Sell("{'S': {'BaseCoins': 1000, 'PricePoint': 'P5'}}",
            "{'GroupConfig': {'coinPack': true}, 'ShopFactor': {'Value': 0.5}}");
        EventManager.Instance.CreateQMEvent(Parse("{'EventID': 'a', 'Para': {'Promotion': {'Rate': 1}}}"));
        EventManager.Instance.CreateQMEvent(
            Parse("{'EventID': 'b', 'ConditionUnit': {'Switch': false}, 'Para': {'Promotion': {'Rate': 9}}}"));
        EventManager.Instance.CreateQMEvent(Parse("{'EventID': 'c', 'Para': {'GemPromotion': 0.5}}"));
        Assert.Equal((1500, 0.5f), (Payment.getSku("S")!.finalCoins, Payment.GemPromotion));
        Assert.Equal((0f, -1f), (PaymentManager.GetShopFactor(0.2f), PaymentManager.GetShopFactor(-1)));
    }

    [Fact]
    public void Each_asker_gets_a_copy_of_its_own_with_the_awards_that_fit()
    {
        Sell("{'S': {'PricePoint': 'P5', 'CoinType': 'Gem', 'Reward': [{'Type': 'Stamp', 'ExtraData': {}}]}, "
                + "'F': {'PricePoint': 'Free'}, 'N': {'PricePoint': 'Nameless'}}",
            "{'GoodsType': {'Turbo': ['CoinPack'], 'VipPoint': ['Gem']}}");
        var copy = Payment.getSku("S")!;
        // "Sta" finds Stamp, so the start of a type is enough. Neither this count nor the emptied
        // list may show in the next copy.
        copy.GetRewardItemByType("Sta")!["Count"] = 5;
        copy.reward.Clear();
        var other = Payment.getSku("S")!;
        Assert.Equal(["Stamp", "Turbo", "VipPoint"], other.reward.Select(e => ((Dict)e!)["Type"]));
        Assert.False(other.GetRewardItemByType("Stamp")!.ContainsKey("Count"));
        // Turbo is listed for CoinPack alone and drops out for Gem. Stamp isn't listed at all and
        // therefore fits.
        Assert.Equal(["Stamp", "VipPoint"], other.GetGoodsType(SkuType.Gem, "").Select(e => ((Dict)e!)["Type"]));
        Assert.Equal(500L, other.GetRewardItemByType("VipPoint")!["Count"]);
        // A package with a price of 0 and one whose price point has no store name are left out.
        Assert.Equal(["S"], Payment.Skus.Keys);
        Assert.Null(Payment.getSku("F"));
    }

    /// <summary>
    /// A known name wins, whatever the store's name says. For an unknown one the store's name
    /// decides: "five" leads to C, not to A with the same price and coins, nor to D, which has no
    /// coins. No package costs "one", and an empty name finds nothing even with a good store name.
    /// </summary>
    [Theory]
    [InlineData("A", "none", "A")]
    [InlineData("gone", "five", "C")]
    [InlineData("gone", "one", null)]
    [InlineData("", "five", null)]
    public void The_package_of_an_order(string sku, string pid, string? found)
    {
        Sell("{'A': {'PricePoint': 'P5', 'BaseCoins': 100}, 'C': {'PricePoint': 'P5', 'BaseCoins': 100}, "
            + "'D': {'PricePoint': 'P5'}}");
        Assert.Equal(found, Payment.FindSku(sku, pid)?.name);
    }
}
