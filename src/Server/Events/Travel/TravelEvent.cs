/*
 * Turns spins, purchases and a free timer into chests, chests into bricks, and bricks into paid
 * stages of landmarks. Give adds chests to the state, and Unpack makes Material of them, which
 * FinishNode spends on the current stage's bar. After the fifth stage Node stays at 6 until
 * FinishLevel pays the landmark and moves Level on. Once Level has passed the last landmark,
 * Material is for exchanges, and new bricks above the final bar become coins. Requests come in
 * through Receive, and OnRoundEnded runs the same steps for what the player has left.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.Travel;

/// <summary>
/// Gives the winner club's members chests, draws their bricks, and pays stages, landmarks and exchanges.
/// </summary>
public sealed class TravelEvent : LiveEvent<TravelRules, TravelState>
{
    private const string Club = "WinnerClub", BoxAward = "FantacyTravelGameBox", AllBoxes = "AllBox";
    private const string ForGood = "FantacyTravelGameForGood";
    private const int Nodes = 5;

    private static readonly string[] Types = ["Common", "Rare", "Epic", "Legendary"];

    private TravelEvent() : base("FantacyTravelGame")
    {
        // Each chest type is an award of its own, such as FantacyTravelGameBoxRare, so a reward
        // list can hold chests and OnRoundEnded can tell the type from the award's name.
        foreach (var type in Types) Award(BoxAward + type, (call, state, count) => Give(call, state, type, (int)count));
    }

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new TravelEvent());
        // An award under the plain name carries its type in ExtraData. It is passed on as the
        // award of that type, or as a Common one when no type is given.
        Awards.Add(BoxAward, static (call, count, award) => Awards.Give(call,
            [Awards.Of(BoxAward + (DictionaryUtil.GetDictionaryValue(award, "ExtraData")?.GetValueOrDefault("Type")
                ?? Types[0]), count)]));
    }

    protected override void Check(TravelRules rules, Dict section)
    {
        // Cell and FinishLevel index these lists directly, so a missing or short row has to be
        // caught here. With 8 levels, each of the three tables needs 8 rows of five.
        var levels = DictionaryUtil.GetIntByKey(section, "TotalLevel");
        foreach (var table in new[] { "LevelPoint", "NodeAward", "Buff" })
            if (Table(section, table).Count != levels
                || Table(section, table).Any(static row => row is not List<object?> { Count: Nodes }))
                throw new InvalidDataException($"\"{table}\" needs five entries for each level.");
        if (Table(section, "LevelAward").Count != levels || Table(section, "BuffType").Count != levels)
            throw new InvalidDataException("each level needs its award and its souvenir.");
        // The state keeps bare counts, so Give, which goes by Types, and Unpack, which goes by the
        // rules, mean the same chest only while both lists have the same order.
        if (!rules.Boxes.Select(static box => box.Type).SequenceEqual(Types))
            throw new InvalidDataException("the four chests must be listed, the poorest first.");
    }

    protected override void Begin(Call call, TravelState state)
    {
        // HasBegun counts on this being one chest: with a sum above 1 the player must have won
        // another.
        state.Boxes[Array.IndexOf(Types, "Epic")] = 1;
        var past = call.Player.Part(ForGood);
        // The count is stored in the player's own part, outside this event's state, and goes up by
        // one with each journey: 2 stored makes this the third.
        past["seasons"] = state.Season = DictionaryUtil.GetLongByKey(past, "seasons") + 1;
    }

    protected override Dict Section(Call call, TravelState state) => new()
    {
        ["Season"] = state.Season, ["boxDict"] = BoxDict(state), ["mNowLevel"] = state.Level, ["mNowNode"] = state.Node,
        ["nowTarget"] = Target(call, state), ["nowMaterial"] = state.Material, ["mNodeAddMaterial"] = 0,
        ["mShowNodeAward"] = IsNodeFull(call, state), ["mShowLevelAward"] = state.Node > Nodes,
        ["mShowFinalAward"] = IsBuilt(call, state) && !state.FinalPaid,
        ["freeBoxEndTime"] = state.FreeBoxAt, ["EndTime"] = RoundAt(call)!.Value.End,
        ["LevelBuffDict"] = new Dict(Enumerable.Range(1, Levels(call))
            .Select(level => KeyValuePair.Create($"{level}", (object?)Souvenir(call, state, level)))),
    };

    /// <summary>
    /// The client takes a section in a spin's reply for a new chest, so only <see cref="Give"/> sends one.
    /// </summary>
    protected override Dict? News(Call call, TravelState state) => null;

    protected override void OnSpin(Call call, TravelState state, Spin spin)
    {
        if (spin.Cost == 0 || !Buffs.Runs(call, Club)) return;
        // The score is a fraction of a chest, and what is over stays for later spins. With Spins
        // at 10, a weight of 2.5 adds 0.25, so the fourth such spin brings a chest. One spin
        // brings one chest at most, however large the bet.
        state.Score += Bets.Weight(call, spin.Cost) / Rules(call).Spins;
        if (state.Score < 1) return;
        state.Score--;
        Give(call, state, Rewards.Draw(call, Rules(call).Boxes, static box => box.Weight).Type, 1);
    }

    protected override void OnPurchase(Call call, TravelState state, Product product)
    {
        // The last entry that the price reaches wins, so the rules' order from poorest to richest
        // decides which chest a purchase brings.
        if (Buffs.Runs(call, Club) && Rules(call).Boxes.FindLast(box => box.Price <= product.Price) is { } box)
            Give(call, state, box.Type, 1);
    }

    protected override Dict? Receive(Call call, TravelState state)
    {
        switch (call.Text("subType"))
        {
            case "OpenBox": return OpenBoxes(call, state, call.Text("boxType"));
            case "OpenFreeBox": return OpenFreeBox(call, state);
            case "ExchangeAward": return Exchange(call, state, (int)call.Number("exchangeType"));
            case "NodeAward": PayNode(call, state); return null;
            case "LevelAward": PayLevel(call, state); return null;
            case "LevelBuffAward": PaySouvenir(call, state, (int)call.Number("level")); return null;
            // The condition is part of the case: an unfinished journey, or a second request after
            // FinalPaid is set, goes on to the refusal below.
            case "FinalAward" when IsBuilt(call, state) && !state.FinalPaid:
                state.FinalPaid = true;
                Awards.Give(call, Table(Shipped(call), "FinalAward"));
                return null;
            default: throw new Refusal("Nothing to receive");
        }
    }

    private void Give(Call call, TravelState state, string type, int count)
    {
        state.Boxes[Array.IndexOf(Types, type)] += count;
        // Chests can come while some other feature's reply is being built, so the section is made
        // if it isn't there. When one reply gives several types, the counts are complete but
        // NewBox names the last.
        if (call.Reply.GetValueOrDefault(Key) is not Dict section) call.Reply[Key] = section = [];
        (section["boxDict"], section["NewBox"]) = (BoxDict(state), type);
    }

    private Dict OpenBoxes(Call call, TravelState state, string type)
    {
        var bricks = Unpack(call, state, type);
        if (bricks == 0) throw new Refusal("No such chest");
        // The whole yield is reported, even when SellSpare has just turned part of it into coins.
        return new(SellSpare(call, state, bricks)) { ["mNodeAddMaterial"] = bricks };
    }

    /// <summary>Opens a chest of a type, or all there are.</summary>
    /// <returns>The bricks that this has brought.</returns>
    private int Unpack(Call call, TravelState state, string type)
    {
        var before = state.Material;
        // The counter is how many of this type may be opened: no limit for AllBox, one for the
        // type asked for, none for the rest. The stock ends the loop as well. The upper bound of
        // Next is exclusive, hence the + 1 that lets Most be drawn.
        foreach (var (i, box) in Rules(call).Boxes.Index())
            for (var left = type == AllBoxes ? int.MaxValue : type == box.Type ? 1 : 0;
                left > 0 && state.Boxes[i] > 0; left--)
            {
                state.Boxes[i]--;
                state.Material += call.World.Random.Next(box.Least, box.Most + 1);
            }
        return state.Material - before;
    }

    /// <summary>New points beyond the last bar's end are paid as coins. Those at hand are worth more.</summary>
    private Dict SellSpare(Call call, TravelState state, int bricks)
    {
        // Only bricks of this opening are sold, and only the part above the bar. With a bar of
        // 1000, going from 990 to 1020 sells 20; going from 1050 to 1080 sells 30 and leaves the
        // older 50 alone.
        var spare = Math.Min(bricks, state.Material - Target(call, state));
        if (!IsBuilt(call, state) || spare <= 0) return [];
        state.Material -= spare;
        List<object?> coins =
            [Awards.Of("Coins", Awards.Coins(call, [Awards.Of("HCoins", spare * Rules(call).SpareBrick)]))];
        Awards.Give(call, coins);
        return new() { ["materialToReward"] = coins };
    }

    private Dict OpenFreeBox(Call call, TravelState state)
    {
        // FreeBoxAt is 0 in a new state, so the first free chest is ready at once. Later waits
        // count from the moment of taking, so time missed doesn't add up to more chests.
        if (!Buffs.Runs(call, Club) || call.Now < state.FreeBoxAt) throw new Refusal("The free chest isn't ready");
        state.FreeBoxAt = call.Now + Hours(Rules(call).FreeBoxHours);
        var type = Rewards.Draw(call, Rules(call).Boxes, static box => box.FreeWeight).Type;
        Give(call, state, type, 1);
        return new() { ["NewBox"] = type };
    }

    private void PayNode(Call call, TravelState state)
    {
        // The request has to name the stage that it means. FinishNode moves the state on, so the
        // same request sent twice no longer matches and can't be paid for the next stage.
        if (!IsNodeFull(call, state) || (call.Number("nowlevel"), call.Number("nownode")) != (state.Level, state.Node))
            throw new Refusal("This stage isn't built");
        Awards.Give(call, FinishNode(call, state));
    }

    private void PayLevel(Call call, TravelState state)
    {
        // Node goes above five only when FinishNode has paid the last stage, so the landmark's
        // award can't come before its stages' prizes.
        if (state.Node <= Nodes || call.Number("nowlevel") != state.Level)
            throw new Refusal("This landmark isn't built");
        Awards.Give(call, FinishLevel(call, state));
    }

    private void PaySouvenir(Call call, TravelState state, int level)
    {
        // SouvenirAt has an entry for each landmark whose first stage is paid, so its length is
        // the highest level that can be asked for.
        if (level < 1 || level > state.SouvenirAt.Count || call.Now < state.SouvenirAt[level - 1])
            throw new Refusal("This souvenir isn't ready");
        var souvenir = Souvenir(call, state, level);
        Awards.Give(call, (List<object?>)souvenir["reward"]!);
        // The wait starts now and lasts as many hours as the stage just paid from asks for.
        state.SouvenirAt[level - 1] = call.Now + Hours(DictionaryUtil.GetDoubleByKey(souvenir, "duration"));
    }

    /// <summary>
    /// The first exchange takes what there is and pays in proportion; the others need more than their price.
    /// </summary>
    private Dict Exchange(Call call, TravelState state, int type)
    {
        // A price of 0 is refused, which also keeps the division in the other Exchange from having
        // a zero divisor.
        var price = PriceOf(call, type);
        if (!IsBuilt(call, state) || price == 0 || state.Material <= (type == 0 ? 0 : price))
            throw new Refusal("Too few points");
        var reward = Exchange(call, state, type, price);
        Awards.Give(call, reward);
        return new() { ["exchangeReward"] = reward };
    }

    private List<object?> Exchange(Call call, TravelState state, int type, int price)
    {
        var lists = Table((Dict)Table(Shipped(call), "ExchangeReward")[type]!, "RandomRewards");
        // Exchange 0 may be paid in part: at a price of 1000, 250 points are all taken and the
        // reward is scaled by 0.25. The other types get here with more than their price, so for
        // them the factor is 1.
        var paid = Math.Min(price, state.Material);
        state.Material -= paid;
        return Rewards.Raised(call, (List<object?>)lists[call.World.Random.Next(lists.Count)]!, (double)paid / price);
    }

    /// <summary>
    /// Souvenirs that were ready are taken, and chests that are left opened. What their bricks and those at hand would
    /// still have built, or been exchanged for, waits for the player too.
    /// </summary>
    protected override void OnRoundEnded(Call call, TravelState state, Round round)
    {
        if (!HasBegun(state)) return;
        List<object?> left = [];
        // An entry's index is its level less one, hence the + 1. Souvenirs that would be ready
        // only after the round's end are left out.
        foreach (var award in state.SouvenirAt.Index().Where(souvenir => souvenir.Item <= round.End)
            .SelectMany(souvenir => (List<object?>)Souvenir(call, state, souvenir.Index + 1)["reward"]!).OfType<Dict>())
        {
            // A souvenir may itself be chests. Those go back to the stock, to be opened with the
            // others below; a name that leaves no chest type gives -1, and the award is passed on
            // as it is.
            var box = Types.IndexOf(DictionaryUtil.GetDictStringByKey(award, "Type").Replace(BoxAward, ""));
            if (box >= 0) state.Boxes[box] += DictionaryUtil.GetIntByKey(award, "Count");
            else left.Add(award);
        }
        // Opening comes before the building, so these bricks count for the stages too.
        Unpack(call, state, AllBoxes);
        // Each pass finishes one stage, or the landmark when Node is 6. It ends at the first bar
        // that isn't full, or when the last landmark is built.
        while (IsNodeFull(call, state) || state.Node > Nodes)
            left.AddRange(state.Node > Nodes ? FinishLevel(call, state) : FinishNode(call, state));
        // Only a finished journey has a final award and exchanges. The loop after it takes one
        // price at a time: 2300 points at a price of 1000 make three draws, the last scaled by
        // 0.3.
        if (IsBuilt(call, state) && !state.FinalPaid) left.AddRange(Table(Shipped(call), "FinalAward"));
        while (IsBuilt(call, state) && state.Material > 0) left.AddRange(Exchange(call, state, 0, PriceOf(call, 0)));
        if (left.Count == 0) return;
        Rewards.Offer(call, $"{Key}-{call.NextNumber()}", "OpenFantacyTravelGameLeftAward", "EnterApp,BackLobby",
            Rewards.Summed(left));
    }

    /// <summary>Goes on to the next stage, and gives back the prize of this one.</summary>
    private List<object?> FinishNode(Call call, TravelState state)
    {
        // The bar is looked up by the current node, so it has to be paid before Node moves on.
        state.Material -= Target(call, state);
        // The first stage opens the souvenir shop, with one ready.
        if (state.Node == 1) state.SouvenirAt.Add(call.Now);
        // The old node picks the prize, then Node goes up. After stage 5 it is 6, which marks the
        // landmark's award as waiting.
        return (List<object?>)Cell(call, "NodeAward", state.Level, state.Node++)!;
    }

    private List<object?> FinishLevel(Call call, TravelState state)
    {
        state.Node = 1;
        // The award is read at the old level less one before Level goes up: finishing level 3
        // reads index 2 and leaves Level at 4.
        return (List<object?>)Table(Shipped(call), "LevelAward")[state.Level++ - 1]!;
    }

    /// <summary>That of the last stage built; before the first, what that will bring.</summary>
    private Dict Souvenir(Call call, TravelState state, int level)
    {
        // Landmarks behind the player count as complete, those ahead as at their first stage. On
        // the current one, Node 4 means that stage 3 is the last built.
        var stage = level < state.Level ? Nodes : level > state.Level ? 1 : Math.Max(1, state.Node - 1);
        var (buff, kind) = (Cell(call, "Buff", level, stage) as Dict,
            (string)Table(Shipped(call), "BuffType")[level - 1]!);
        return new()
        {
            ["duration"] = DictionaryUtil.GetLongByKey(buff, "CoolTime"),
            ["reward"] = new List<object?> { Awards.Of(kind, DictionaryUtil.GetDoubleByKey(buff, "Count")) },
            ["EndTime"] = level <= state.SouvenirAt.Count ? state.SouvenirAt[level - 1] : -1L,
        };
    }

    /// <summary>The player has more than the chest that everybody joins with, members of the club or not.</summary>
    private static bool HasBegun(TravelState state) =>
        state is not { Level: 1, Node: 1, Material: 0 } || state.Boxes.Sum() > 1;

    private int PriceOf(Call call, int exchange) =>
        (int)Utilities.CastValueDouble(Table(Shipped(call), "ExchangePoint").ElementAtOrDefault(exchange));

    private int Levels(Call call) => DictionaryUtil.GetIntByKey(Shipped(call), "TotalLevel");
    private bool IsBuilt(Call call, TravelState state) => state.Level > Levels(call);

    /// <summary>
    /// The check on Node keeps stage 5 from being paid again while the landmark's award waits, as
    /// Target still gives that stage's bar then.
    /// </summary>
    private bool IsNodeFull(Call call, TravelState state) =>
        !IsBuilt(call, state) && state.Node <= Nodes && state.Material >= Target(call, state);

    /// <summary>
    /// Rows have five entries, so at Node 6 the last one is used.
    /// </summary>
    private int Target(Call call, TravelState state) => (int)Utilities.CastValueDouble(IsBuilt(call, state)
        ? Shipped(call)["FinalScore"] : Cell(call, "LevelPoint", state.Level, Math.Min(state.Node, Nodes)));

    /// <summary>
    /// Levels and nodes count from 1, the lists from 0.
    /// </summary>
    private object? Cell(Call call, string table, int level, int node) =>
        ((List<object?>)Table(Shipped(call), table)[level - 1]!)[node - 1];

    /// <summary>
    /// A missing list reads as empty, so Check sees a wrong count and reports it by name.
    /// </summary>
    private static List<object?> Table(Dict section, string key) => DictionaryUtil.GetListValue(section, key) ?? [];
    /// <summary>
    /// Milliseconds, the unit of call.Now: 4 hours are 14,400,000.
    /// </summary>
    private static long Hours(double hours) => (long)TimeSpan.FromHours(hours).TotalMilliseconds;

    private static Dict BoxDict(TravelState state) =>
        new(Types.Select((type, i) => KeyValuePair.Create(type, (object?)(long)state.Boxes[i])));
}
