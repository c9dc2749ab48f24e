/*
 * Plays boards of face-down cards, one board to a level. Register hands a single instance to the
 * feature table and to the "pickCard" claim, which runs Pick. Pick spends a turn, lets chance
 * decide whether the card leads on, and passes to FinishLevel or Reveal. Both change the state, so
 * the reply's Section is built after them. Level, picks and addition live in PickCardState, and
 * the last two start afresh when a level ends.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.PickCard;

/// <summary>
/// Boards of cards that lie face down. One on each leads to the next level; others hold prizes, or nothing.
/// </summary>
public sealed class PickCardEvent : LiveEvent<PickCardRules, PickCardState>
{
    private const int Places = 40, Looks = 4;
    private const string Opener = "OpenPickGameDialog", Point = "PickGamePick";

    private PickCardEvent() : base("pickGame") => Card("PickCard");

    [ModuleInitializer]
    internal static void Register()
    {
        var board = new PickCardEvent();
        FeatureTable.Add(board);
        Claims.AddReward("pickCard", board.Pick);
    }

    protected override void Check(PickCardRules rules, Dict section)
    {
        // Pick and Section index Levels by state.Level - 1, so the list can't be empty. A level
        // without cards would refuse any id and could not be finished.
        if (rules.Levels.Count == 0 || rules.Levels.Exists(static level => level.Cards is < 1 or > Places))
            throw new InvalidDataException($"each level needs 1 to {Places} cards.");
    }

    /// <summary>
    /// A fresh state shows the first level with no card turned.
    /// </summary>
    protected override Dict Locked(Call call) => Section(call, new());

    protected override Dict News(Call call, PickCardState state) => new() { ["score"] = state.Score };

    protected override Dict Section(Call call, PickCardState state)
    {
        var (round, levels) = (RoundAt(call)!.Value, Rules(call).Levels);
        return new((Dict)TimeMark.Resolve(Config(call), call.Now, round)!)
        {
            // These keys replace those of the same name from the config. "reward" is worked out
            // with an addition of 0; the raise is sent apart from it, as "addition".
            ["StartTime"] = round.Start, ["EndTime"] = round.End, ["score"] = state.Score,
            ["levelLimit"] = (long)call.World.Content.Events[Key].Calendar.Level, ["addition"] = state.Addition,
            ["showActivityDialog"] = state is { Level: 1, Picked.Count: 0 },
            ["reward"] = Shape.Write(levels.Select(level => Prize(call, level, 0))),
            ["levelInfo"] = new Dict
            {
                ["index"] = (long)state.Level, ["picBtnList"] = Shape.Write(state.Picked),
                ["posNodeList"] = Shape.Write(Enumerable.Range(1, levels[state.Level - 1].Cards)
                    .Select(static id => new Dict { ["Id"] = id, ["Type"] = id % Looks })),
            },
        };
    }

    private void Pick(Call call)
    {
        var (state, rules, id) = (Playing(call), Rules(call), call.Number("pickBtnId"));
        var level = rules.Levels[state.Level - 1];
        if (id < 1 || id > level.Cards || state.Picked.Contains((int)id)) throw new Refusal("There is no card here");
        state.Spend();
        // Which card leads on isn't fixed beforehand: with n cards still down, the chance is 1 in
        // n. With 5 cards and 2 picked it is Next(3) == 0; the last card gives Next(1), which is
        // 0, so the level ends there at the latest. The count has to be taken before this pick is
        // added.
        var leadsOn = call.World.Random.Next(level.Cards - state.Picked.Count) == 0;
        state.Picked.Add((int)id);
        var result = leadsOn ? FinishLevel(call, state, level) : Reveal(call, state, Rewards.Draw(call, rules.Prizes));
        call.Reply[Key] = new Dict(Section(call, state)) { ["btnResult"] = result };
    }

    private static Dict Reveal(Call call, PickCardState state, Dict prize)
    {
        // A prize worth coins becomes plain coins here, so that what is paid is also what goes
        // back as "btnResult".
        if (Awards.Coins(call, [prize]) is > 0 and var coins) prize = Awards.Of("Coins", coins);
        var kind = DictionaryUtil.GetDictStringByKey(prize, "Type");
        if (kind == "Addition")
        {
            // Rounding keeps binary fractions from piling up: 0.1 and 0.2 give 0.3, shown as 30%.
            state.Addition = Math.Round(state.Addition + DictionaryUtil.GetDoubleByKey(prize, "Count"), 4);
            // It is no award that could be given: clients only show it.
            ServerEvents.Tell(call, new Dict
            {
                ["Result"] = Opener, ["TriggerPoint"] = Point,
                ["Para"] = new Dict
                {
                    ["type"] = kind, ["reward"] = new List<object?> { prize },
                    ["ContentText"] = $"This level now pays {state.Addition * 100:0}% more coins.",
                },
            });
        }
        else if (kind != "Empty") Show(call, kind, [prize]);
        return prize;
    }

    private Dict FinishLevel(Call call, PickCardState state, PickCardLevel level)
    {
        // Taken before Level moves. The payment too comes before the reset, as it needs the old
        // addition.
        var last = state.Level == Rules(call).Levels.Count;
        Show(call, last ? "Round" : "Level", Prize(call, level, state.Addition));
        (state.Level, state.Addition, state.Picked) = (last ? 1 : state.Level + 1, 0, []);
        return Awards.Of(last ? "Round" : "Level", 1);
    }

    private static void Show(Call call, string type, List<object?> reward) =>
        Rewards.Pay(call, Opener, Point, reward, new() { ["type"] = type });

    /// <summary>
    /// The addition raises the hours but not Extra: 2 hours at 0.25 give the coins of 2.5.
    /// </summary>
    private static List<object?> Prize(Call call, PickCardLevel level, double addition) =>
        [Awards.Of("Coins", Awards.Coins(call, [Awards.Of("HCoins", level.Hours * (1 + addition))])), .. level.Extra];
}

public sealed class PickCardRules : EventRules
{
    public List<PickCardLevel> Levels = [];

    /// <summary>What the other cards hold: awards with a "Weight".</summary>
    public List<object?> Prizes = [];
}

public sealed class PickCardLevel
{
    public int Cards;

    /// <summary>Its coins, in hourly bonuses.</summary>
    public double Hours;

    public List<object?> Extra = [];
}

public sealed class PickCardState : EventState
{
    public int Level = 1;
    /// <summary>
    /// Ids of the turned cards of this level, counted from 1.
    /// </summary>
    public List<int> Picked = [];

    /// <summary>The share by which this level's coins have been raised.</summary>
    public double Addition;
}
