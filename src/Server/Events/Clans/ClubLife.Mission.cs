using Server.Events.Missions;

namespace Server.Events.Clans;

// The club's mission: two in a season, each in an event that is open. Only members who have helped are rewarded.
public sealed partial class ClubLife
{
    /// <summary>The share of a member's limit that a mate adds, on average.</summary>
    private const double Zeal = 0.45;

    private void EndMission(Club club)
    {
        if (club.Mission is not { } running) return;
        AddMates(club, running);
        if (call.Now < running.End) return;
        if (FeatureTable.Get<DailyMissions>().Unclaimed(call) is { } mission) ContributeLeft(mission);
        var worth = Math.Round(2.0 * running.Own / rules.Missions[running.Row].Limit, 2);
        if (running is { Paid: 0, Own: > 0 })
            Keep("OpenBrixaClanMissionUnfinishedDialog", [Awards.Of("HCoins", Math.Max(0.1, worth))], []);
        club.Mission = null;
    }

    private void RunMission(Club club)
    {
        EndMission(club);
        if (club.Mission != null) return;
        var length = (season.End - season.Start) / 2;
        var half = (call.Now - season.Start) / length;
        var end = season.Start + (half + 1) * length;
        // An event without a pause goes on in its next round.
        var open = Enumerable.Range(0, rules.Missions.Count).Where(row =>
            FeatureTable.Find(rules.Missions[row].Event) is LiveEvent host && host.IsOpen(call)
            && (!call.World.Content.Events[host.Key].Calendar.Passes || host.RoundAt(call)!.Value.End >= end)).ToList();
        // Seasons before the calendar's first have negative numbers, and a computer whose battery is empty is in one.
        club.Mission = open.Count == 0 ? null : new Mission
        {
            Row = open[(int)(Math.Abs(season.Number * 2 + half) % open.Count)], Start = end - length, End = end,
            Paid = state.LeftMission is { } left && left.End == end ? left.Paid : 0,
        };
        if (club.Mission != null) AddMates(club, club.Mission);
    }

    private void AddMates(Club club, Mission mission)
    {
        var (span, crowd) = (new Round(0, mission.Start, mission.End), Crowd(club));
        var shares = club.Mates.Sum(mate => 2 * Zeal * crowd.Chance(mate.Rival, (int)(mission.Start / Hour))
            * Math.Max(0, span.Passed(call.Now) - span.Passed(mate.Joined)));
        var others = (long)(shares * rules.Missions[mission.Row].Limit);
        if (others <= mission.Others) return;
        mission.Others = others;
        Moved(mission);
    }

    /// <summary>The player has done something that a mission may count.</summary>
    public void Contribute(string kind, long amount)
    {
        if (state.Club?.Mission is not { } mission || rules.Missions[mission.Row] is var row && row.Counts != kind)
            return;
        if (mission.Own >= row.Limit) return;
        mission.Own = Math.Min(row.Limit, mission.Own + amount);
        Moved(mission);
    }

    /// <summary>A daily mission that was never claimed counts for the club's mission that ran on its day.</summary>
    internal void ContributeLeft(TaskRecord mission)
    {
        if (state.Club?.Mission is { } running && new Round(0, running.Start, running.End).Holds(mission.End - 1))
            Contribute("DailyMission", 1);
    }

    private void Moved(Mission mission)
    {
        for (; mission.Own > 0 && mission.Paid < StageOf(mission); mission.Paid++)
        {
            Keep(StageDone, rules.Missions[mission.Row].Rewards[mission.Paid],
                new() { ["index"] = (long)mission.Paid });
        }
        if (call.Now < mission.End) call.Push(new Dict { ["brixaClanMission"] = Json.Write(Describe(mission)) });
    }

    /// <summary>Rewards of one kind add up, so that they need one dialog.</summary>
    private void Keep(string action, List<object?> reward, Dict para)
    {
        if (state.Kept.Find(kept => kept.Action == action) is not { } sum)
            state.Kept.Add(sum = new() { Action = action });
        (sum.Reward, sum.Para) = (Rewards.Summed([.. sum.Reward, .. reward]), para);
    }

    private void Release()
    {
        state.Owed.AddRange(state.Kept);
        state.Kept.Clear();
    }

    private int StageOf(Mission mission) =>
        rules.Missions[mission.Row].Targets.Count(target => mission.Own + mission.Others >= target);

    private Dict Describe(Mission mission)
    {
        var row = rules.Missions[mission.Row];
        return (Dict)Shape.Write(new Dict
        {
            // Who hasn't helped yet can still win both rewards: for him it isn't complete.
            ["index"] = Math.Min(StageOf(mission), Math.Max(1, mission.Paid)),
            ["status"] = mission.Own >= row.Limit && StageOf(mission) < 2 ? 1 : 0,
            ["taskName"] = row.Event, ["taskType"] = row.Counts, ["targetList"] = row.Targets,
            ["current"] = Math.Min(row.Targets[^1], mission.Own + mission.Others), ["rewardList"] = row.Rewards,
            ["endTime"] = mission.End, ["completeLimit"] = row.Limit,
        })!;
    }
}
