/*
 * Runs the cooking game: the score buys baskets of materials, materials become dishes, and
 * complete menus earn level and round awards. Register puts one instance into the feature table,
 * and OnAdded wires its tasks, its payouts and the wheel. Receive sends each move to one method,
 * and these methods share the player's CookingState. Cook raises the flags of waiting awards;
 * PayLevel must clear the level's flag before PayRound accepts the round's.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.Cooking;

/// <summary>Fills the baskets, cooks the dishes, and pays them, their levels and rounds from its own tables.</summary>
public sealed partial class CookingEvent : LiveEvent<CookingRules, CookingState>
{
    /// <summary>
    /// The constructor registers the boosters under these names, and Buffs.Runs asks for them by
    /// the same ones: the first doubles an order's prize, the second enlarges baskets.
    /// </summary>
    private const string CoinBooster = "CookingMasterCoinBooster", BasketBooster = "CookingMasterBasketBooster";

    private CookingEvent() : base("CookingMaster")
    {
        Card("CookingMasterCurrency");
        Booster(CoinBooster);
        Booster(BasketBooster);
        Award("CookingMasterWildBasket", static (_, state, count) => state.WildBaskets += (int)count,
            static state => state.WildBaskets);
        Award("CookingMasterPoint", static (_, state, count) => state.Points += (long)count);
    }

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new CookingEvent());
        foreach (var kind in new[] { "CookDish", "CookBasket", "CookMaterial" }) TaskKinds.Add(kind);
    }

    public override void OnAdded()
    {
        base.OnAdded();
        AddTasks();
        Reasons.Set(Key, Collect);
        GemSpending.Add(Key, SpinWheel);
    }

    protected override void Check(CookingRules rules, Dict section)
    {
        var (menu, awards) = (new CookingMenu(section), new CookingAwards(section));
        // Without levels there is no menu to index, and without orders GiveOrder would divide by
        // zero when it picks the next row by remainder.
        if (menu.Levels == 0 || rules.Orders.Count == 0) throw new InvalidDataException("it needs levels and orders.");
        rules.Orders.ForEach(static row => row.Check());
        for (var level = 0; level < menu.Levels; level++)
        {
            var needs = menu.Needs(menu.Dishes(level)).Keys;
            if (awards.Dish(0, level) == null || awards.Listed("LevelReward", level) == null)
                throw new InvalidDataException("each level needs its awards.");
            // OpenBasket draws ingredients and tools separately from the level's needs, so an
            // empty group would leave a draw nothing to choose from. A level that needs nothing at
            // all is refused too, since All holds for an empty set.
            if (needs.All(rules.Tools.Contains) || !needs.Any(rules.Tools.Contains))
                throw new InvalidDataException("each level needs ingredients and tools.");
        }
    }

    protected override void Begin(Call call, CookingState state)
    {
        state.WildBaskets = Rules(call).FirstWildBaskets;
        GiveOrder(call, state);
    }

    protected override Dict Section(Call call, CookingState state) => new(News(call, state))
    {
        ["nowRound"] = state.Round, ["nowLevel"] = state.Level, ["guide"] = !ForGood(call).ContainsKey("taught"),
        ["mShowLevelAward"] = state.LevelAwardWaits, ["mShowRoundAward"] = state.RoundAwardWaits,
        ["dishCompleteList"] = Shape.Write(state.Cooked), ["dishMaterialMap"] = Shape.Write(state.Materials),
    };

    /// <summary>
    /// The short form that Section extends. The sale flag turns on once less than SaleDays remain;
    /// without a round the comparison is with null and gives false.
    /// </summary>
    protected override Dict News(Call call, CookingState state) => new()
    {
        ["score"] = state.Score, ["currency"] = (long)state.Score, ["wildBasket"] = state.WildBaskets,
        ["isDisCount"] = RoundAt(call)?.End - call.Now < Rules(call).SaleDays * TimeMark.Day,
    };

    protected override Dict? Receive(Call call, CookingState state)
    {
        var menu = new CookingMenu(Config(call));
        // The tutorial's basket is opened by the game alone; the first move books it and ends the tutorial for good.
        if (ForGood(call).TryAdd("taught", true))
            Stock(state, CookingMenu.Counts(DictionaryUtil.GetDictionaryValue(Config(call), "GuideData",
                "dishMaterialMap")));
        // The tutorial's materials are in stock by now, so even the first move may cook with them,
        // but materialReward names only what the move itself brings.
        return call.Text("subType") switch
        {
            "ExchangeMaterial" => Stock(state, OpenBasket(call, state, menu)),
            "UseWildBasket" => Stock(state, UseWildBaskets(call, state, menu)),
            "Cook" => Cook(call, state, menu),
            "LevelAward" => PayLevel(call, state, menu),
            "RoundAward" => PayRound(call, state),
            _ => throw new Refusal("No such move"),
        };
    }

    private Dict ForGood(Call call) => call.Player.Part(Key + "ForGood");

    private static Dict Stock(CookingState state, Dictionary<string, int> materials)
    {
        foreach (var (material, count) in materials) state.Add(material, count);
        return new() { ["materialReward"] = Shape.Write(materials) };
    }

    private Dictionary<string, int> OpenBasket(Call call, CookingState state, CookingMenu menu)
    {
        var (rules, basket, dishes) = (Rules(call), call.Number("basketIndex"), menu.Dishes(state.Level));
        // An index without a price is refused before any score is spent.
        state.Spend(menu.Price(basket) ?? throw new Refusal("No such basket"));
        // The needs leave out cooked dishes, while the kinds drawn below come from the level's
        // whole menu. A cooked dish's material can still turn up, but gets the weight Lacking only
        // if another dish is short of it.
        var (needs, boost) =
            (menu.Needs(dishes.Except(state.Cooked)), Buffs.Runs(call, BasketBooster) ? rules.BasketBoost : 0);
        var drawn = new Dictionary<string, int>();
        foreach (var tools in new[] { false, true })
        {
            var kinds = menu.Needs(dishes).Keys.Where(material => rules.Tools.Contains(material) == tools).ToList();
            var count = menu.Holds(call.World.Random, (int)basket, tools ? "Tools" : "Ingredients");
            // Rounds up: 5 materials with a boost of 0.5 make 7.5, so 8 are drawn. A count of 0
            // draws none.
            for (var left = (int)Math.Ceiling(count * (1 + boost)); left > 0; left--)
            {
                var material = Rewards.Draw(call, kinds, kind => Lacks(kind) ? rules.Lacking : 1);
                drawn[material] = drawn.GetValueOrDefault(material) + 1;
            }
        }
        Tasks.Count(call, "CookBasket");
        Tasks.Count(call, "CookMaterial", drawn.Values.Sum());
        return drawn;

        // Drawn materials join the stock only after OpenBasket returns, so they are added in here.
        // With 3 needed, 1 in stock and 1 drawn, a kind still lacks; one more draw brings its
        // weight back to 1.
        bool Lacks(string kind) =>
            needs.GetValueOrDefault(kind) > state.Materials.GetValueOrDefault(kind) + drawn.GetValueOrDefault(kind);
    }

    private static Dictionary<string, int> UseWildBaskets(Call call, CookingState state, CookingMenu menu)
    {
        var wanted = CookingMenu.Counts(DictionaryUtil.GetDictionaryValue(call.Body, "dishMaterialMap"))
            .Where(static wish => wish.Value != 0).ToDictionary();
        var needs = menu.Needs(menu.Dishes(state.Level));
        if (wanted.Count == 0 || wanted.Any(wish => wish.Value < 0 || !needs.ContainsKey(wish.Key)))
            throw new Refusal("No dish needs this");
        // Summed as long, since two wishes of 2,000,000,000 exceed an int. Past this check the
        // total is no more than WildBaskets, so the int sum below fits.
        if (wanted.Values.Sum(static count => (long)count) > state.WildBaskets)
            throw new Refusal("Too few wild baskets");
        state.WildBaskets -= wanted.Values.Sum();
        return wanted;
    }

    /// <summary>A dish may be cooked again for its award.</summary>
    private Dict? Cook(Call call, CookingState state, CookingMenu menu)
    {
        var (dish, dishes) = (call.Text("dishIndex"), menu.Dishes(state.Level));
        if (!dishes.Contains(dish)) throw new Refusal("This dish isn't on the menu");
        foreach (var (material, count) in menu.Recipe(dish))
        {
            if (state.Materials.GetValueOrDefault(material) < count) throw new Refusal("Something is missing");
            state.Add(material, -count);
        }
        // Award and task count come with every cooking, also a repeated one; only a new dish gets
        // past the check below and moves the menu on.
        Awards.Give(call, new CookingAwards(Config(call)).Dish(state.Round, state.Level)!);
        Tasks.Count(call, "CookDish");
        if (state.Cooked.Contains(dish)) return null;
        state.Cooked.Add(dish);
        // A repeated dish has returned above, so a last level whose menu stays complete can't
        // raise its awards again. With 5 levels, completing Level 4 sets both flags, and
        // completing an earlier one only the first.
        if (dishes.All(state.Cooked.Contains))
            (state.LevelAwardWaits, state.RoundAwardWaits) = (true, state.Level == menu.Levels - 1);
        return null;
    }

    /// <summary>The last level stays until the round's award is collected.</summary>
    private Dict? PayLevel(Call call, CookingState state, CookingMenu menu)
    {
        if (!state.LevelAwardWaits) throw new Refusal("No award waits");
        // Award and wheel come before the level moves on, because LevelAward reads Round and
        // Level.
        Awards.Give(call, LevelAward(new(Config(call)), state));
        OfferWheel(call, state);
        state.LevelAwardWaits = false;
        if (state.Level < menu.Levels - 1) (state.Level, state.Cooked) = (state.Level + 1, []);
        return null;
    }

    private static List<object?> LevelAward(CookingAwards awards, CookingState state) =>
        awards.Level(state.Round, state.Level, awards.Listed("LevelReward", state.Level) ?? []);

    private Dict? PayRound(Call call, CookingState state)
    {
        // The level's award has to be collected first: it is looked up by Round and Level, and
        // both change below.
        if (!state.RoundAwardWaits || state.LevelAwardWaits) throw new Refusal("No award waits");
        Awards.Give(call, new CookingAwards(Config(call)).Round(state.Round, state.Round));
        (state.Round, state.Level, state.Cooked, state.RoundAwardWaits) = (state.Round + 1, 0, [], false);
        return null;
    }
}
