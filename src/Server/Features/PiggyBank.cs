/*
 * Keeps one pot per player in the "piggy" part of his state and works out the coins that breaking
 * it pays. Paid spins raise its "Bottom" up to "Top", and each change goes to the client as JSON.
 * When an order is made, its worth is noted in the promise; when the purchase is booked, the
 * amount callback registered here breaks the pot, compares it with that promise and may spin a
 * wheel. Worth has to be read before the pot is refilled, because refilling overwrites the same
 * dictionary.
 */
using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>A pot that every paid spin fills and that a purchase empties; the next pot is larger.</summary>
public sealed class PiggyBank() : Feature("PigInfo")
{
    private const string Piggy = "Piggy", Wheel = "PiggyWheel";

    [ModuleInitializer]
    internal static void Register()
    {
        var feature = new PiggyBank();
        FeatureTable.Add(feature);
        Purchases.SetAmount(Piggy, (call, _) => feature.Sell(call));
    }

    public override void OnSignup(Call call)
    {
        // An earlier version began it with less than the shop sells.
        var pot = Pot(call);
        var row = (Dict)Pots(call)[DictionaryUtil.GetIntByKey(pot, "level")]!;
        // Lifts a pot that lies under its level's starting amount: with a row of 500, a pot of 300
        // becomes 500, while one of 700 stays.
        if (DictionaryUtil.GetLongByKey(pot, "Bottom") < DictionaryUtil.GetLongByKey(row, "Bottom"))
            DictionaryUtil.MergeDictionary(pot, row);
        Send(call);
    }

    public override void OnSpin(Call call, Spin spin)
    {
        var pot = Pot(call);
        var before = DictionaryUtil.GetLongByKey(pot, "Bottom");
        // The payout multiplies the pot by the level's shop factor.
        var share = DictionaryUtil.GetDoubleByKey(call.World.Content.Rules("piggy"),
            "share") / call.World.Levels.ShopFactor(call.Player.Level);
        // The cast drops fractions, so a share below one coin adds nothing. With a cost of 1000, a
        // "share" of 0.1 and a shop factor of 2, the pot grows by 50. A full pot stays at "Top",
        // and nothing is sent.
        pot["Bottom"] = Math.Min(DictionaryUtil.GetLongByKey(pot, "Top"), before + (long)(spin.Cost * share));
        if (DictionaryUtil.GetLongByKey(pot, "Bottom") != before) Send(call);
    }

    /// <summary>An order that is booked late keeps the sale, coupon and wheel that it was sold with.</summary>
    public override void OnOrder(Call call, Product product, Dict promise)
    {
        if (product.CoinType != Piggy) return;
        (promise[Piggy], promise[Wheel]) = (Worth(call), ShopPromotions.IsOn(call, Wheel));
    }

    /// <summary>Empties the pot, and gives what it pays with sale and coupon.</summary>
    public long Break(Call call)
    {
        // Worth is taken first, since it depends on the coupon and the pot that the next steps
        // remove and overwrite.
        var (pot, coins) = (Pot(call), Worth(call));
        if (Coupon(call) != null)
        {
            // Removing the event makes the coupon good for one break. Its id is still readable
            // afterwards, as it comes from the player's group and not from the event.
            call.Player.Part("events").Remove(CouponId(call));
            call.Reply["CouponID"] = CouponId(call);
        }
        Fresh(call, pot, DictionaryUtil.GetIntByKey(pot, "level") + 1);
        Send(call);
        return coins;
    }

    /// <summary>The wedge is drawn and paid with the order; "PigBreak" tells the client what to show.</summary>
    private long Sell(Call call)
    {
        var promise = Purchases.Promise(call);
        // The player gets the better of today's worth and the promised one; either way the current
        // pot is used up.
        var coins = Math.Max(Break(call), DictionaryUtil.GetLongByKey(promise, Piggy));
        var told = new Dict { ["pot"] = coins };
        // The wheel counts if it ran at the order or runs now, and is skipped when its event lists
        // no wedges. It raises the amount already chosen, so "pot" tells the coins before it and
        // "coins" those after.
        if ((DictionaryUtil.GetBoolByKey(promise, Wheel) || ShopPromotions.IsOn(call, Wheel))
            && DictionaryUtil.GetListValue(call.World.Content.Events.GetValueOrDefault(Wheel)?.Running, Wheel, "Data")
                is { Count: > 0 } wedges)
        {
            var wedge = Rewards.DrawPlace(call, wedges);
            told["wedge"] = (long)wedge;
            coins = PackageAmounts.Raised(coins, DictionaryUtil.GetFloatByKey(wedges[wedge] as Dict, "Value"));
        }
        told["coins"] = coins;
        call.Reply["PigBreak"] = told;
        return coins;
    }

    private static long Worth(Call call)
    {
        var pot = Pot(call);
        var (factor, bottom, more) = (DictionaryUtil.GetDoubleByKey(pot, "m", 1),
            DictionaryUtil.GetLongByKey(pot, "Bottom"), DictionaryUtil.GetLongByKey(pot, "addcoins"));
        var (vip, shop) = (call.World.Vip.Perk(call.Player.VipLevel, "PurchaseBonusAddition"),
            call.World.Levels.ShopFactor(call.Player.Level));
        var coins = ShopPromotions.IsOn(call, "PiggySale")
            ? PackageAmounts.PiggySaleCoins(factor, bottom, vip, shop, more,
                DictionaryUtil.GetFloatByKey(call.World.Content.Section("PiggySale"), "PiggyFactor", 1))
            : PackageAmounts.PiggyCoins(factor, bottom, vip, shop, more);
        var coupon = Coupon(call);
        // The multiplier under "Coupon" goes before the one under "inbox"; 0 is passed on when
        // neither is set.
        return PackageAmounts.WithCoupon(coins, DictionaryUtil.GetFloatValue(coupon,
            DictionaryUtil.GetFloatValue(coupon, 0, "Para", "inbox", "multipler"), "Para", "Coupon", "multipler"));
    }

    private static string CouponId(Call call) => DictionaryUtil.GetDictStringByKey(call.Player.Group, "PigCouponID");

    /// <summary>
    /// Null once the coupon's event is gone or past its end, so a leftover id in the group changes
    /// nothing.
    /// </summary>
    private static Dict? Coupon(Call call) => ServerEvents.Find(call, CouponId(call));

    private static Dict Pot(Call call)
    {
        var pot = call.Player.Part("piggy");
        // An empty part means that the player has no pot yet, so any caller may be the one that
        // starts it at level 0.
        if (pot.Count == 0) Fresh(call, pot, 0);
        return pot;
    }

    private static List<object?> Pots(Call call) =>
        DictionaryUtil.GetListValue(call.World.Content.Rules("piggy"), "pots") ?? [];

    private static void Fresh(Call call, Dict pot, int level)
    {
        // Past the last row the largest pot repeats: with three rows, level 3 becomes 2.
        level = Math.Min(level, Pots(call).Count - 1);
        foreach (var (key, value) in (Dict)Pots(call)[level]!) pot[key] = value;
        pot["level"] = (long)level;
        pot["addcoins"] = 0L;
        pot["m"] = 1.0;
    }

    private void Send(Call call) => call.Reply[Key] = Json.Write(Pot(call));
}
