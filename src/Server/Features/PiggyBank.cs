using System.Runtime.CompilerServices;
using Game.Shop;

namespace Server.Features;

/// <summary>A pot that every paid spin fills and that a purchase empties; the next pot is larger.</summary>
public sealed class PiggyBank() : Feature("PigInfo")
{
    [ModuleInitializer]
    internal static void Register()
    {
        var feature = new PiggyBank();
        FeatureTable.Add(feature);
        Purchases.SetAmount("Piggy", (call, _) => PackageAmounts.Share(feature.Break(call), WheelBonus(call) + 1));
    }

    public override void OnSignup(Call call) => Send(call);

    public override void OnSpin(Call call, Spin spin)
    {
        var pot = Pot(call);
        var before = DictionaryUtil.GetLongByKey(pot, "Bottom");
        // The payout multiplies the pot by the level's shop factor.
        var share = DictionaryUtil.GetDoubleByKey(call.World.Content.Rules("piggy"),
            "share") / call.World.Levels.ShopFactor(call.Player.Level);
        pot["Bottom"] = Math.Min(DictionaryUtil.GetLongByKey(pot, "Top"), before + (long)(spin.Cost * share));
        if (DictionaryUtil.GetLongByKey(pot, "Bottom") != before) Send(call);
    }

    /// <summary>Empties the pot, and gives what it pays with sale and coupon.</summary>
    public long Break(Call call)
    {
        var pot = Pot(call);
        var (factor, bottom, more) = (DictionaryUtil.GetDoubleByKey(pot, "m", 1),
            DictionaryUtil.GetLongByKey(pot, "Bottom"),
            DictionaryUtil.GetLongByKey(pot, "addcoins"));
        var (vip, shop) = (call.World.Vip.Perk(call.Player.VipLevel, "PurchaseBonusAddition"),
            call.World.Levels.ShopFactor(call.Player.Level));
        var coins = ShopPromotions.IsOn(call, "PiggySale")
            ? PackageAmounts.PiggySaleCoins(factor, bottom, vip, shop, more,
                DictionaryUtil.GetFloatByKey(call.World.Content.Section("PiggySale"), "PiggyFactor", 1))
            : PackageAmounts.PiggyCoins(factor, bottom, vip, shop, more);
        Fresh(call, pot, DictionaryUtil.GetIntByKey(pot, "level") + 1);
        Send(call);
        return PackageAmounts.WithCoupon(coins, UseCoupon(call));
    }

    private static float UseCoupon(Call call)
    {
        var id = DictionaryUtil.GetDictStringByKey(call.Player.Group, "PigCouponID");
        if (ServerEvents.Find(call, id) is not { } coupon) return 0;
        call.Player.Part("events").Remove(id);
        call.Reply["CouponID"] = id;
        return DictionaryUtil.GetFloatValue(coupon,
            DictionaryUtil.GetFloatValue(coupon, 0, "Para", "inbox", "multipler"), "Para", "Coupon", "multipler");
    }

    /// <summary>The client draws the wedge; what it holds is read here.</summary>
    private static float WheelBonus(Call call) =>
        !call.Body.ContainsKey("wedge") || !ShopPromotions.IsOn(call, "PiggyWheel") ? 0
        : DictionaryUtil.GetFloatByKey(
            DictionaryUtil.GetListValue(call.World.Content.Section("PiggyWheel"), "Data")
                ?.ElementAtOrDefault((int)call.Number("wedge")) as Dict, "Value");

    private static Dict Pot(Call call)
    {
        var pot = call.Player.Part("piggy");
        if (pot.Count == 0) Fresh(call, pot, 0);
        return pot;
    }

    private static void Fresh(Call call, Dict pot, int level)
    {
        var pots = DictionaryUtil.GetListValue(call.World.Content.Rules("piggy"), "pots") ?? [];
        var row = (Dict)pots[Math.Min(level, pots.Count - 1)]!;
        foreach (var (key, value) in row) pot[key] = value;
        pot["level"] = (long)Math.Min(level, pots.Count - 1);
        pot["addcoins"] = 0L;
        pot["m"] = 1.0;
    }

    private void Send(Call call) => call.Reply[Key] = Json.Write(Pot(call));
}
