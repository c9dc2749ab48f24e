using System.Runtime.CompilerServices;

namespace Server.Events.CoinBoosterDeals;

/// <summary>
/// A chain of packages, free or paid. Their bonuses and extras are drawn once in a round; the last one brings the big
/// award.
/// </summary>
public sealed class CoinBoosterDealsEvent : LiveEvent<EventRules, CoinBoosterDealsEvent.Chain>
{
    public sealed class Chain : EventState
    {
        public int Taken;

        /// <summary>For each deal its "coinsMultiplier" and "reward"; once taken, its "defaultCoins".</summary>
        public List<Dict> Deals = [];
    }

    /// <summary>Outlasts the round: the paid deal that stands open, by its package.</summary>
    private const string Open = "CoinBoosterDealsForGood";

    private CoinBoosterDealsEvent() : base("CoinBoosterDeals") { }

    [ModuleInitializer]
    internal static void Register()
    {
        var chain = new CoinBoosterDealsEvent();
        FeatureTable.Add(chain);
        Purchases.SetAmount(chain.Key, chain.Pay);
    }

    private List<object?> List(Call call, string name) => DictionaryUtil.GetListValue(Config(call), "Para", name) ?? [];

    private Dict? Next(Call call, Chain state) => List(call, "ItemList").ElementAtOrDefault(state.Taken) as Dict;

    /// <summary>What is drawn for it. The last one takes the big award along, since it may outlast the round.</summary>
    private Dict NextDeal(Call call, Chain state)
    {
        if (state.Taken == state.Deals.Count - 1) state.Deals[^1].TryAdd("BigAward", List(call, "BigAward"));
        return state.Deals[state.Taken];
    }

    protected override void Begin(Call call, Chain state)
    {
        var extras = List(call, "AwardList");
        foreach (var (i, table) in List(call, "CoinsData").OfType<List<object?>>().Index())
        {
            var kind = DictionaryUtil.GetDictStringByKey(Rewards.Draw(call, List(call, "AwardData")), "Value");
            // The last list is never used: the last deal brings the big award instead.
            var reward = i + 1 < extras.Count
                ? ((List<object?>)extras[i]!).FindAll(award => Equals(((Dict)award!)["Type"], kind)) : [];
            state.Deals.Add(new Dict { ["coinsMultiplier"] = Rewards.Draw(call, table)["Value"], ["reward"] = reward });
        }
        Record(call, state);
    }

    protected override Dict? Receive(Call call, Chain state)
    {
        if (call.Number("mCoinBoosterRound") != state.Taken + 1
            || !DictionaryUtil.GetBoolByKey(Next(call, state), "IsFree"))
            throw new Refusal("This deal isn't free");
        var coins = Take(call, state);
        call.Player.Coins += coins;
        return null;
    }

    public override void OnOrder(Call call, Product product, Dict promise)
    {
        if (product.CoinType == Key) promise[Key] = call.World.Products.DefaultCoins(call, product.Sku);
    }

    /// <summary>
    /// A deal that is booked after its round pays what was drawn for it then. One that was never open is its package
    /// with all that applies now.
    /// </summary>
    private long Pay(Call call, Product product)
    {
        call.Player.Part(Open).Remove(product.Sku, out var kept);
        if (StateOf(call) is { } state && DictionaryUtil.GetDictStringByKey(Next(call, state), "Sku") == product.Sku)
            return Take(call, state);
        return kept is Dict late ? Give(call, product.Sku, late) : Purchases.Worth(call, product).Coins;
    }

    private long Take(Call call, Chain state)
    {
        var coins = Give(call, DictionaryUtil.GetDictStringByKey(Next(call, state), "Sku"), NextDeal(call, state));
        state.Taken++;
        Record(call, state);
        return coins;
    }

    /// <summary>Gives a deal's extras and returns its coins.</summary>
    private long Give(Call call, string sku, Dict deal)
    {
        var plain = Math.Max(call.World.Products.DefaultCoins(call, sku),
            DictionaryUtil.GetLongByKey(Purchases.Promise(call), Key));
        deal["defaultCoins"] = plain;
        Awards.Give(call, DictionaryUtil.GetListValue(deal, "reward") ?? []);
        if (DictionaryUtil.GetListValue(deal, "BigAward") is { } big)
            Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenCoinBoosterAwardsDialog",
                "GetCoinBoosterAwards,EnterApp", big);
        return PackageAmounts.Raised(plain, DictionaryUtil.GetFloatByKey(deal, "coinsMultiplier"));
    }

    private void Record(Call call, Chain state)
    {
        ActivityRecords.Set(call, Key, state.Taken, RoundAt(call)!.Value.End,
            new Dict { ["mCoinBoosterRound"] = (long)state.Taken, ["deals"] = state.Deals.ToList<object?>() });
        if (Next(call, state) is { } next && !DictionaryUtil.GetBoolByKey(next, "IsFree"))
            call.Player.Part(Open)[DictionaryUtil.GetDictStringByKey(next, "Sku")] = NextDeal(call, state).Copy();
    }
}
