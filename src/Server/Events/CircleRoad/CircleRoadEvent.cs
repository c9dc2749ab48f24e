/*
 * Runs a dice game on a circular road beside a track of buildings. Receive pays a waiting level or
 * final award, or passes a throw to Roll, which walks the token site by site, deals a new circle
 * where the road ends and pays the site where it stops. Hammers come in as awards and reach Build,
 * and a level is done once Building exceeds its count. StartLevel then resets the position and
 * deals again, while OnRoundEnded offers what was left unclaimed. They share one CircleRoadState,
 * whose Sites hold indexes into the rules' rewards.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.CircleRoad;

/// <summary>
/// Throws two dice, deals each circle's sites, and pays sites and buildings with the roll; levels are claimed.
/// </summary>
public sealed class CircleRoadEvent : LiveEvent<CircleRoadRules, CircleRoadState>
{
    private const string CoinBooster = "CircleRoadGameCoinBooster", LuckyBooster = "CircleRoadGameLuckyBooster";
    private const string Addition = "CircleRoadGameCoinsAddition", Circle = "CircleRoadCircle";

    private CircleRoadEvent() : base("CircleRoadGame")
    {
        Card("CircleRoadGameDice");
        foreach (var booster in new[] { CoinBooster, LuckyBooster, "CircleRoadGameDiceBooster" }) Booster(booster);
        Award("CircleRoadGameHammer", Build);
        // The shares add up to 1 at the most, so a level's award is raised by a factor between 1
        // and 2. Rounding to four places keeps repeated sums from drifting.
        Award(Addition, static (_, state, share) =>
            state.Addition = Math.Min(1, Math.Round(state.Addition + share, 4)));
    }

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new CircleRoadEvent());
        TaskKinds.Add(Circle);
    }

    protected override void Check(CircleRoadRules rules, Dict section)
    {
        if (rules.Levels.Count == 0 || rules.Levels.Count != DictionaryUtil.GetListValue(section, "LevelAward")?.Count)
            throw new InvalidDataException("each level needs its buildings and its award.");
        // Deck has one entry for each unit of weight and must be smaller than Sites, because the
        // last site is kept free. Two dice give 12 at most, so on 12 sites or more a roll passes
        // the road's end only once.
        if (rules.Levels.Any(level =>
            level.Sites < 12 || level.Sites <= Deck(rules).Count() || level.Buildings < 1 || level.Work < 1))
            throw new InvalidDataException(
                "a level needs work to do, and a road that holds all rewards and the longest roll.");
    }

    protected override void Begin(Call call, CircleRoadState state) => Deal(call, state);

    protected override Dict News(Call call, CircleRoadState state) => new() { ["score"] = state.Score };

    /// <summary>
    /// The map keeps what lies behind the token: a client that walks into a new circle shows all of it first.
    /// </summary>
    protected override Dict Section(Call call, CircleRoadState state) => new()
    {
        ["score"] = state.Score, ["nowLevel"] = state.Level, ["nowCircle"] = state.Circle, ["nowSite"] = state.Site,
        ["nowNode"] = state.Building, ["nowProgress"] = (double)state.Work / Level(call, state).Work,
        ["nowLevelNodeCount"] = Level(call, state).Buildings, ["nodeAwardList"] = Level(call, state).Reward,
        ["coinsAddition"] = state.Addition, ["showLevelAward"] = IsBuilt(call, state) && !IsOver(call, state),
        ["showFinalAward"] = IsOver(call, state),
        ["MapNodeRewardDict"] = new Dict(state.Sites.Index().Where(static site => site.Item >= 0).Select(site =>
            KeyValuePair.Create($"{site.Index + 1}", (object?)Prize(call, site.Item)))),
    };

    protected override Dict Receive(Call call, CircleRoadState state)
    {
        switch (call.Text("collectAward"))
        {
            // After the last level IsBuilt stays true, since Level() is held to the last level and
            // Building isn't reset. Without the IsOver test the index below would run past the
            // list.
            case "LevelAward" when IsBuilt(call, state) && !IsOver(call, state):
                var prize = (List<object?>)LevelAwards(call)[state.Level - 1]!;
                // Must come before StartLevel, which sets Addition back to 0.
                Awards.Give(call, Rewards.Raised(call, prize, 1 + state.Addition));
                StartLevel(call, state, state.Level + 1);
                return [];
            case "FinalAward" when IsOver(call, state):
                Awards.Give(call, FinalAward(call));
                StartLevel(call, state, 1);
                return [];
            case "":
                // A client that is out of step is told so, and keeps its die.
                return call.Number("nowSite") != state.Site || IsBuilt(call, state)
                    ? new() { ["startSite"] = -1 } : Roll(call, state);
            default:
                throw new Refusal("No such award is waiting");
        }
    }

    /// <summary>Rewards that are passed over break into a few coins; the one where the token stops is paid.</summary>
    private Dict Roll(Call call, CircleRoadState state)
    {
        state.Spend();
        var (start, factor) = (state.Site, Buffs.Runs(call, LuckyBooster) ? 2 : 1);
        List<int> dice = [call.World.Random.Next(1, 7), call.World.Random.Next(1, 7)];
        var crumbs =
            Awards.Of("HCoins", factor * DictionaryUtil.GetDoubleByKey(Config(call), "AwardToHCoinsRate", 0.001));
        // Steps are taken singly so that the end of a circle is noticed on the way. On 24 sites a
        // roll of 5 from site 22 goes 23, 24, 1, 2, 3, and the new circle is dealt before its site
        // 1 is read.
        for (var left = dice.Sum(); left > 0; left--)
        {
            if (++state.Site > state.Sites.Count)
            {
                (state.Site, state.Circle) = (1, state.Circle + 1);
                Deal(call, state);
                Tasks.Count(call, Circle);
            }
            // The last step is left out, as its site is paid in full below. While the coin booster
            // runs, empty sites can hold its award, and then they give crumbs too.
            if (left > 1 && Here(call, state).Count > 0) Awards.Give(call, [crumbs]);
        }
        // Only HCoins and Gems are multiplied, and in a copy: the awards are the rules' own
        // objects and would otherwise stay doubled for later throws.
        List<object?> reward = [.. Here(call, state).OfType<Dict>().Select(award => award["Type"] is "HCoins" or "Gems"
            ? new Dict(award) { ["Count"] = factor * DictionaryUtil.GetDoubleByKey(award, "Count") } : award)];
        Awards.Give(call, reward);
        return new() { ["startSite"] = start, ["rollList"] = dice, ["rollReward"] = reward };
    }

    /// <summary>
    /// Site must be at least 1, as it is after any step; the 0 before the road has no entry.
    /// </summary>
    private List<object?> Here(Call call, CircleRoadState state) =>
        state.Sites[state.Site - 1] is >= 0 and var prize ? Prize(call, prize)
        : Buffs.Runs(call, CoinBooster)
            ? DictionaryUtil.GetListValue(Config(call), "CircleRoadGameCoinBoosterAward") ?? [] : [];

    /// <summary>
    /// An index beyond the list takes the last reward, so a circle that was dealt from a longer
    /// list can still be read.
    /// </summary>
    private List<object?> Prize(Call call, int index) =>
        [Rules(call).Sites[Math.Min(index, Rules(call).Sites.Count - 1)]];

    /// <summary>A hammer works on one building; what it has left over is lost.</summary>
    private void Build(Call call, CircleRoadState state, double work)
    {
        // IsBuilt is asked first, so a finished level takes no more work. The sum is stored within
        // the test and so is kept when it falls short: with 10 needed, 4 and then 5 leave Work at
        // 9.
        if (IsBuilt(call, state) || (state.Work += (int)work) < Level(call, state).Work) return;
        Awards.Give(call, Level(call, state).Reward);
        (state.Building, state.Work) = (state.Building + 1, 0);
    }

    /// <summary>Past the last level the town stays as it is, until the final award is claimed.</summary>
    private void StartLevel(Call call, CircleRoadState state, int level)
    {
        (state.Level, state.Addition) = (level, 0);
        // Level is now one past the last, which is what IsOver looks for. Building keeps its
        // value, so IsBuilt still holds and Receive refuses throws until the final award starts
        // level 1.
        if (IsOver(call, state)) return;
        (state.Building, state.Work, state.Site, state.Circle) = (1, 0, 0, 1);
        // Comes after Level is set, because Deal takes the number of sites from it.
        Deal(call, state);
    }

    /// <summary>Every circle has the same rewards in another order. The last site is the flag's.</summary>
    private void Deal(Call call, CircleRoadState state) => state.Sites =
    [
        .. Deck(Rules(call)).Concat(Enumerable.Repeat(-1, Level(call, state).Sites)).Take(Level(call, state).Sites - 1)
            .OrderBy(_ => call.World.Random.Next()),
        -1,
    ];

    /// <summary>
    /// A weight of 3 at index 0 and no weight at index 1 give 0, 0, 0, 1.
    /// </summary>
    private static IEnumerable<int> Deck(CircleRoadRules rules) =>
        rules.Sites.SelectMany(static (prize, index) =>
            Enumerable.Repeat(index, DictionaryUtil.GetIntByKey(prize as Dict, "Weight", 1)));

    /// <summary>Awards that were earned and not claimed wait for the player.</summary>
    protected override void OnRoundEnded(Call call, CircleRoadState state, Round round)
    {
        // This also holds past the last level, so an unclaimed final award is offered as well.
        if (!IsBuilt(call, state)) return;
        // Past the last level there is no entry and the list is empty: that level's award has been
        // claimed already, and only the final one is left.
        var level = LevelAwards(call).ElementAtOrDefault(state.Level - 1) as List<object?> ?? [];
        var reward = Rewards.Raised(call, level, 1 + state.Addition)
            .Concat(state.Level >= Rules(call).Levels.Count ? FinalAward(call) : []);
        Rewards.Offer(call, $"{Key}-{call.NextNumber()}", "OpenCircleRoadGameLeftAward", "EnterApp,BackLobby",
            Rewards.Summed(reward));
    }

    /// <summary>From the event's file, since the configuration has them only while a round runs.</summary>
    private List<object?> Listed(Call call, string key) => DictionaryUtil.GetListValue(Shipped(call), key) ?? [];

    private List<object?> LevelAwards(Call call) => Listed(call, "LevelAward");
    private List<object?> FinalAward(Call call) => Listed(call, "FinalAward");
    /// <summary>
    /// Held to the last level, so that there is still one to read when Level stands past the end.
    /// </summary>
    private CircleRoadLevel Level(Call call, CircleRoadState state) =>
        Rules(call).Levels[Math.Min(state.Level, Rules(call).Levels.Count) - 1];
    private bool IsBuilt(Call call, CircleRoadState state) => state.Building > Level(call, state).Buildings;
    private bool IsOver(Call call, CircleRoadState state) => state.Level > Rules(call).Levels.Count;
}
