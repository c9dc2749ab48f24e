/*
 * Turns purchases into stamps and pool coins, and pays a wheel prize once four stamps make a full
 * card. OnOrder writes the promotions' factors into the promise, OnPurchase adds the stamps, and
 * Tell draws the wedge of a full card before it reports the card to the game. Collect pays that
 * wedge, drops the four stamps and calls Tell again, so that waiting stamps become the next card.
 * Stamps and Coins in the state are parallel lists and have to be changed together.
 */
using System.Runtime.CompilerServices;
using Server.Events.ExtraSpin;

namespace Server.Events.Stamps;

/// <summary>Purchases stamp a card of four, and fill the pools of the wheel that a full card spins.</summary>
public sealed class StampsEvent() : LiveEvent<StampsRules, StampsState>("NewStampIt")
{
    private const int Places = 4;
    /// <summary>
    /// Rush and Boost each name a promotion, its content section and its key in an order's promise.
    /// Guide is both the flag in the reply and the id that sets Introduced.
    /// </summary>
    private const string Rush = "StampitTimes", Boost = "StampitBrixa", Guide = "StampItChangeVersion";

    [ModuleInitializer]
    internal static void Register()
    {
        var stamps = new StampsEvent();
        FeatureTable.Add(stamps);
        Reasons.Set("NewStampItCollect", stamps.Collect);
        ServerEvents.Seen += (call, id) =>
        {
            if (id == Guide) stamps.StateOf(call)?.Introduced = true;
        };
    }

    protected override void Begin(Call call, StampsState state) => Tell(call, state);

    public override void OnStatus(Call call)
    {
        if (StateOf(call) is not { } state) return;
        if (!state.Introduced) call.Reply[Guide] = true;
        Tell(call, state);
    }

    /// <summary>An order that is booked late keeps the promotions that it was sold with.</summary>
    public override void OnOrder(Call call, Product product, Dict promise) =>
        (promise[Rush], promise[Boost]) = ((long)Factor(call, Rush), (long)Factor(call, Boost));

    /// <summary>
    /// Gives 1, which changes nothing, while the promotion is off or its section has no number.
    /// </summary>
    private static int Factor(Call call, string promotion) => !ShopPromotions.IsOn(call, promotion) ? 1
        : DictionaryUtil.GetIntByKey(call.World.Content.Section(promotion),
            promotion == Rush ? "IndexCount" : "Mutiple", 1);

    /// <summary>
    /// The larger of the present factor and the promised one counts: an order sold at 3 and booked
    /// when Factor is back at 1 still gets 3.
    /// </summary>
    private static int Promised(Call call, string promotion) =>
        Math.Max(Factor(call, promotion), DictionaryUtil.GetIntByKey(Purchases.Promise(call), promotion));

    protected override void OnPurchase(Call call, StampsState state, Product product)
    {
        var content = call.World.Content;
        if (DictionaryUtil.GetListValue(content.Section("Payment"), "AwardStampItAllPricePoint", product.SoldAt,
            "Reward") is not [Dict stamp, ..])
            return;
        var kind = DictionaryUtil.GetDictStringByKey(stamp, "Type");
        // Only a list that exists can turn the purchase away; for a missing one the comparison is
        // null == false, which isn't true.
        if (DictionaryUtil.GetListValue(content.Section("GoodsType"), kind)?.Contains(product.CoinType) == false)
            return;

        // An extra spin comes before its package's stamps have been shown.
        if (!ExtraSpins.IsOne(call)) state.Seen = Math.Min(Places, state.Stamps.Count);
        // With three stamps on the card, a count of 2 and a boost of 3, the first stamp fills the
        // card and lifts Multiplier to 3; the second waits and lifts NextMultiplier. The larger
        // value is kept, so a later purchase without a boost lowers nothing.
        var (count, boost) = (Promised(call, Rush), Promised(call, Boost));
        for (var i = 0; i < count; i++)
        {
            if (state.Stamps.Count < Places) state.Multiplier = Math.Max(state.Multiplier, boost);
            else state.NextMultiplier = Math.Max(state.NextMultiplier, boost);
            state.Stamps.Add(kind == "DiamondStamp" ? 1 : 0);
            state.Coins.Add(Purchases.BookedCoins(call));
        }
        Tell(call, state);
    }

