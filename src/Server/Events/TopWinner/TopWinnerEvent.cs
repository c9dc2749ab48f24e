/*
 * Runs a contest for coins won, in which the player picks a difficulty, climbs past rivals and is
 * paid by the final place. OnStatus keeps level and usual bet current until Choose fixes them and
 * adds the goals; from then on OnSpin and OnDeal pass wins to Count, which adds points, ranks them
 * and completes goals. OnPurchase counts late purchases, and OnRoundEnded settles goals, prize and
 * bonus in one offer. The state holds no rank: Board builds the leaderboard anew from the rules
 * and the stored bet whenever one is needed.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.TopWinner;

/// <summary>
/// GoalBonuses needs an entry for each list in Goals, since Choose checks the difficulty against
/// Goals and then uses it as an index into both.
/// </summary>
public sealed class TopWinnerRules : EventRules
{
    public int Rivals = 199;

    /// <summary>What the best rival wins in a round, in usual bets; and the final pool, in hourly bonuses.</summary>
    public double Best = 6000, Pool = 1000;

    /// <summary>The levels from which the second room and the later ones are the player's.</summary>
    public List<int> RoomLevels = [];

    /// <summary>By difficulty: the places to reach.</summary>
    public List<List<long>> Goals = [];

    /// <summary>By difficulty: the coins of all its goals, in hourly bonuses.</summary>
    public List<double> GoalBonuses = [];

    /// <summary>Of the difficulty's coins, by goal.</summary>
    public List<double> Shares = [];

    /// <summary>The last days of a round, in which a purchase raises the prize.</summary>
    public int BonusDays = 2;
}

public sealed class TopWinnerState : EventState
{
    /// <summary>From 1; 0 until the player has chosen.</summary>
    public int Difficulty;

    /// <summary>The player's level and usual bet on joining, which is his choice of a difficulty.</summary>
    public int Level;

    /// <summary>
    /// Usual scales the best rival's score. Purchases counts only those of the last days, even if
    /// no difficulty is chosen yet.
    /// </summary>
    public long Usual, Purchases;
}

/// <summary>
/// A room ranked by coins won. Goals are reached by the server's own ranks, whatever the game reports.
/// </summary>
public sealed class TopWinnerEvent : LiveEvent<TopWinnerRules, TopWinnerState>
{
    private const string Quest = "TopWinnerQuest";

    private readonly TaskList goals = new(Quest);

    private TopWinnerEvent() : base("TopWinner") => goals.TellAsList();

    [ModuleInitializer]
    internal static void Register()
    {
        var top = new TopWinnerEvent();
        FeatureTable.Add(top);
        Tasks.Add(top.goals);
        TaskKinds.Add("Place");
        Claims.AddTask(top.Key, top.Choose);
        Records.Configs.Add("[TopWinnerType]", call =>
        {
            var state = top.Playing(call);
            top.OnStatus(call);
            (call.Reply["TopWinnerType"], call.Reply["difficulty_reward"])
                = (top.RoomType(call, state), top.GoalCoins(call, state.Level));
        });
        Routes.Add(top.Key, call => call.Reply["topWinnerUsers"] = Json.Write(top.Rows(call, top.Playing(call))));
        // Counts a win of 0, so that the rank is worked out anew and goals can be reached without
        // a spin. It pays nothing itself.
        Reasons.Set("trk", call =>
        {
            if (top.StateOf(call) is { } state) top.Count(call, state, 0);
            return Amount.Nothing;
        });
    }

    public override void OnStatus(Call call)
    {
        var state = StateOf(call);
        // Until the choice is made, each status takes level and bet afresh.
        if (state is { Difficulty: 0 }) Begin(call, state);
        // This also holds without a state, so a player who hasn't joined is told the coins of each
        // difficulty.
        if (RoundAt(call) != null && state is not { Difficulty: > 0 }) TellGoalCoins(call, state);
        if (state == null) return;
        call.Reply["topWinner"] = Room(call, state);
        goals.Send(call);
    }

    public override void OnListening(Call call)
    {
        if (Joined(call) is { } state) call.Push(new Dict { ["topWinner"] = Room(call, state) });
    }

    public override void OnDeal(Call call, string reason)
    {
        if (Spin.Apart(call, reason) is { } won && StateOf(call) is { } state) Count(call, state, won.Win);
    }

    /// <summary>
    /// Runs again from OnStatus and Choose, so it may only overwrite values, not add to them.
    /// </summary>
    protected override void Begin(Call call, TopWinnerState state) =>
        (state.Level, state.Usual) = (call.Player.Level, Bets.Usual(call));

    protected override Dict? News(Call call, TopWinnerState state) => null;

    protected override void OnSpin(Call call, TopWinnerState state, Spin spin)
    {
        if (spin.Win > 0) Count(call, state, spin.Win);
    }

    protected override void OnPurchase(Call call, TopWinnerState state, Product product)
    {
        // With BonusDays at 2, purchases in the last 48 hours of the round count; earlier ones
        // change nothing here.
        if (call.Now < RoundAt(call)!.Value.End - Rules(call).BonusDays * TimeMark.Day) return;
        state.Purchases++;
        // Before the choice just the number is kept; Choose then writes the record with it.
        if (state.Difficulty > 0) Record(call, state);
    }

    /// <summary>Goals that were reached and never collected are paid with the prize.</summary>
    protected override void OnRoundEnded(Call call, TopWinnerState state, Round round)
    {
        var reward = goals.Close(call);
        // Rank and Coins get the round that has ended, where the other methods pass RoundAt.
        var rank = Board(call, state).Rank(call, Key, round, state.Points);
        // Without a late purchase there is no bonus. Otherwise the rate comes from the row whose
        // Region, such as "1,10", holds the rank.
        var bonus = state.Purchases == 0 ? 0 : DictionaryUtil.GetDoubleByKey(
            DictionaryUtil.GetListValue(Config(call), "TopWinnerData", "Bonus")?.OfType<Dict>()
                .FirstOrDefault(row => Holds(DictionaryUtil.GetDictStringByKey(row, "Region"), ',', rank)), "Rate");
        // If no range holds the rank, the default pair has a null Value, so the block is skipped
        // and only goal rewards can remain.
        if (Table(call, state, "prices").FirstOrDefault(price => Holds(price.Key, '-', rank)).Value is Dict prize)
        {
            // The bonus raises the coins of the place alone: a pool of 1,000,000 at a rate of 0.1
            // with a bonus of 0.2 pays 120,000. Goal rewards and the prize's other rewards stay as
            // they are.
            var share = Board(call, state).Coins(call, round, state.Level)
                .Times(DictionaryUtil.GetFloatByKey(prize, "rate"));
            reward.Add(Awards.Of("Coins", share * (1 + bonus)));
            reward.AddRange(DictionaryUtil.GetListValue(prize, "reward") ?? []);
        }
        if (reward.Count == 0)
        {
            // Who hasn't climbed has no place.
            if (state.Points == 0) return;
            // The highest upper end is the last place with a prize: "1-1", "2-10" and "11-50" give
            // 50.
            var last = Table(call, state, "prices").Keys.Max(static places => Utilities.StringToListInt(places, '-')[^1]);
            Rewards.TellEnd(call, Key, round.Start, "TopWinnerEndDialog",
                $"The last climb is over. You finished in place {rank}; prizes went to the first {last}.");
            return;
        }
        var bonusText = bonus > 0 ? $", with a bonus of +{bonus * 100:0}%!" : "!";
        Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenTopWinnerRewardDialog", "EnterApp,BackLobby", reward,
            new() { ["Rank"] = (long)rank, ["ContentText"] = $"You finished in place {rank}{bonusText}" });
    }

    /// <summary>Automatic spins reach goals that nobody taps.</summary>
    public override List<object?> TakeLeft(Call call) => Joined(call) == null ? [] : goals.TakeReached(call);

    /// <summary>
    /// Both ends belong to the range. It must hold exactly two numbers, so a single place is
    /// matched as "3-3", not as "3".
    /// </summary>
    private static bool Holds(string range, char between, int rank) =>
        Utilities.StringToListInt(range, between) is [var first, var last] && first <= rank && rank <= last;

    /// <summary>
    /// Rooms count from 1: with RoomLevels of 50 and 200, level 120 has reached one of them and
    /// gets room 2.
    /// </summary>
    private long RoomType(Call call, TopWinnerState state) =>
        1 + Rules(call).RoomLevels.Count(level => state.Level >= level);

    /// <summary>
    /// The difficulty counts from 1, hence the lower index; 0 would throw.
    /// </summary>
    private long GoalCoins(Call call, int level, int difficulty) =>
        (long)(Rules(call).GoalBonuses[difficulty - 1] * call.World.Levels.Amount(level, "hcoin"));

    /// <summary>The choice reads them in the configuration. A beginner will join at the event's level.</summary>
    private void TellGoalCoins(Call call, TopWinnerState? state)
    {
        state ??= new() { Level = call.World.Content.Events[Key].Calendar.Level };
        // Only the room of this level is sent, with its number as the key.
        var rooms = new Dict { [$"{RoomType(call, state)}"] = new Dict
            { ["difficulty_reward"] = GoalCoins(call, state.Level) } };
        call.Config[Key] = new Dict { ["TopWinnerRoom"] = rooms };
    }

    private Dict GoalCoins(Call call, int level) => new(Enumerable.Range(1, Rules(call).GoalBonuses.Count)
        .Select(difficulty => KeyValuePair.Create($"{difficulty}", (object?)GoalCoins(call, level, difficulty))));

    /// <summary>
    /// A missing room or table becomes an empty one, so callers can search it without a null check.
    /// </summary>
    private Dict Table(Call call, TopWinnerState state, string name) =>
        DictionaryUtil.GetDictionaryValue(Config(call), "TopWinnerRoom", $"{RoomType(call, state)}", name) ?? [];

    /// <summary>
    /// The bet from joining sets the scale: with Best at 6000 and a usual bet of 1,000, the best
    /// rival's figure is 6,000,000. A raised bet during the round therefore doesn't make the rivals
    /// stronger.
    /// </summary>
    private Leaderboard Board(Call call, TopWinnerState state) =>
        new() { Rivals = Rules(call).Rivals, Best = Rules(call).Best * state.Usual, Pool = Rules(call).Pool };

    private List<object?> Rows(Call call, TopWinnerState state) => Board(call, state)
        .Standings(call, Key, RoundAt(call)!.Value, state.Points)
        .ConvertAll(static row => (object?)row.Row("winCoins"));

    /// <summary>
    /// Holds at most the player's own row, and none before the first points; the full standings
    /// come from Rows.
    /// </summary>
    private string Room(Call call, TopWinnerState state)
    {
        var (board, round) = (Board(call, state), RoundAt(call)!.Value);
        var own = new Standing(Person.Of(call.Player), state.Points, board.Rank(call, Key, round, state.Points));
        return Json.Write(new Dict
        {
            ["roomScoreName"] = $"{Key}{round.Start}", ["roomType"] = RoomType(call, state),
            ["totalCoins"] = board.Coins(call, round, state.Level),
            ["topWinnerUsers"] = state.Points > 0 ? new List<object?> { own.Row("winCoins") } : [],
        });
    }

    /// <summary>
    /// A second claim changes neither difficulty nor goals: it only writes the record and sends the
    /// status again.
    /// </summary>
    private void Choose(Call call)
    {
        var (state, rules, difficulty) = (Playing(call), Rules(call), call.Number("type"));
        if (difficulty < 1 || difficulty > rules.Goals.Count) throw new Refusal("No such difficulty");
        if (state.Difficulty == 0)
        {
            Begin(call, state);
            state.Difficulty = (int)difficulty;
            var coins = GoalCoins(call, state.Level, state.Difficulty);
            // Zip pairs each place with its share and stops at the end of the shorter list. A
            // share of 0.25 of 1,000,000 coins makes a goal worth 250,000.
            foreach (var (place, share) in rules.Goals[state.Difficulty - 1].Zip(rules.Shares))
                goals.Add(call, new() { Type = "Place", Count = place,
                    Reward = [Awards.Of("Coins", Math.Round(coins * share))] },
                    RoundAt(call)!.Value.End);
        }
        Record(call, state);
        OnStatus(call);
    }

    private void Record(Call call, TopWinnerState state) =>
        ActivityRecords.Set(call, Quest, 1, RoundAt(call)!.Value.End, new Dict { ["Count"] = state.Purchases });

    private void Count(Call call, TopWinnerState state, long win)
    {
        // The order matters: before the choice the first test ends the method, and the win isn't
        // added. Points that are still 0 give no place, so nothing is ranked.
        if (state.Difficulty == 0 || (state.Points += win) == 0) return;
        var rank = Board(call, state).Rank(call, Key, RoundAt(call)!.Value, state.Points);
        // A lower rank is better: rank 40 reaches the goals for places 100 and 50, but not 20.
        // There is no partial progress, so a goal is advanced by the largest number at once.
        foreach (var goal in goals.All(call).Where(goal => rank <= goal["targetx"]))
            goals.Advance(call, goal, long.MaxValue);
        call.Reply["topWinner"] = Room(call, state);
    }
}
