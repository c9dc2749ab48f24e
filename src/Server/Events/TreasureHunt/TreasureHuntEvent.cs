/*
 * Runs the board game: Receive sorts each request into collecting, conjuring, fighting the clown
 * or moving, and Walk makes the moves. A clown on the way splits a move in two. Walk stops at his
 * node and keeps the goal in HeldUpTo, RollForClown works through ClownNumbers, PayClown clears
 * them, and a request to settle then walks the rest. Node counts from 0 at the start to NodeCount,
 * where NextRound pays the final award and clears the board. Deal takes the purchases for gems.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.TreasureHunt;

/// <summary>
/// Throws the dice, walks the piece and pays what it lands on. The clown and the magic are decided here too.
/// </summary>
public sealed partial class TreasureHuntEvent : LiveEvent<TreasureHuntRules, TreasureHuntState>
{
    private const string LuckyPower = "TreasureHunterGameLuckyPower", WishFortune = "TreasureHunterGameWishFortune";
    private const string Show = "OpenTreasureHunterGameDialog";

    /// <summary>How far ahead the magic lets the player choose, and what both boosters multiply by.</summary>
    private const int Reach = 8, Boost = 2;

    private TreasureHuntEvent() : base("TreasureHunterGame")
    {
        Card("TreasureHunterGameDice");
        Booster(LuckyPower);
        Booster(WishFortune, Boost);
        Card("TreasureHunterGameRollTime", "TreasureHunterGameDice");
    }

    [ModuleInitializer]
    internal static void Register()
    {
        // The same instance serves the feature's requests and, under its key, the balance updates
        // that Deal prices.
        var hunt = new TreasureHuntEvent();
        FeatureTable.Add(hunt);
        Reasons.Set(hunt.Key, hunt.Deal);
    }

    protected override void Check(TreasureHuntRules rules, Dict section)
    {
        // A board without nodes would count as finished at once, since Node starts at 0. The map
        // also has to be as long as the section tells the client.
        if (rules.NodeCount == 0 || rules.NodeCount != DictionaryUtil.GetIntByKey(section, "NodeCount"))
            throw new InvalidDataException($"the islands have {rules.NodeCount} nodes, which isn't \"NodeCount\".");
        // A dot is an empty stone; any other letter is looked up in Letters.
        if (rules.Islands.SelectMany(static island => island)
            .Any(letter => letter != '.' && !rules.Letters.ContainsKey($"{letter}")))
            throw new InvalidDataException("an island has a letter that stands for nothing.");
        // The last node must be empty, as Walk would pay a prize there on top of the final award.
        if (rules.On(rules.NodeCount) != null) throw new InvalidDataException("the last node is the final award's.");
    }

    protected override Dict Section(Call call, TreasureHuntState state) => new()
    {
        ["score"] = state.Score, ["MagicBuffNowNum"] = state.Magic, ["MagicBuffTargetNum"] = Rules(call).MagicRolls,
    };

    public override void OnStatus(Call call)
    {
        base.OnStatus(call);
        // Without a state, the reply stays as the base has made it. Otherwise it is replaced by
        // the full board, with the map and final award that other replies leave out.
        if (StateOf(call) is not { } state) return;
        var section = DictionaryUtil.MergeDictionary(Section(call, state), Whole(call, state));
        section["MainMapPosRewardDict"] = Rules(call).Map();
        section["FinalAward"] = Rules(call).FinalAward;
        call.Reply[Key] = section;
    }

    protected override Dict Locked(Call call) => new() { ["score"] = 0.0, ["FinalAward"] = Rules(call).FinalAward };

    private Dict Whole(Call call, TreasureHuntState state) => new()
    {
        ["nowNode"] = state.Node, ["collectedList"] = state.Collected, ["LevelUpBoxList"] = state.Upgraded,
        ["clownDataDict"] = Clown(call, state), ["clownEndDict"] = ClownEnd(state),
        ["treasureBoxDict"] = Told(call, state.Boxes), ["serverBoxDict"] = Placed(state),
    };

    protected override Dict Receive(Call call, TreasureHuntState state)
    {
        var item = call.Text("SelectItem");
        // Opening, the next board and conjuring don't move the piece, so they come before the
        // check of its position.
        if (call.Body.ContainsKey("slotIndex")) return Collect(call, state);
        if (call.Body.ContainsKey("finalAward")) return NextRound(call, state);
        if (item is "NewTreasure" or "TreasureUpgrade") return Conjure(call, state, item == "NewTreasure");

        // A client that is out of step is told so, and loses nothing.
        var settles = item == "" && call.Body.ContainsKey("targetNode");
        // Settling must be asked for exactly when a beaten clown has left a rest to walk, and a
        // stone can't be chosen while a move is held up. This comes before Spend, so a stale
        // request costs no dice.
        if (call.Number("nowNode") != state.Node || state.Node == Rules(call).NodeCount
            || settles != ClownEnd(state).Count > 0 || (item != "" && state.HeldUpTo > 0))
            return new() { ["startNode"] = -1 };

        // From node 10, a 6 with a clown on 13 leaves HeldUpTo at 16, so 3 steps remain. They can
        // be 0, if he stood on the goal itself.
        if (settles) return Walk(call, state, state.HeldUpTo - state.Node);
        // A beaten clown is paid without another die.
        if (state.ClownNumbers.Count > 0) return state.ClownBeaten ? PayClown(call, state) : RollForClown(call, state);
        if (item != "")
        {
            // A chosen stone uses up the magic instead of a die, and can be up to 8 steps away,
            // further than a throw.
            var steps = call.Number("targetNode") - state.Node;
            if (state.Magic < Rules(call).MagicRolls || steps is < 1 or > Reach)
                throw new Refusal("This stone is out of reach");
            state.Magic = 0;
            return Walk(call, state, (int)steps);
        }
        state.Spend();
        // Only a throw that moves the piece fills the magic, not one at the clown. It stops at the
        // full mark.
        state.Magic = Math.Min(state.Magic + 1, Rules(call).MagicRolls);
        return Walk(call, state, call.World.Random.Next(1, 7));
    }

    /// <summary>A clown on the way stops the piece; the rest of the move follows when he is beaten.</summary>
    private Dict Walk(Call call, TreasureHuntState state, int steps)
    {
        // The coins are noted before anything is paid, so the difference at the end covers the
        // steps and the prize.
        var (rules, start, before) = (Rules(call), state.Node, call.Player.Coins);
        // The last node ends the move: from 98 of 100, a 6 goes only 2 steps.
        var target = Math.Min(start + steps, rules.NodeCount);
        // Nodes searched start at 1 or above, so 0 can stand for no clown.
        var clown = Enumerable.Range(start + 1, target - start)
            .FirstOrDefault(node => rules.KindOn(node) == TreasureHuntRules.Clown);
        (state.Node, state.HeldUpTo) = clown > 0 ? (clown, target) : (target, 0);
        // Pays for the steps really made, so a move split by a clown pays each part once.
        Awards.Give(call, [Awards.Of("HCoins", rules.StepCoins * (state.Node - start))]);

        var outcome = new Dict { ["startNode"] = start, ["nowNode"] = state.Node, ["rollNum"] = steps };
        if (clown > 0)
        {
            // The numbers have to be rolled in this order; ClownHits is the index of the next one.
            state.ClownNumbers = [.. Enumerable.Range(0, rules.ClownNumbers).Select(_ => call.World.Random.Next(1, 7))];
            outcome["clownDataDict"] = Clown(call, state);
        }
        else if (BoxHere(call, state) != null) outcome["treasureBoxDict"] = PickUp(call, state);
        else if (!state.Collected.Contains(state.Node) && rules.On(state.Node) is { } prize)
        {
            state.Collected.Add(state.Node);
            var reward = Boosted(call, LuckyPower, [prize]);
            // Coins fly from the stone, without a dialog.
            if (Awards.Coins(call, reward) > 0) Awards.Give(call, reward);
            else Rewards.Pay(call, Show, "", reward, new() { ["Type"] = "OneReward" });
        }
        outcome["wonCoins"] = call.Player.Coins - before;
        return outcome;
    }

    private Dict RollForClown(Call call, TreasureHuntState state)
    {
        state.Spend();
        var (wanted, random) = (state.ClownNumbers[state.ClownHits], call.World.Random);
        // A miss never shows the wanted number: for 3, the sum runs from 3 to 7 and gives 4, 5, 6,
        // 1 or 2. So ClownChance is the exact chance of a hit.
        var roll = random.NextDouble() < Rules(call).ClownChance ? wanted : (wanted + random.Next(5)) % 6 + 1;
        if (roll == wanted) state.ClownHits++;
        return new() { ["rollNum"] = roll, ["clownDataDict"] = Clown(call, state) };
    }

    private Dict PayClown(Call call, TreasureHuntState state)
    {
        Awards.Give(call, Boosted(call, WishFortune, Rules(call).ClownReward));
        (state.ClownNumbers, state.ClownHits) = ([], 0);
        // HeldUpTo is kept, so ClownEnd now gives the client the node to ask for. The clown's
        // stone is marked in case the rest is 0 steps and Walk ends on it again.
        state.Collected.Add(state.Node);
        return new() { ["clownEndDict"] = ClownEnd(state) };
    }

    private Dict Clown(Call call, TreasureHuntState state)
    {
        if (state.ClownNumbers.Count == 0) return [];
        var clown = new Dict { ["diceNumList"] = state.ClownNumbers, ["nowIndex"] = state.ClownHits,
            ["targetNode"] = state.HeldUpTo };
        // The reward is added only when he is beaten, and shows the plain amounts; PayClown
        // applies the booster.
        if (state.ClownBeaten) clown["reward"] = Rules(call).ClownReward;
        return clown;
    }

    /// <summary>
    /// Numbers gone but the goal still set means that the clown is paid and the move not yet
    /// finished.
    /// </summary>
    private static Dict ClownEnd(TreasureHuntState state) =>
        state is { HeldUpTo: > 0, ClownNumbers: [] } ? new() { ["targetNode"] = state.HeldUpTo } : [];

    /// <summary>Boxes in the slots, dice and magic go along to the next board.</summary>
    private Dict NextRound(Call call, TreasureHuntState state)
    {
        // Setting Node back to 0 below also makes a second request for the same award fail here.
        if (state.Node < Rules(call).NodeCount) throw new Refusal("The treasure isn't reached yet");
        Awards.Give(call, Rules(call).FinalAward);
        (state.Node, state.Collected, state.Placed, state.Upgraded) = (0, [], [], []);
        return Whole(call, state);
    }

    /// <summary>What was won and not collected waits for the player.</summary>
    protected override void OnRoundEnded(Call call, TreasureHuntState state, Round round)
    {
        // Boxes in the slots count whether or not their timers are over. A clown's reward is added
        // only if he was beaten but not yet paid, the final award only if the piece stands on the
        // last node.
        var left = state.Boxes.SelectMany(box => Contents(call, box.Type))
            .Concat(state.ClownBeaten ? Rules(call).ClownReward : [])
            .Concat(state.Node == Rules(call).NodeCount ? Rules(call).FinalAward : []);
        if (Rewards.Summed(left) is [_, ..] reward)
            Rewards.Offer(call, $"{Key}-{call.NextNumber()}", Show, "EnterApp,BackLobby", reward,
                new() { ["Type"] = "TreasureBox",
                    ["ContentText"] = "Your last hunt's chests. Dice and boosters are for the next." });
    }

    /// <summary>
    /// Awards are copied before their counts are doubled, as the lists can be the rules' own,
    /// shared by later calls. A count of 3 becomes 6; without the booster the list is returned as
    /// it is.
    /// </summary>
    private static List<object?> Boosted(Call call, string buff, List<object?> reward) =>
        !Buffs.Runs(call, buff) ? reward
        : [.. reward.OfType<Dict>().Select(static award =>
        new Dict(award) { ["Count"] = Boost * DictionaryUtil.GetDoubleByKey(award, "Count") })];
}
