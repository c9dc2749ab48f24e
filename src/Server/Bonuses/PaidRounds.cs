/*
 * Sets what a spin of three paid games is worth and puts reported wins aside as unpaid prizes.
 * Register hooks an amount for each coin type into Purchases: a result that the client sends goes
 * first, and a Draw method steps in without one. OnOrder writes the terms of sale into the
 * promise, from which DrawDeal and DrawBonusWheel read them back at booking. The deal wheel's
 * round is kept in the player's groups and picks the table that DrawDeal uses.
 */
using System.Runtime.CompilerServices;

namespace Server.Bonuses;

/// <summary>
/// The deal wheel, the gold lottery and the bonus wheel. The client draws the result and sends it with the purchase or
/// the video; an order that is booked after a restart comes without one, and is drawn and paid here.
/// </summary>
public sealed class PaidRounds() : Feature("paidRounds")
{
    internal const string Lottery = "Lottery";
    private const string Deal = "DealWheel", Round = "DealWheelRound", Result = "finalCoins";
    private const string Sale = "DealWheelSale", Power = "PowerWheel", Bonus = "BonusWheel";
    private const string Plus = "PlusWheel";
    /// <summary>
    /// DealFactor holds unless the running sale's section names another. LastRound is the highest
    /// number that a deal wheel table's name can end in.
    /// </summary>
    private const int LastRound = 8, DealFactor = 20;

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new PaidRounds());
        Reasons.Set(Deal, static call => Unpaid.Reported(call, Deal));
        Purchases.SetAmount(Deal, static (call, _) => Reported(call) ?? DrawDeal(call));
        Purchases.SetAmount(Bonus, static (call, product) => Reported(call) ?? DrawBonusWheel(call, product));
        // A win that the client names is put aside by KeepLottery in OnPurchase, so the purchase
        // itself must pay 0 or the coins would come twice.
        Purchases.SetAmount(Lottery, static (call, _) => call.Number(Result) > 0 ? 0 : DrawLottery(call));
    }

    /// <summary>A spin that is booked late is worth what it was sold as.</summary>
    public override void OnOrder(Call call, Product product, Dict promise)
    {
        if (product.CoinType == Deal) promise[Deal] = Factor(call);
        if (product.CoinType == Bonus)
            (promise[Bonus], promise[Plus]) = (call.Number("baseCoins"), call.Flag("isPlusWheel"));
    }

    /// <summary>
    /// The sale replaces the usual factor while the buff multiplies whichever holds: a sale of 30
    /// with a buff of 2 makes 60, the buff alone 40.
    /// </summary>
    private static double Factor(Call call) =>
        (ShopPromotions.IsOn(call, Sale)
            ? DictionaryUtil.GetDoubleByKey(call.World.Content.Section(Sale), "DealWheelMultipler", DealFactor)
            : DealFactor)
        * (Buffs.Runs(call, Power) ? DictionaryUtil.GetDoubleByKey(Buffs.Extra(call, Power), "Multiplier", 1) : 1);

    public override void OnPurchase(Call call, Product product)
    {
        // The count itself has no upper limit; DrawDeal caps it when it picks a table, so round 11
        // still spins WheelData_Black8.
        if (product.CoinType == Deal) call.SetGroup(Round, call.Flag("DealWheelReset") ? 1 : call.Group(Round, 1) + 1);
        if (product.CoinType == Lottery && call.Number(Result) > 0) KeepLottery(call);
    }

    public override void OnDeal(Call call, string reason)
    {
        if (reason != "awardvideo" || call.Number(Result) <= 0) return;
        if (call.Text("source") == "LotteryGame") KeepLottery(call);
        if (call.Text("source") == Deal)
            Unpaid.Keep(call, Deal, [Awards.Of("Coins", call.Number(Result))], "Your prize from the deal wheel");
    }

    /// <summary>
    /// The booster is applied here because the reported coins come without it; DrawLottery
    /// multiplies by it as well.
    /// </summary>
    private static void KeepLottery(Call call) => Unpaid.Keep(call, Lottery,
        [Awards.Of("Coins", call.Number(Result).Times(HourlyBonus.Booster(call)))],
        "Your prize from the gold lottery");

    private static long? Reported(Call call) => call.Number("number") is > 0 and var coins ? coins : null;

    private static long DrawDeal(Call call)
    {
        var wedge = Draw(call, "HourlyBonus", $"WheelData_Black{Math.Min(LastRound, call.Group(Round, 1))}");
        var factor = DictionaryUtil.GetDoubleByKey(Purchases.Promise(call), Deal, Factor(call));
        // Rounded before the wedge multiplies it: 1000 an hour, a perk of 0.5 and a factor of 20
        // make 30000, and a wedge of 3 pays 90000.
        return wedge * (long)Math.Round(Hourly(call)
            .Product(1 + Perk(call, "WheelBonusAddition"), (float)factor));
    }

    private static long DrawLottery(Call call) => Hourly(call).Times(GiftFactors.LuckyGame).Times(
        Draw(call, "LotteryBonus", "LotteryData_Pay"), 1 + Perk(call, "LotteryBonus"), HourlyBonus.Booster(call));

    /// <summary>The shop's package of that price stands in for a win that the order doesn't name.</summary>
    private static long DrawBonusWheel(Call call, Product product)
    {
        var promise = Purchases.Promise(call);
        var wedges = DictionaryUtil.GetListValue(call.World.Content.Events[Bonus].Running, Bonus,
            DictionaryUtil.GetBoolByKey(promise, Plus) ? "WheelPlusData" : "WheelData")!;
        // With no positive base in the promise, a sku such as BonusWheel_4_99 is looked up as
        // Shop_4_99.
        var win = DictionaryUtil.GetLongByKey(promise, Bonus) is > 0 and var named
            ? named : call.World.Products.DefaultCoins(call, product.Sku.Replace(Bonus, "Shop"));
        return DictionaryUtil.GetLongByKey(Rewards.Draw(call, wedges), "Value") * win;
    }

    private static long Draw(Call call, string section, string table) => DictionaryUtil.GetLongByKey(
        Rewards.Draw(call, DictionaryUtil.GetListValue(call.World.Content.Section(section), table)!), "Value");

    private static long Hourly(Call call) => call.World.Levels.Amount(call.Player.Level, "hcoin");

    private static float Perk(Call call, string name) => call.World.Vip.Perk(call.Player.VipLevel, name);
}
