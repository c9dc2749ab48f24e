using System.Runtime.CompilerServices;

namespace Server.Events.SkyRace;

public sealed class SkyRaceRules : EventRules
{
    /// <summary>The levels to gain, by the player's level: high ones take long.</summary>
    public List<SkyRaceGoal> Goals = [];

    /// <summary>About how long each rival needs for them.</summary>
    public List<double> Hours = [];
}

public sealed class SkyRaceGoal
{
    public int From, Levels;
}

public sealed class SkyRaceState : EventState
{
    /// <summary>When the race began, or 0 without one; and when the player finished it.</summary>
    public long Start, Finish;

    public int Gained;

    /// <summary>What the boxes' coins were multiplied by when the player won, or 0.</summary>
    public long Factor;

    /// <summary>The player has asked how the race ended.</summary>
    public bool IsTold;

    /// <summary>The levels to gain, as they were when the race began.</summary>
    public int Target = 5;

    /// <summary>By lane: the levels that the player saw last.</summary>
    public List<int> Seen = [];
}

/// <summary>
/// Races by levels gained, one after the other. A race that is over is told until the player starts the next; by its
/// "id" the game knows whether it has shown how it ended.
/// </summary>
public sealed class SkyRaceEvent : LiveEvent<SkyRaceRules, SkyRaceState>
{
    private sealed record Racer(Person Who, int Lane, int Levels, long Finish);

    private const int Places = 3;

    private SkyRaceEvent() : base("SkyRace") { }

    [ModuleInitializer]
    internal static void Register()
    {
        var race = new SkyRaceEvent();
        FeatureTable.Add(race);
        Routes.Add("skyrace", race.Show);
    }

    protected override void Check(SkyRaceRules rules, Dict section)
    {
        if (rules.Goals is not [{ From: <= 1 }, ..] || rules.Goals.Exists(static goal => goal.Levels < 1))
            throw new InvalidDataException("it needs a goal for every level.");
    }

    protected override Dict Section(Call call, SkyRaceState state)
    {
        var section = new Dict
        {
            ["over"] = true, ["targetLv"] = (long)(state.Start == 0 ? Goal(call) : state.Target),
            ["nextTargetLv"] = (long)Goal(call), ["addLv"] = (long)state.Gained,
            ["awardCoin"] = state.Factor > 0 ? state.Factor : Base(call),
        };
        if (state.Start == 0) return section;
        (section["rank"], section["over"]) = ((long)Rank(call, state), IsOver(call, state));
        if (section["over"] is true) (section["Fail"], section["id"]) = (state.Finish == 0, state.Start);
        return section;
    }

    protected override void OnRoundEnded(Call call, SkyRaceState state, Round round)
    {
        if (state is { Start: > 0, Finish: 0, IsTold: false })
            Rewards.TellEnd(call, Key, round.Start, "SkyRaceEndDialog", "Your last race ended with its event. You had "
                + $"gained {state.Gained} of {state.Target} levels.");
    }

    protected override void OnSpin(Call call, SkyRaceState state, Spin spin)
    {
        if (state.Start == 0)
        {
            // The invitation names the goal, which may have changed with the level.
            if (spin.LevelUps > 0) Send(call, state);
            return;
        }
        if (state.Finish == 0 && !Lost(call, state))
        {
            state.Gained = Math.Min(state.Target, state.Gained + spin.LevelUps);
            if (state.Gained == state.Target) Win(call, state);
        }
        Send(call, state);
    }

    private int Goal(Call call) => Rules(call).Goals.FindLast(goal => goal.From <= call.Player.Level)!.Levels;

    private static long Base(Call call) => call.World.Levels.Amount(call.Player.Level, "hcoin");

    private void Win(Call call, SkyRaceState state)
    {
        (state.Finish, state.Factor) = (call.Now, Base(call));
        var rank = Rank(call, state);
        var box = (List<object?>)DictionaryUtil.GetListValue(Config(call), "RewardList")![rank - 1]!;
        Rewards.Offer(call, $"{Key}{state.Start}", "OpenSkyRaceSettlementDialog", "OnSkyRaceSettlement,EnterApp",
            Rewards.Raised(call, box, state.Factor),
            new Dict { ["Rank"] = (long)rank, ["ContentText"] = $"You crossed the line in place {rank}!" });
    }

    /// <summary>The leader first. The player has the middle lane.</summary>
    private List<Racer> Field(Call call, SkyRaceState state)
    {
        var (rules, rivals, now) = (Rules(call), Rivals.Of(call, Key, state.Start), call.Now);
        var (middle, turn) = (rules.Hours.Count / 2, (int)(rivals.Chance(0, 11) * rules.Hours.Count));
        var field = rules.Hours.Select((hours, i) =>
        {
            var time = (long)(hours * (0.7 + 0.6 * rivals.Chance(i, 10)) * TimeMark.Day / 24);
            var levels = (int)Math.Min(state.Target, state.Target * (now - state.Start) / time);
            var lane = (i + turn) % rules.Hours.Count;
            return new Racer(rivals[i], lane < middle ? lane : lane + 1, levels,
                levels == state.Target ? state.Start + time : 0);
        });
        return [.. field.Prepend(new(Person.Of(call.Player), middle, state.Gained, state.Finish))
            .OrderByDescending(static racer => racer.Levels).ThenBy(static racer => racer.Finish)];
    }

    private int Rank(Call call, SkyRaceState state) =>
        1 + Field(call, state).FindIndex(racer => racer.Who.Uid == call.Player.Uid);

    private bool Lost(Call call, SkyRaceState state) =>
        state.Finish == 0 && Field(call, state).Count(static racer => racer.Finish != 0) >= Places;

    private bool IsOver(Call call, SkyRaceState state) => state.Finish != 0 || Lost(call, state);

    /// <summary>For another race.</summary>
    private bool HasTime(Call call) => call.Now <= RoundAt(call)!.Value.End
        - DictionaryUtil.GetLongByKey(Config(call), "LastStart") * TimeMark.Day / 24;

    protected internal override bool Invites(Call call) => HasTime(call);

    private void Show(Call call)
    {
        var state = Playing(call);
        var starts = call.Flag("start") && HasTime(call);
        if (state.Start == 0 && !starts)
        {
            Send(call, state);
            return;
        }
        if (state.Start == 0 || starts && IsOver(call, state))
            (state.Start, state.Finish, state.Gained, state.Factor, state.Target, state.Seen, state.IsTold)
                = (call.Now, 0, 0, 0, Goal(call), [], false);
        var (field, section) = (Field(call, state), Section(call, state));
        section["userList"] = Json.Write(field.Select(static (racer, i) => (object?)new Dict
        {
            ["uid"] = racer.Who.Uid, ["name"] = racer.Who.Name, ["url"] = racer.Who.Avatar,
            ["frameUrl"] = racer.Who.Frame,
            ["number"] = (long)racer.Lane, ["addLv"] = (long)racer.Levels, ["rank"] = i + 1L,
        }).ToList());
        section["lastLv"] = Json.Write(new Dict(field.Select(racer =>
            KeyValuePair.Create(racer.Who.Uid, (object?)(long)state.Seen.ElementAtOrDefault(racer.Lane)))));
        // The planes of a race that is over fly to their ends whenever it is told.
        if (section["over"] is false)
            state.Seen = [.. field.OrderBy(static racer => racer.Lane).Select(static racer => racer.Levels)];
        else state.IsTold = true;
        call.Reply[Key] = section;
    }
}
