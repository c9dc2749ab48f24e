namespace Server.Live;

/// <summary>
/// How far a spin brings each kind of task. Kinds that count something else are moved by <see cref="Tasks.Count"/>.
/// </summary>
public static class TaskKinds
{
    private static readonly Dictionary<string, Func<Call, Spin, TaskRecord, long>?> Table = new()
    {
        ["Bet"] = static (_, spin, _) => spin.Cost,
        ["BiggerBet"] = static (_, spin, task) => One(spin.Cost >= task["targetx"]),
        ["BiggerWin"] = static (_, spin, task) => One(spin.Win >= task["targetx"]),
        ["BigWin"] = static (_, spin, _) => One(spin.Tier >= 1),
        ["MegaWin"] = static (_, spin, _) => One(spin.Tier >= 2),
        ["CollectSymbol"] = static (call, _, _) => call.Number("collectSymbol"),
        ["LevelUp"] = static (_, spin, _) => spin.LevelUps,
        ["UpToLevel"] = static (call, _, task) => call.Player.Level - task["currentx"],
        ["PlayBonus"] = static (call, _, _) => One(call.Flag("triggerBonus")),
        ["PlayFreeSpin"] = static (call, _, _) => One(call.Flag("triggerFreeSpin")),
        ["PlayRespin"] = static (call, _, _) => One(call.Flag("triggerReSpin")),
        ["PlayFeature"] = static (call, _, _) =>
            One(call.Flag("triggerBonus") || call.Flag("triggerFreeSpin") || call.Flag("triggerReSpin")),
        ["SpinTime"] = static (_, spin, _) => One(spin.Cost > 0),
        ["Win"] = static (_, spin, _) => spin.Win,
        ["WinInFeature"] = static (call, spin, _) => call.Flag("isFreespin") || call.Flag("isRespin") ? spin.Win : 0,
        ["WinInTime"] = WinInTime,
        ["WinTime"] = static (_, spin, _) => One(spin.Win > 0),
        ["CollectBrixaCard"] = null,
        ["MissionPoint"] = null,
    };

    /// <summary>An event adds its own kinds.</summary>
    /// <param name="bySpin">What a spin adds; null when spins don't count.</param>
    public static void Add(string type, Func<Call, Spin, TaskRecord, long>? bySpin = null) => Table.Add(type, bySpin);

    public static bool Knows(string type) => Table.ContainsKey(type);

    internal static long Measure(Call call, Spin spin, TaskRecord task) =>
        Table.GetValueOrDefault(task.Type)?.Invoke(call, spin, task) ?? 0;

    /// <summary>What was won in a bonus game counts as a spin's win does, and always as a feature's.</summary>
    internal static long MeasureApart(Call call, Spin won, TaskRecord task) => task.Type switch
    {
        "Win" or "WinInFeature" or "WinInTime" => won.Win,
        "BigWin" or "MegaWin" or "BiggerWin" or "WinTime" => Measure(call, won, task),
        _ => 0,
    };

    /// <summary>When the last paid spin of the window falls short, both counts start again.</summary>
    private static long WinInTime(Call call, Spin spin, TaskRecord task)
    {
        task["currenty"] += One(spin.Cost > 0);
        if (task["currenty"] < task["targety"] || spin.Win >= task["targetx"] - task["currentx"]) return spin.Win;
        task["currentx"] = task["currenty"] = 0;
        return 0;
    }

    private static long One(bool counts) => counts ? 1 : 0;
}
