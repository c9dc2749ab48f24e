using System.Globalization;
using System.Runtime.CompilerServices;

namespace Server.Events.Missions;

public sealed class GrowthState : EventState
{
    public List<int> Collected = [];

    /// <summary>The level at which the player last looked at the road.</summary>
    public int LastLevel;
}

/// <summary>A road of milestones at the player's levels, each paid once in a life.</summary>
public sealed class GrowthPath() : LiveEvent<EventRules, GrowthState>("GrowthTask")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new GrowthPath());

    public override void OnAdded()
    {
        base.OnAdded();
        Reasons.Set(Key, Visit);
    }

    public override void OnStatus(Call call)
    {
        if (StateOf(call) is not { } state) return;
        call.Reply[Key] = Json.Write(new Dict
        {
            ["LevelAwardList"] = Shape.Write(state.Collected), ["lastLv"] = (long)state.LastLevel,
        });
    }

    protected override Dict? News(Call call, GrowthState state) => null;

    /// <summary>
    /// Opening the road moves the car's next start; a request that lists milestones claims all reached ones.
    /// </summary>
    private Amount Visit(Call call)
    {
        var state = Playing(call);
        state.LastLevel = call.Player.Level;
        if (call.Body.ContainsKey("LevelAwardList")) Awards.Give(call, Take(state, Due(call, state)));
        OnStatus(call);
        return Amount.Nothing;
    }

    /// <summary>
    /// Automatic spins leave the road for a way home. What a level has opened is no prize, and waits for the road.
    /// </summary>
    public override List<object?> TakeLeft(Call call)
    {
        if (Joined(call) is not { } state) return [];
        var due = Due(call, state);
        return Take(state, due[..(due.FindLastIndex(static stone => !IsNews(stone.Entry)) + 1)]);
    }

    private static bool IsNews(Dict entry) => entry.ContainsKey("Feature");

    /// <summary>The milestones that are reached and not collected, in rising order.</summary>
    private List<(int Level, Dict Entry)> Due(Call call, GrowthState state) =>
        [.. from stone in Config(call)["LevelList"] as Dict ?? []
            let level = int.Parse(stone.Key, CultureInfo.InvariantCulture)
            where level <= call.Player.Level && !state.Collected.Contains(level) && stone.Value is Dict
            orderby level
            select (level, (Dict)stone.Value!)];

    private static List<object?> Take(GrowthState state, List<(int Level, Dict Entry)> stones)
    {
        state.Collected.AddRange(stones.Select(static stone => stone.Level));
        return [.. stones.Where(static stone => !IsNews(stone.Entry))
            .SelectMany(static stone => DictionaryUtil.GetListValue(stone.Entry, "RewardList") ?? [stone.Entry])];
    }
}