    /// <summary>Pays the wedge that was drawn when the card became full. The claim only names the card.</summary>
    private Amount Collect(Call call)
    {
        var (state, config) = (Playing(call), call.World.Content.Section("StampIt"));
        // The claim of an earlier run may have come first.
        if (call.Number("card") < state.Card) return Amount.Nothing;
        if (state.Wedge is not { } index) throw new Refusal("The card isn't full");
        // IsDiamond and Pool read the card's stamps and coins, so both must be asked before these
        // are removed.
        var (wedge, diamond) = (Wedges(call)[index] as Dict, IsDiamond(call, state, index));
        var prize = PackageAmounts.StampPrize(DictionaryUtil.GetDictionaryValue(config, "StampItInfo"), diamond,
            call.World.Products.DefaultCoins(call, "Shop_0_99"), Pool(state, Places));
        var coins = prize * (diamond ? 1 : DictionaryUtil.GetIntByKey(wedge, "Value")) * state.Multiplier;

        // Six stamps leave two, which open the next card with the multiplier gathered for it. Tell
        // has to come after these changes: if four or more are left it draws at once, and that
        // draw reads the new Misses.
        state.Stamps.RemoveRange(0, Places);
        state.Coins.RemoveRange(0, Places);
        (state.Multiplier, state.NextMultiplier) = (state.NextMultiplier, 1);
        (state.Card, state.Wedge, state.Seen, state.Misses) = (state.Card + 1, null, 0, diamond ? 0 : state.Misses + 1);
        Tell(call, state);
        return new(coins);
    }

    /// <summary>A diamond wedge may have to be drawn once more; the second draw stands.</summary>
    private int Draw(Call call, StampsState state)
    {
        // After enough misses wedge 0 is taken without a draw.
        if (MustHit(call, state)) return 0;
        var wedge = Rewards.DrawPlace(call, Wedges(call));
        return IsDiamond(call, state, wedge)
            && DictionaryUtil.GetListValue(call.World.Content.Section("StampIt"), "StampItInfo", "OnceMoreRate")
                is { Count: > 0 } again
            && DictionaryUtil.GetIntByKey(Rewards.Draw(call, again), "Value") == 1
                ? Rewards.DrawPlace(call, Wedges(call)) : wedge;
    }

    private bool MustHit(Call call, StampsState state) => state.Misses >= Rules(call).MostMisses;

    private static List<object?> Wedges(Call call) =>
        DictionaryUtil.GetListValue(call.World.Content.Section("StampIt"), "WheelData") ?? [];

    /// <summary>
    /// A wedge is a diamond one by its own Flag, or because the card's diamond stamps have turned
    /// it.
    /// </summary>
    private bool IsDiamond(Call call, StampsState state, int wedge) =>
        DictionaryUtil.GetBoolByKey(Wedges(call)[wedge] as Dict, "Flag") || Turned(call, state, Places).Contains(wedge);

    private static long Pool(StampsState state, int stamps) => state.Coins.Take(stamps).Sum();

    /// <summary>
    /// Diamond stamps are 1 and others 0, so their sum is the number of turned wedges: stamps 1, 0,
    /// 1, 0 turn the first two in DiamondWedges.
    /// </summary>
    private IEnumerable<int> Turned(Call call, StampsState state, int stamps) =>
        Rules(call).DiamondWedges.Take(state.Stamps.Take(stamps).Sum());

    private void Tell(Call call, StampsState state)
    {
        // A card is drawn for only once: later reports and the claim find the same wedge, until
        // Collect clears it.
        if (state.Stamps.Count >= Places) state.Wedge ??= Draw(call, state);
        // Needs a running round for its end. The "last" coins and wedges cover the first Seen
        // stamps, so the game gets the earlier card beside the present one. The wedge is also sent
        // as 0 while none is drawn.
        SettledBuff.Tell(call, Key, RoundAt(call)!.Value.End, new()
        {
            ["card"] = (long)state.Card, ["wedge"] = (long)(state.Wedge ?? 0),
            ["stampItList"] = List(state.Stamps.Take(Places)), ["extraStampList"] = List(state.Stamps.Skip(Places)),
            ["lastIndex"] = (long)state.Seen,
            ["goldCoins"] = Pool(state, Places), ["lastGoldCoins"] = Pool(state, state.Seen),
            ["diamondCoins"] = Pool(state, Places), ["lastDiamondCoins"] = Pool(state, state.Seen),
            ["wheelDiamondArea"] = List(Turned(call, state, Places)),
            ["lastWheelDiamondArea"] = (long)Turned(call, state, state.Seen).Count(),
            ["mustHit"] = MustHit(call, state), ["Mutplier"] = (long)state.Multiplier,
        });

        static List<object?> List(IEnumerable<int> numbers) =>
            [.. numbers.Select(static number => (object?)(long)number)];
    }
}
