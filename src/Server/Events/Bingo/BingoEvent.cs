/*
 * Runs a bingo game as a live event, with one card in play at a time. Receive handles a call: it
 * gets the number from Choose for a wild ball or else from Draw, marks it, opens a chest if one is
 * due, and hands a card with a full line to FinishCard. That deals the next card and moves the
 * player on through levels and rounds, whose lengths and prizes come from the config. Chests may
 * raise Addition, which enlarges the prize of the current level.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.Bingo;

/// <summary>
/// Deals the cards, calls the numbers, and pays chests, levels and rounds in the same request as the call.
/// </summary>
public sealed class BingoEvent : LiveEvent<BingoRules, BingoState>
{
    private const string ChestBooster = "BingoChestBooster", ShowAward = "OpenBingoGameAwardDialog";

    private BingoEvent() : base("BingoGame")
    {
        Card("BingoBall");
        Booster("BingoBallBooster");
        Booster(ChestBooster);
        Award("BingoWildBall", static (_, state, count) => state.WildBalls += (int)count,
            static state => state.WildBalls);
        Award("BingoSuperBallCall", static (_, state, count) => state.SuperCalls += (int)count,
            static state => state.SuperCalls);
        // Rounding to four places keeps sums of fractions fit for the limit in OpenChest: 0.1 +
        // 0.2 is kept as 0.3, not as 0.30000000000000004.
        Award("BingoAddition", static (_, state, share) => state.Addition = Math.Round(state.Addition + share, 4),
            static state => state.Addition);
    }

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new BingoEvent());
        foreach (var kind in new[] { "BingoCall", "BingoMark", "BingoChest", "BingoCard" }) TaskKinds.Add(kind);
    }

    protected override void Check(BingoRules rules, Dict section)
    {
        // Both lists are read at Level - 1, so each level needs an entry in each. A missing
        // LevelAward has a null count, which equals no number and is rejected too.
        if (Levels(section).Count == 0
            || Levels(section).Count != DictionaryUtil.GetListValue(section, "LevelAward")?.Count)
            throw new InvalidDataException("each level needs its count of cards and its award.");
        if (rules.Chest.Count == 0) throw new InvalidDataException("chests need something to hold.");
    }

    protected override void Begin(Call call, BingoState state)
    {
        state.Card = BingoCard.Deal(call.World.Random, Rules(call).Chests);
        state.WildBalls = Rules(call).FirstWildBalls;
        Coupons.StartLadder(call, Key, RoundAt(call)!.Value.End);
    }

    protected override Dict Section(Call call, BingoState state) => new(News(call, state))
    {
        ["AverageBet"] = Bets.Average(call), ["LevelIndex"] = state.Level, ["NowCardIndex"] = state.CardOfLevel,
        ["coinsAddition"] = state.Addition,
        ["selectNumList"] = state.Card.Numbers, ["bonusNumList"] = state.Card.Chests,
        ["collectNumList"] = state.Card.Called,
    };

    protected override Dict News(Call call, BingoState state) =>
        new() { ["score"] = state.Score, ["WildBall"] = state.WildBalls, ["superBallCall"] = state.SuperCalls };

    /// <summary>One call: of a drawn number, or with a wild ball of the request's "NewNum".</summary>
    protected override Dict Receive(Call call, BingoState state)
    {
        var card = state.Card;
        var number = call.Body.ContainsKey("NewNum") ? Choose(state, call.Number("NewNum")) : Draw(call, state);
        card.Called.Add(number);
        Tasks.Count(call, "BingoCall");
        if (card.Numbers.Contains(number))
        {
            Tasks.Count(call, "BingoMark");
            // With the booster, every number that hits opens a chest. This comes before the search
            // for lines, so the chest of a closing number still belongs to the level that it may
            // end.
            if (card.Chests.Contains(number) || Buffs.Runs(call, ChestBooster)) OpenChest(call, state);
        }

        var outcome = new Dict { ["NewNum"] = number, ["collectedCount"] = card.Called.Count };
        if (card.FullLines() is not [_, ..] lines) return outcome;
        outcome["awardNumList"] = lines;
        FinishCard(call, state, outcome);
        return outcome;
    }

    private static int Choose(BingoState state, long number)
    {
        // Both checks come before the wild ball is taken, so a refusal costs none. The match with
        // an open number also means that the cast to int loses nothing.
        if (state.WildBalls < 1) throw new Refusal("No wild ball");
        if (!state.Card.Open.Any(open => open == number)) throw new Refusal("This number can't be marked");
        state.WildBalls--;
        return (int)number;
    }

    /// <summary>A super call never misses the card.</summary>
    private int Draw(Call call, BingoState state)
    {
        state.Spend();
        // A chance of 1 is sure to hit, since NextDouble stays below 1.
        var sure = state.SuperCalls > 0;
        if (sure) state.SuperCalls--;
        return state.Card.Draw(call.World.Random, sure ? 1 : Rules(call).HitChance);
    }

    /// <summary>The level's prize grows to twice its size at most.</summary>
    private void OpenChest(Call call, BingoState state)
    {
        // Leaves out additions that would lift the total above 1: at 0.9, one of 0.2 can't be
        // drawn but one of 0.1 can. FindAll returns a new list, so the rules keep theirs.
        var prize = Rewards.Draw(call, Rules(call).Chest.FindAll(entry =>
            Kind(entry) != "BingoAddition"
                || state.Addition + DictionaryUtil.GetDoubleByKey(entry as Dict, "Count") <= 1));
        Rewards.HoldBack(call, () =>
            Rewards.Pay(call, ShowAward, "DoNow", [prize], new() { ["type"] = Kind(prize) }));
        Tasks.Count(call, "BingoChest");
    }

    private void FinishCard(Call call, BingoState state, Dict outcome)
    {
        var (config, levels) = (Config(call), Levels(Config(call)));
        state.Points++;
        Tasks.Count(call, "BingoCard");
        state.Card = BingoCard.Deal(call.World.Random, Rules(call).Chests);
        outcome["SwitchCard"] = true;
        // CardOfLevel counts from 1 and is raised before the test: in a level of 3 cards it
        // becomes 2, then 3, and the third finished card makes it 4, which ends the level.
        if (++state.CardOfLevel <= levels[state.Level - 1]) return;

        // This must be looked up before Level rises below. An Addition of 0.35 gives the factor
        // 1.35, and its reset stands after the payment that reads it.
        var prize = (List<object?>)DictionaryUtil.GetListValue(config, "LevelAward")![state.Level - 1]!;
        Rewards.HoldBack(call, () => Rewards.Pay(call, ShowAward, "BingoGameLevelEnd",
            Rewards.Raised(call, prize, 1 + state.Addition), new() { ["type"] = "Level" }, priority: 1));
        (state.CardOfLevel, state.Addition) = (1, 0);
        outcome["SwitchLevel"] = true;
        if (++state.Level <= levels.Count) return;

        // It shows after the level's.
        Rewards.HoldBack(call, () => Rewards.Pay(call, ShowAward, "BingoGameLevelEnd",
            DictionaryUtil.GetListValue(config, "RoundRewards") ?? [], new() { ["type"] = "Round" }));
        // Level is one past the end of the lists here and must return to 1 before the next lookup.
        // CardOfLevel and Addition were already reset with the level.
        state.Level = 1;
        outcome["SwitchRound"] = true;
    }

    private static string Kind(object? award) => DictionaryUtil.GetDictStringByKey(award as Dict, "Type");
    private static List<int> Levels(Dict config) =>
        Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(config, "LevelCardCountList"));
}

public sealed class BingoRules : EventRules
{
    /// <summary>That a drawn number is on the card.</summary>
    public double HitChance;

    /// <summary>On each card.</summary>
    public int Chests;

    /// <summary>What a chest may hold: awards with a "Weight".</summary>
    public List<object?> Chest = [];

    /// <summary>
    /// Begin sets the player's wild balls to this number at the start of a round, and awards add to
    /// it.
    /// </summary>
    public int FirstWildBalls;
}

/// <summary>The score is the balls, the points are the cards finished.</summary>
public sealed class BingoState : EventState
{
    public BingoCard Card = new();
    public int Level = 1, CardOfLevel = 1, WildBalls, SuperCalls;

    /// <summary>The share by which chests have raised this level's coins.</summary>
    public double Addition;
}
