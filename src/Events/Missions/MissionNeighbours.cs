namespace Events.Missions;

/// <summary>Where other events take part in the missions. Each is as if it weren't there until one sets it.</summary>
public static class MissionNeighbours
{
    /// <summary>The reply to the claim of a daily mission.</summary>
    public static readonly HookTable<Dict> Claimed = new("mission claimed");

    /// <summary>
    /// After a mission's reward has been shown, who has something new may add a step, which calls back when it is done:
    /// 1 the clan's chest, 2 the hat carnival's score.
    /// </summary>
    public static readonly HookTable<List<Action<Action>>> AfterClaim = new("after a mission");

    /// <summary>Shows all that is new now, one after another, and goes on.</summary>
    public static void ShowNews(Action then)
    {
        var steps = News();
        InTurn(0);

        void InTurn(int step)
        {
            if (step == steps.Count) then();
            else steps[step](() => InTurn(step + 1));
        }
    }

    /// <summary>The steps of <see cref="AfterClaim"/>, as things are now.</summary>
    public static List<Action<Action>> News()
    {
        List<Action<Action>> steps = [];
        AfterClaim.Run(steps);
        return steps;
    }

    /// <summary>The growth path has announced the feature of this key.</summary>
    public static readonly HookTable<string> Announced = new("feature announced");

    /// <summary>Whether a mission of the chain holds a gold key.</summary>
    public static Func<bool> VaultRuns { get; set; } = static () => false;
}
