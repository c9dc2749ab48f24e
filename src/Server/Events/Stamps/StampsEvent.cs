using System.Runtime.CompilerServices;
using Game.Shop;

namespace Server.Events.Stamps;

/// <summary>Purchases stamp a card of four, and fill the pools of the wheel that a full card spins.</summary>
public sealed class StampsEvent() : LiveEvent<StampsRules, StampsState>("NewStampIt")
{
    private const int Places = 4;

    [ModuleInitializer]
    internal static void Register()
    {
        var stamps = new StampsEvent();
        FeatureTable.Add(stamps);
        Reasons.Set("NewStampItCollect", stamps.Collect);
    }

    protected override void Begin(Call call, StampsState state) => Tell(call, state);

    public override void OnStatus(Call call)
    {
        if (StateOf(call) is not { Introduced: false } state) return;
        call.Reply["StampItChangeVersion"] = state.Introduced = true;
    }

    protected override void OnPurchase(Call call, StampsState state, Product product)
    {
        var content = call.World.Content;
        if (DictionaryUtil.GetListValue(content.Section("Payment"), "AwardStampItAllPricePoint", product.SoldAt,
            "Reward") is not [Dict stamp, ..])
            return;
        var kind = DictionaryUtil.GetDictStringByKey(stamp, "Type");
        if (DictionaryUtil.GetListValue(content.Section("GoodsType"), kind)?.Contains(product.CoinType) == false)
            return;

        state.Seen = Math.Min(Places, state.Stamps.Count);
        state.Multiplier = Math.Max(state.Multiplier, Promotion("StampitBrixa", "Mutiple"));
        for (var i = Promotion("StampitTimes", "IndexCount"); i > 0; i--)
        {
            state.Stamps.Add(kind == "DiamondStamp" ? 1 : 0);
            state.Coins.Add(Purchases.BookedCoins(call));
        }
        Tell(call, state);

        int Promotion(string key, string factor) =>
            ShopPromotions.IsOn(call, key) ? DictionaryUtil.GetIntByKey(content.Section(key), factor, 1) : 1;
    }

    /// <summary>The client draws the wedge; what it pays is worked out here.</summary>
    private Amount Collect(Call call)
    {
        var (state, config, index) = (Playing(call), call.World.Content.Section("StampIt"), (int)call.Number("wedge"));
        if (state.Stamps.Count < Places) throw new Refusal("The card isn't full");
        if (DictionaryUtil.GetListValue(config, "WheelData")?.ElementAtOrDefault(index) is not Dict wedge)
            throw new Refusal("No such wedge");

        var diamond = DictionaryUtil.GetBoolByKey(wedge, "Flag") || Turned(call, state, Places).Contains(index);
        var prize = PackageAmounts.StampPrize(DictionaryUtil.GetDictionaryValue(config, "StampItInfo"), diamond,
            call.World.Products.DefaultCoins(call, "Shop_0_99"), Pool(state, Places));
        var coins = prize * (diamond ? 1 : DictionaryUtil.GetIntByKey(wedge, "Value")) * state.Multiplier;

        state.Stamps.RemoveRange(0, Places);
        state.Coins.RemoveRange(0, Places);
        (state.Seen, state.Multiplier, state.Misses) = (0, 1, diamond ? 0 : state.Misses + 1);
        Tell(call, state);
        return new(coins);
    }

    private static long Pool(StampsState state, int stamps) => state.Coins.Take(stamps).Sum();

    private IEnumerable<int> Turned(Call call, StampsState state, int stamps) =>
        Rules(call).DiamondWedges.Take(state.Stamps.Take(stamps).Sum());

    private void Tell(Call call, StampsState state)
    {
        SettledBuff.Tell(call, Key, RoundAt(call)!.Value.End, new()
        {
            ["stampItList"] = List(state.Stamps.Take(Places)), ["extraStampList"] = List(state.Stamps.Skip(Places)),
            ["lastIndex"] = (long)state.Seen,
            ["goldCoins"] = Pool(state, Places), ["lastGoldCoins"] = Pool(state, state.Seen),
            ["diamondCoins"] = Pool(state, Places), ["lastDiamondCoins"] = Pool(state, state.Seen),
            ["wheelDiamondArea"] = List(Turned(call, state, Places)),
            ["lastWheelDiamondArea"] = (long)Turned(call, state, state.Seen).Count(),
            ["mustHit"] = state.Misses >= Rules(call).MostMisses, ["Mutplier"] = (long)state.Multiplier,
        });

        static List<object?> List(IEnumerable<int> numbers) =>
            [.. numbers.Select(static number => (object?)(long)number)];
    }
}
