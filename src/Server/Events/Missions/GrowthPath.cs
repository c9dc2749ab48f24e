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
        var milestones = call.Body.ContainsKey("LevelAwardList") ? Config(call)["LevelList"] as Dict : null;
        foreach (var (key, value) in milestones ?? [])
        {
            var level = int.Parse(key, CultureInfo.InvariantCulture);
            if (level > call.Player.Level || state.Collected.Contains(level) || value is not Dict entry) continue;
            state.Collected.Add(level);
            if (!entry.ContainsKey("Feature"))
                Awards.Give(call, DictionaryUtil.GetListValue(entry, "RewardList") ?? [entry]);
        }
        OnStatus(call);
        return Amount.Nothing;
    }
}
