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
        Purchases.SetAmount("Piggy", feature.Break);
    }

    public override void OnSignup(Call call) => Send(call);

    public override void OnSpin(Call call, Spin spin)
    {
        var pot = Pot(call);
        var before = DictionaryUtil.GetLongByKey(pot, "Bottom");
        // The payout multiplies the pot by the level's shop factor.
        var share = DictionaryUtil.GetDoubleByKey(call.World.Content.Rules("piggy"), "share") / call.World.Levels.ShopFactor(call.Player.Level);
        pot["Bottom"] = Math.Min(DictionaryUtil.GetLongByKey(pot, "Top"), before + (long)(spin.Cost * share));
        if (DictionaryUtil.GetLongByKey(pot, "Bottom") != before) Send(call);
    }

    public override void OnPurchase(Call call, Product product) => Send(call);

    private long Break(Call call, Product product)
    {
        var pot = Pot(call);
        var coins = PackageAmounts.PiggyCoins(
            DictionaryUtil.GetDoubleByKey(pot, "m", 1), DictionaryUtil.GetLongByKey(pot, "Bottom"), call.World.Vip.Perk(call.Player.VipLevel, "PurchaseBonusAddition"),
            call.World.Levels.ShopFactor(call.Player.Level), DictionaryUtil.GetLongByKey(pot, "addcoins"));
        Fresh(call, pot, DictionaryUtil.GetIntByKey(pot, "level") + 1);
        return coins;
    }

    private Dict Pot(Call call)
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
