/*
 * Runs a pick game in which a player opens urns room by room until an eye leads on, and claims an
 * award after each level with rooms and another after the last level. Receive sends each request
 * to Pick, Collect or GiveUp, and Pick lets Draw decide the content only when an urn is opened.
 * Level and Node count from 1: a Node above the level's room count means that its rooms are done,
 * and a Level above the last one means that the final award waits. Levels without rooms are
 * respins, which BookRespin books.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.PickAdventure;

/// <summary>Decides what each urn holds, leads through rooms and levels, and pays their awards when claimed.</summary>
public sealed partial class PickAdventureEvent : LiveEvent<PickAdventureRules, PickAdventureState>
{
    private const string Lucky = "SecPickGameLuckyBooster", Fortune = "SecPickGameFortuneBooster";
    private const string Eye = "SecPickGameEye", Pharaoh = "SecPickGamePharaoh", Cat = "SecPickGameCat";
    private const string Addition = "SecPickGameAddition";

    /// <summary>What the screens have room for.</summary>
    private const int MostNodes = 6, MostItems = 6;

    /// <summary>
    /// Cats go into the event's own state through AddCats, and the second function reads how many
    /// there are.
    /// </summary>
    private PickAdventureEvent() : base("SecPickGame")
    {
        Card("SecPickGameKey");
        foreach (var booster in new[] { "SecPickGameKeyBooster", Lucky, Fortune }) Booster(booster);
        Award(Cat, static (_, state, count) => state.AddCats((int)count), static state => state.Cats);
    }

    /// <summary>
    /// Runs when the module is loaded, so nothing else has to create the event. BookRespin is set
    /// under the event's key as a reason, apart from the requests that Receive handles.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        var adventure = new PickAdventureEvent();
        FeatureTable.Add(adventure);
        Reasons.Set(adventure.Key, adventure.BookRespin);
        TaskKinds.Add("SecPickGamePick");
        TaskKinds.Add(Eye);
    }

    protected override void Check(PickAdventureRules rules, Dict section)
    {
        // LevelPrize looks up the award by level number, so the two lists must be equally long.
        // Respin levels need an entry too, though it isn't paid.
        if (rules.Levels.Count == 0 || rules.Levels.Count != DictionaryUtil.GetListValue(section, "LevelAward")?.Count)
            throw new InvalidDataException("each level needs its rooms and its award.");
        // A level with no rooms passes, as that is what marks a respin level.
        if (rules.Levels.Any(static level =>
            level.Rooms.Count > MostNodes || level.Rooms.Any(static items => items is < 2 or > MostItems)))
            throw new InvalidDataException($"a level has up to {MostNodes} rooms of 2 to {MostItems} urns.");
        // Draw may leave out both the pharaoh and the addition, and must still have a find to draw
        // from.
        if (!rules.Finds.Any(static find => Kind(find) is not (Pharaoh or Addition)))
            throw new InvalidDataException("urns need something to hold.");
    }

    protected override void Begin(Call call, PickAdventureState state)
    {
        state.Cats = Rules(call).FirstCats;
        EnterLevel(call, state, 1);
    }

    /// <summary>
    /// What was won and never collected waits for the player, without what only the tomb has a use for.
    /// </summary>
    protected override void OnRoundEnded(Call call, PickAdventureState state, Round round)
    {
        List<object?> left = [];
        // On a respin level Node is 1 and the room count 0, so this is true there as well. While
        // the final award waits there is no level, and the comparison with null gives false.
        var isDone = state.Node > LevelOf(call, state)?.Rooms.Count;
        if (IsRespin(call, state)) left.Add(Awards.Of("Coins", Worth(call, state.Held)));
        else if (isDone) left.AddRange(LevelPrize(call, state));
        // With 5 levels, a finished level 5 gives 5 + 1 and a waiting final award gives 6 + 0;
        // both exceed 5 and bring the final prize. An unfinished level 5 doesn't.
        if (state.Level + (isDone ? 1 : 0) > Rules(call).Levels.Count) left.AddRange(FinalPrize(call));
        // Types that start with the event's key are its own items, such as cats and keys.
        left.RemoveAll(award => award is not Dict record || DictionaryUtil.GetDoubleByKey(record, "Count") <= 0
            || DictionaryUtil.GetDictStringByKey(record, "Type").StartsWith(Key, StringComparison.Ordinal));
        if (left.Count > 0)
            Rewards.Offer(call, $"{Key}-{call.NextNumber()}", "OpenDialog", "EnterApp,BackLobby", Rewards.Summed(left),
                new() { ["DialogName"] = "SecPickGameLeftAwardDialog" });
    }

    protected override Dict News(Call call, PickAdventureState state) =>
        new() { ["score"] = state.Score, ["catCount"] = state.Cats, ["nowPickDataList"] = state.Picks };

    /// <summary>
    /// Extends News with the place in the adventure. The node count is at least 1, even on respin
    /// levels and while the final award waits.
    /// </summary>
    protected override Dict Section(Call call, PickAdventureState state) => new(News(call, state))
    {
        ["nowLevel"] = state.Level, ["nowNode"] = state.Node, ["coinsAddition"] = state.Addition,
        ["nowLevelNodeCount"] = Math.Max(1, LevelOf(call, state)?.Rooms.Count ?? 0),
        ["respinChance"] = IsRespin(call, state),
        ["Machine"] = new Dict { ["SymbolMap"] = SymbolMap(state), ["Left"] = state.Left },
    };

    protected override Dict? Receive(Call call, PickAdventureState state)
    {
        if (call.Flag("giveUp")) GiveUp(call, state);
        else if (call.Text("collectAward") != "") Collect(call, state);
        else return new() { ["pickResult"] = Pick(call, state) };
        return null;
    }

    /// <summary>
    /// The client counts urns from 1, the list from 0. Every refusal comes before Spend, so a stale
    /// or repeated request uses nothing up. Levels without rooms are refused too, since Node 1 is
    /// above 0.
    /// </summary>
    private Dict Pick(Call call, PickAdventureState state)
    {
        var (place, rooms) = (call.Number("pickPos") - 1, LevelOf(call, state)?.Rooms.Count ?? 0);
        if (call.Number("nowLevel") != state.Level || call.Number("nowNode") != state.Node || state.Node > rooms)
            throw new Refusal("This room has been left");
        if (state.Picks.Contains(PickAdventureState.Blocked)) throw new Refusal("The pharaoh bars the way");
        if (place < 0 || place >= state.Picks.Count || state.Picks[(int)place] != PickAdventureState.Shut)
            throw new Refusal("This urn can't be opened");
        state.Spend();
        Tasks.Count(call, "SecPickGamePick");
        // Draw counts the shut urns, so it must run while this one is still shut. The mark must be
        // set before the switch, because the eye may replace Picks with the next room's urns.
        var (kind, count) = Draw(call, state);
        state.Picks[(int)place] = kind == Pharaoh ? PickAdventureState.Blocked : PickAdventureState.Opened;
        switch (kind)
        {
            case Eye:
                Tasks.Count(call, Eye);
                // After the last room Node stays one above the room count, which is the state that
                // Collect asks for.
                if (++state.Node <= rooms) EnterRoom(call, state);
                break;
            case Pharaoh:
                state.AddCats(0);
                break;
            case Addition:
                // Rounding keeps sums of fractions exact enough for the limit in Draw: 0.1 + 0.2
                // would otherwise be slightly more than 0.3.
                state.Addition = Math.Round(state.Addition + count, 4);
                break;
            case Cat or "HCoins" or "Gems":
                // Only coins and gems are doubled, and the reply shows the doubled count.
                if (kind != Cat && Buffs.Runs(call, Fortune)) count *= 2;
                Awards.Give(call, [Awards.Of(kind, count)]);
                break;
        }
        return Awards.Of(kind, count);
    }

    /// <summary>
    /// One of the shut urns holds the eye. The pharaoh keeps out of a level's first room and comes once in any other;
    /// a level's coins grow to twice their size at most.
    /// </summary>
    private (string Kind, double Count) Draw(Call call, PickAdventureState state)
    {
        // With 4 shut urns the eye comes with a chance of 1 in 4, or 2 in 4 with the lucky
        // booster. The last shut urn always holds it, so a room can't run out without one.
        var shut = state.Picks.Count(static code => code == PickAdventureState.Shut);
        if (call.World.Random.Next(shut) < (Buffs.Runs(call, Lucky) ? 2 : 1)) return (Eye, 1);
        // An addition must fit whole: at 0.9 a find of 0.2 is left out, while one of 0.1 may still
        // come.
        var found = Rewards.Draw(call, Rules(call).Finds.FindAll(find => Kind(find) switch
        {
            Pharaoh => state.Node > 1 && !state.Picks.Contains(PickAdventureState.Chased),
            Addition => state.Addition + Count(find) <= 1,
            _ => true,
        }));
        return (Kind(found), Count(found));
    }

    /// <summary>
    /// Goes back to the first room of the same level with fresh urns. The level's addition stays,
    /// as only EnterLevel resets it.
    /// </summary>
    private void GiveUp(Call call, PickAdventureState state)
    {
        if (!state.Picks.Contains(PickAdventureState.Blocked)) throw new Refusal("Nothing bars the way");
        state.Node = 1;
        EnterRoom(call, state);
    }

    private void Collect(Call call, PickAdventureState state)
    {
        // Collecting moves the level on, so the same request sent again is refused here.
        if (call.Number("nowlevel") != state.Level) throw new Refusal("This award has been collected");
        switch (call.Text("collectAward"), LevelOf(call, state))
        {
            // Respin levels don't match, as BookRespin pays them. The prize must be given before
            // EnterLevel, which clears the addition and changes the level that LevelPrize reads.
            case ("LevelAward", { Rooms.Count: > 0 } level) when state.Node > level.Rooms.Count:
                Awards.Give(call, LevelPrize(call, state));
                AddScarabs(call, state, level.Scarabs);
                EnterLevel(call, state, state.Level + 1);
                break;
            case ("FinalAward", null):
                Awards.Give(call, FinalPrize(call));
                // The adventure starts over at level 1 once the final award is collected.
                EnterLevel(call, state, 1);
                break;
            default:
                throw new Refusal("No award is due");
        }
    }

    /// <summary>
    /// An addition of 0.25 raises the level's award by a factor of 1.25.
    /// </summary>
    private List<object?> LevelPrize(Call call, PickAdventureState state) => Rewards.Raised(call,
        (List<object?>)DictionaryUtil.GetListValue(Shipped(call), "LevelAward")![state.Level - 1]!, 1 + state.Addition);

    private List<object?> FinalPrize(Call call) => DictionaryUtil.GetListValue(Shipped(call), "FinalAward") ?? [];

    /// <summary>
    /// Held isn't touched, so scarabs gather over several levels until a respin uses them.
    /// </summary>
    private void EnterLevel(Call call, PickAdventureState state, int level)
    {
        (state.Level, state.Node, state.Addition, state.Left) = (level, 1, 0, Spins);
        EnterRoom(call, state);
    }

    /// <summary>
    /// Without such a room, on a respin level or after the last level, the list is empty and no urn
    /// can be picked.
    /// </summary>
    private void EnterRoom(Call call, PickAdventureState state) =>
        state.Picks = [.. new int[LevelOf(call, state)?.Rooms.ElementAtOrDefault(state.Node - 1) ?? 0]];

    /// <summary>Null while the final award waits.</summary>
    private PickAdventureLevel? LevelOf(Call call, PickAdventureState state) =>
        Rules(call).Levels.ElementAtOrDefault(state.Level - 1);

    /// <summary>
    /// Finds in the rules name their kind under "Find", unlike awards, which use "Type".
    /// </summary>
    private static string Kind(object? award) => DictionaryUtil.GetDictStringByKey(award as Dict, "Find");
    private static double Count(object? award) => DictionaryUtil.GetDoubleByKey(award as Dict, "Count");
}
