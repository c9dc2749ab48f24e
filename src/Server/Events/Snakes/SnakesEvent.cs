/*
 * Runs a board game whose piece, board and level live in the player's SnakesState. Requests enter
 * through Receive: Roll moves the piece and records each movement as a stage for the client, and
 * the award cases pay a finished level and call Enter, which deals the next board. Site 0 is
 * before the board, and a piece on the last site waits there until its prize is collected. Beside
 * the board runs a dash of tasks that count steps; claiming one hands out the next. OnRoundEnded
 * offers prizes that were reached but not collected.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.Snakes;

/// <summary>Rolls the die, follows snakes, ladders and balloons, and pays steps, boxes and levels.</summary>
public sealed class SnakesEvent : LiveEvent<SnakesRules, SnakesState>
{
    private const string Charm = "SnakeLadderGameSnakeRemoveBooster", Step = "SnakeLadderStep";
    private const string Balloon = "SnakeLadderGameUp", Addition = "SnakeLadderGameAddition", Shares = "RewardAddition";

    private SnakesEvent() : base("SnakeLadderGame")
    {
        Card("SnakeLadderGameDice");
        Booster("SnakeLadderGameSpinDiceBooster");
        Booster(Charm);
        foreach (var die in new[] { "SnakeLadderDice", "SnakeLadderDice1" })
            Award(die, static (_, state, count) => state.Score += count);
        Award("SnakeLadderGameSuperDice", static (_, state, count) => state.SuperDice += (int)count,
            static state => state.SuperDice);
        Award("SnakeLadderGameShield", static (_, state, count) => state.Shields += (int)count,
            static state => state.Shields);
        // The cap of 1 means that the addition can at most double a level's prize. Rounding to
        // four places keeps binary fractions from piling up over many small shares.
        Award(Addition,
            static (_, state, share) => state.Addition = Math.Min(1, Math.Round(state.Addition + share, 4)),
            static state => state.Addition);
        // The first entry of the shares decides the raise, and HandOutTask has shuffled them, so
        // the draw is made when the task is handed out. A first share of 0.5 multiplies the reward
        // by 1.5.
        Dash.Prize = static (call, task) => Rewards.Raised(call, task.Reward,
            1 + Utilities.CastValueDouble(DictionaryUtil.GetListValue(task.Reward[0] as Dict, Shares)?[0]));
        // The claimed task also leaves the reply that is being built, and the raised TasksDone
        // picks the next one from the rules.
        Dash.Claimed = (call, task) =>
        {
            Dash.Remove(call, task);
            DictionaryUtil.GetDictionaryValue(call.Reply, "task", Dash.Name)?.Remove(task.Id);
            if (StateOf(call) is { } state) HandOutTask(call, ++state.TasksDone);
        };
    }

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new SnakesEvent());
        Awards.Add("DoubleSnakeDiceSpeed", static (call, minutes, _) =>
            Awards.Give(call, [Awards.Of("SnakeLadderGameSpinDiceBooster", minutes)]));
        TaskKinds.Add(Step);
    }

    protected override void Check(SnakesRules rules, Dict section)
    {
        // LevelPrize looks up the award by level, so a shorter list would fail when a player
        // finishes a later board.
        if (rules.Levels.Count == 0 || rules.Levels.Count != DictionaryUtil.GetListValue(section, "LevelAward")?.Count)
            throw new InvalidDataException("each level needs its board and its award.");
        if (rules.Levels.Exists(static level => level.Sites is < 20 or > 180 || level.Sites % 10 != 0))
            throw new InvalidDataException("a board has 2 to 18 whole rows.");
        // HandOutTask takes its number modulo this count, which must not be zero.
        if (rules.Tasks.Count == 0) throw new InvalidDataException("the dash needs a task.");
        rules.Tasks.ForEach(static row => row.Check());
    }

    protected override void Begin(Call call, SnakesState state)
    {
        state.Shields = Rules(call).FirstShields;
        Enter(call, state, 1);
        HandOutTask(call, 0);
    }

    protected override Dict Section(Call call, SnakesState state) => new(News(call, state))
    {
        ["nowLevel"] = state.Level, ["nowSite"] = state.Site, ["levelSiteCount"] = Sites(call, state),
        ["levelMap"] = state.Map.ConvertAll(static spot => (object?)spot.Describe()),
        ["coinsAddition"] = state.Addition,
        ["showLevelAward"] = LevelWaits(call, state), ["showFinalAward"] = state.FinalWaits,
        ["LimitBoxEndTime"] = state.LimitBoxEnd, ["ShieldCount"] = state.Shields,
    };

    protected override Dict News(Call call, SnakesState state) =>
        new() { ["score"] = state.Score, ["SuperDiceCount"] = state.SuperDice };

    protected override Dict? Receive(Call call, SnakesState state)
    {
        switch (call.Text("subType"))
        {
            case "Roll":
                return Roll(call, state);
            case "SnakeLadderGameShield":
                Repair(call, state);
                break;
            // The time can be started once per level, since only Enter sets the end back to 0.
            case "LimitBox":
                // By the server's clock, whatever end the request names.
                if (state.LimitBoxEnd == 0)
                    state.LimitBoxEnd = call.Now
                        + 60_000 * DictionaryUtil.GetLongByKey(Config(call), "LimitBoxMinutes");
                break;
            // The level must match the one in play, so a repeated request is refused once Enter
            // has moved on.
            case "LevelAward" when LevelWaits(call, state) && call.Number("nowlevel") == state.Level:
                // Paid before Enter, which clears the addition that raises this prize.
                Awards.Give(call, LevelPrize(call, state));
                if (state.Level < Rules(call).Levels.Count) Enter(call, state, state.Level + 1);
                else state.FinalWaits = true;
                break;
            case "FinalAward" when state.FinalWaits:
                Awards.Give(call, FinalPrize(call));
                Enter(call, state, 1);
                break;
            default:
                throw new Refusal("Nothing to receive");
        }
        return null;
    }

    /// <summary>A client that has the piece elsewhere gets the true board, no stages, and keeps its die.</summary>
    private Dict Roll(Call call, SnakesState state)
    {
        var (start, last) = (state.Site, Sites(call, state));
        var outcome = new Dict { ["startSite"] = start };
        // Returns before anything is spent. A piece on the last site cannot roll until its award
        // is collected.
        if ((call.Number("nowSite"), call.Number("nowLevel")) != (start, state.Level) || start == last) return outcome;

        state.Spend();
        // A super die always gives six and is used up by this roll; the Max below keeps the count
        // at 0 when there was none.
        var pips = state.SuperDice > 0 ? 6 : call.World.Random.Next(1, 7);
        state.SuperDice = Math.Max(0, state.SuperDice - 1);
        List<object?> stages = [];
        // The move stops at the last site: from 95 of 100, a six walks and pays only 5 steps.
        var stage = Go("step", Math.Min(start + pips, last));
        // Paid before any snake or ladder moves the piece, so only walked steps earn coins and
        // count for tasks.
        PaySteps(call, state.Site - start);

        if (state.Map.Find(spot => spot.Pos == state.Site && spot.End > 0) is { } path)
        {
            // A running charm prevents the bite without using a shield. Otherwise a shield takes
            // the bite and the piece stays; the client is told to show the repair when that was
            // the last one.
            var bites = path.End < path.Pos && !Buffs.Runs(call, Charm);
            if (bites && state.Shields > 0) outcome["ShowRepairShield"] = --state.Shields == 0;
            else if (bites || path.End > path.Pos) stage = Go("jump", path.End);
        }
        // The stage is the one that brought the piece here, so the reward is attached to the right
        // movement.
        var found = OpenBox(call, state, stage, mayFly: true);
        // The piece flies first and then opens what lies at its new site, where another balloon is
        // ruled out. The second find replaces the balloon in "rollReward", and may be null.
        if (Kind(found) == Balloon)
            found = OpenBox(call, state, Go("up", BalloonSite(call, state, found!)), mayFly: false);
        if (Kind(found) == SnakesBoard.Plane) Go("end", last);
        if (found != null) outcome["rollReward"] = new List<object?> { found };
        return new(outcome) { ["rollNum"] = pips, ["targetSiteDataList"] = stages };

        // Moves the piece and records the move in one step. The returned stage is the one in the
        // list, so a reward added later reaches the client.
        Dict Go(string type, int site)
        {
            stages.Add(new Dict { ["type"] = type, ["targetSite"] = state.Site = site });
            return (Dict)stages[^1]!;
        }
    }

    /// <summary>Each step is cut to whole coins, as the client shows it.</summary>
    private void PaySteps(Call call, int steps)
    {
        var each = Awards.Coins(call, [Awards.Of("HCoins", 1)])
            .Times(DictionaryUtil.GetFloatByKey(Config(call), "PlayMoveToCoins"));
        call.Player.Coins += steps * each;
        Tasks.Count(call, Step, steps);
    }

    private Dict? OpenBox(Call call, SnakesState state, Dict stage, bool mayFly)
    {
        // A limited box outside its time gives no table and so counts as an empty site.
        var table = state.Map.Find(spot => spot.Pos == state.Site)?.Box switch
        {
            SnakesBoard.NormalBox => Rules(call).NormalBox,
            SnakesBoard.HighBox => Rules(call).HighBox,
            SnakesBoard.LimitBox when call.Now < state.LimitBoxEnd => Rules(call).LimitBox,
            SnakesBoard.Plane => [Awards.Of(SnakesBoard.Plane, 1)],
            _ => null,
        };
        if (table == null) return null;
        // A full addition leaves the draw, as it could not grow further.
        var found = Rewards.Draw(call, table.FindAll(entry => Kind(entry) switch
        {
            Balloon => mayFly,
            Addition => state.Addition < 1,
            _ => true,
        }));
        stage["reward"] = new List<object?> { found };
        // Balloons and planes are movements, which Roll carries out; they are shown in the stage
        // but not given as awards.
        if (Kind(found) is not (Balloon or SnakesBoard.Plane)) Awards.Give(call, [found]);
        return found;
    }

    /// <summary>A balloon carries the piece "Count" sites on, and further where a snake or ladder starts.</summary>
    private int BalloonSite(Call call, SnakesState state, Dict balloon)
    {
        // With "Count" 5 from site 40 and a ladder at 45, the piece lands on 46. The loop ends at
        // the last site at the latest, because no path starts there.
        var site = Math.Min(state.Site + DictionaryUtil.GetIntByKey(balloon, "Count"), Sites(call, state));
        while (state.Map.Exists(spot => spot.Pos == site && spot.End > 0)) site++;
        return site;
    }

    private void Repair(Call call, SnakesState state)
    {
        var price = DictionaryUtil.GetLongByKey(Config(call), "RepairShieldGems");
        // Both refusals come before the gems are taken, so a refused repair costs nothing.
        if (state.Shields > 0) throw new Refusal("The helmet is whole");
        if (call.Player.Gems < price) throw new Refusal("Not enough gems");
        call.Player.Gems -= price;
        state.Shields = Rules(call).RepairedShields;
        NoteBought(call, "SnakeLadderGameShield", state.Shields);
    }

    /// <summary>
    /// Levels count from 1 and the rules' list from 0. Everything tied to a board is reset here,
    /// while dice, super dice and shields carry over.
    /// </summary>
    private void Enter(Call call, SnakesState state, int level)
    {
        (state.Level, state.Site, state.Addition, state.LimitBoxEnd, state.FinalWaits) = (level, 0, 0, 0, false);
        state.Map = SnakesBoard.Deal(call.World.Random, Rules(call).Levels[level - 1]);
    }

    private void HandOutTask(Call call, int number)
    {
        // Tasks repeat in turn: with 3 in the rules, number 4 takes the second one again.
        var task = Dash.Add(call, Rules(call).Tasks[number % Rules(call).Tasks.Count], RoundAt(call)!.Value.End);
        var prize = ((Dict)task.Reward[0]!).Copy();
        // A prize without shares gets a single 0.0, which raises nothing.
        var shares = DictionaryUtil.GetListValue(prize, Shares)?.ToArray() ?? [0.0];
        call.World.Random.Shuffle(shares);
        prize[Shares] = shares.ToList();
        task.Data["reward"] = task.Reward.Skip(1).Prepend(prize).ToList();
    }

    /// <summary>A prize that was reached and not collected waits for the player.</summary>
    protected override void OnRoundEnded(Call call, SnakesState state, Round round)
    {
        if (state.Site < Sites(call, state)) return;
        // When the final award waits, the last level's prize has been paid and only the final one
        // is left. On the last level with neither collected, both are offered together.
        var left = (state.FinalWaits ? [] : LevelPrize(call, state))
            .Concat(state.Level == Rules(call).Levels.Count ? FinalPrize(call) : []);
        Rewards.Offer(call, $"{Key}-{call.NextNumber()}", "OpenSnakeLadderGameLeftAward", "EnterApp,BackLobby",
            Rewards.Summed(left));
    }

    private List<object?> LevelPrize(Call call, SnakesState state) => Rewards.Raised(call,
        (List<object?>)DictionaryUtil.GetListValue(Shipped(call), "LevelAward")![state.Level - 1]!, 1 + state.Addition);

    private List<object?> FinalPrize(Call call) => DictionaryUtil.GetListValue(Shipped(call), "FinalAward") ?? [];

    private int Sites(Call call, SnakesState state) => Rules(call).Levels[state.Level - 1].Sites;
    /// <summary>
    /// After the last level's award the piece stays on the last site, so FinalWaits is what stops
    /// that award from being paid again.
    /// </summary>
    private bool LevelWaits(Call call, SnakesState state) => state.Site == Sites(call, state) && !state.FinalWaits;
    private static string Kind(object? award) => DictionaryUtil.GetDictStringByKey(award as Dict, "Type");
}
