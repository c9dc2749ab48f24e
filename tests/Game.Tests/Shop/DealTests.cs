using Game.Account;
using Game.Core;
using Game.Data;
using Game.Shop;

namespace Game.Tests.Shop;

public class DealTests : GameFixture
{
    /// <summary>
    /// Writes down which dialog was asked for and with what amount, and shows nothing. An empty log
    /// therefore proves that no dialog was asked for.
    /// </summary>
    sealed class Dialogs : IPurchaseDialogs
    {
        public readonly List<string> Log = [];
        public void ShowCoins(Sku sku, long coins) => Log.Add($"coins {coins}");
        public void ShowGems(Sku sku, long gems) => Log.Add($"gems {gems}");
        public void ShowAwards(Sku sku) => Log.Add("awards");
        public void ShowFailure() => Log.Add("failure");
    }

    readonly Dialogs _dialogs = new();

    public DealTests()
    {
        Stage.SetService<IPurchaseDialogs>(_dialogs);
        UserProfile.Instance.MachineTestModle = true;
    }

    /// <summary>
    /// The package itself holds 1000 coins and 20 gems, amounts unlike those in the purchase's
    /// paras, so a result tells which source was used. The reward is JSON written with apostrophes.
    /// </summary>
    static Sku Package(string name, string type, string reward = "[]") => new(new("P", "id", 4.99f))
    {
        name = name, CoinType = type, _defaultCoins = 1000, defaultGems = 20,
        reward = (List<object?>)Json.Parse(Text(reward))!,
    };

    /// <summary>
    /// The paras carry 70 coins and 5 gems. CoinPack and Piggy credit the package's own 1000 and
    /// Gem its 20, while the wheels, the treat and the level bundle take the 70 from the paras.
    /// Only LevelBundle takes the 5 gems as well. Crediting and showing are separate: the wheels
    /// and Piggy pay without a dialog, and Booster shows "coins 0" without paying.
    /// </summary>
    [Theory]
    [InlineData("Shop_4_99", "CoinPack", 1000, 0, "coins 1000")]
    [InlineData("Gems", "Gem", 0, 20, "gems 20")]
    [InlineData("DealWheel1", "DealWheel", 70, 0, "")]
    [InlineData("Wheel", "BonusWheel", 70, 0, "")]
    [InlineData("Treat", "CocktailTreat", 70, 0, "coins 70")]
    [InlineData("Level", "LevelBundle", 70, 5, "coins 70")]
    [InlineData("Turbo", "Booster", 0, 0, "coins 0")]
    [InlineData("Winner", "WinnerBooster", 0, 0, "awards")]
    [InlineData("Piggy", "Piggy", 1000, 0, "")]
    [InlineData("MissionPassBuyLevel2", "MissionPass", 0, 0, "")]
    public void Each_kind_of_package_is_credited_and_shown(string name, string type, long coins, long gems,
        string shown)
    {
        Configure("{'GroupConfig': {'coinPack': true}}");
        var called = 0;
        // The callback throws on purpose. Credit and dialog must come out right all the same, the
        // callback must run once, and its exception must end up as the single logged error.
        Action<PurchaseResult> buy = _ =>
        {
            called++;
            throw new InvalidOperationException("screen");
        };
        var paras = new Dict { ["finalCoins"] = 70L, ["Gems"] = 5, ["type"] = "T", ["BuyAction"] = buy };
        PurchaseCompletion.OnPurchaseComplete(new() { sku = Package(name, type), OrderId = "o", paras = paras });
        Assert.Equal((coins, gems, shown, 1),
            (UserProfile.Instance.coin, UserProfile.Instance.gems, string.Join(';', _dialogs.Log), called));
        Assert.Single(TakeErrors());
    }

    /// <summary>
    /// A result without an order counts as failed. It shows nothing if it was cancelled or if the
    /// player is outside the lobby; the same failure in the lobby brings the dialog.
    /// </summary>
    [Fact]
    public void Failures_show_unless_the_player_wanted_them()
    {
        PurchaseCompletion.OnPurchaseComplete(new() { IsCancelled = true });
        QMCross.IsEnterLobby = false;
        PurchaseCompletion.OnPurchaseComplete(new());
        Assert.Empty(_dialogs.Log);
        QMCross.IsEnterLobby = true;
        PurchaseCompletion.OnPurchaseComplete(new());
        Assert.Equal(["failure"], _dialogs.Log);
    }

    [Fact]
    public void Orders_wait_for_the_lobby_are_credited_once_and_stay_open_when_unknown()
    {
        // Package S costs 4.99 under the store's name "five" and brings 800 coins. No package is
        // called Gone.
        Configure(@"{'Payment': {
            'PricePoints': {'P': {'Price': 4.99, 'OrderIdentifier': {'Android': 'five'}}},
            'Skus': {'S': {'PricePoint': 'P', 'BaseCoins': 800}}}, 'GroupConfig': {'coinPack': true}}");
        QMCross.IsEnterLobby = false;
        PaymentManager.CheckDealOrderData(Parse(@"{'order': [
            {'id': 'a', 'pid': 'five', 'sku': 'S', 'state': 'dealing'},
            {'id': 'b', 'pid': '', 'sku': 'S', 'state': 'dealing'},
            {'id': 'c', 'pid': 'five', 'sku': 'S', 'state': 'open'},
            {'id': 'd', 'pid': 'x', 'sku': 'Gone', 'state': 'dealing'}]}"));
        // Order a was already in the list above and is now reported again. True answers for a
        // known package even though its coins still wait; False for an unknown one leaves that
        // order open.
        Assert.True(PaymentManager.OnBuySucceeded("S", "five", "a", null));
        Assert.False(PaymentManager.OnBuySucceeded("Gone", "x", "d", null));
        Assert.Equal(0, UserProfile.Instance.coin);
        // Entering the lobby runs what was put off. All the orders and calls together bring 800,
        // one package's worth, so order a isn't credited twice.
        QMCross.ExeOnEnterLobby();
        Assert.Equal(800, UserProfile.Instance.coin);
        Assert.All(TakeErrors(), e => Assert.Contains("unknown package: Gone x", e));
    }

    [Fact]
    public void Awards_go_to_the_server_without_points_and_coupons()
    {
        // VipPoint and Coupon are dropped from what goes to the server. GoldenStamp gets the 1000
        // coins of the purchase as the Count in its ExtraData, and Turbo passes through as it is.
        var sku = Package("S", "CoinPack",
            "[{'Type': 'VipPoint'}, {'Type': 'GoldenStamp'}, {'Type': 'Coupon'}, {'Type': 'Turbo', 'Count': 1}]");
        Assert.Equal("""[{"Type":"GoldenStamp","ExtraData":{"Count":1000}},{"Type":"Turbo","Count":1}]""",
            Json.Write(PurchaseCompletion.DoDealReward(sku, 1000)));
        // The ExtraData must go into a copy: the package's own reward, still at index 1 of the
        // full list, stays as it was.
        Assert.Equal("""{"Type":"GoldenStamp"}""", sku.reward[1]!.ToString());
    }

    [Fact]
    public void A_receipt_tells_its_order()
    {
        // The space and the ü show that an order's name survives being written into the receipt
        // and read back.
        var receipt = Receipt.Write("five", "order ü", "signed");
        Assert.Equal("order ü", Receipt.OrderId(receipt));
        // Empty text, cut-off JSON, a payload without an order and a renamed key all give null
        // rather than an exception.
        foreach (var broken in (string[])["", "{", "{\"Payload\": \"{}\"}",
            receipt.Replace("developerPayload", "other")])
            Assert.Null(Receipt.OrderId(broken));
    }
}
