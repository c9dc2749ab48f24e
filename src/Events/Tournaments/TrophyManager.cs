using Events.Contests;
using Game.Slots.Data;

namespace Events.Tournaments;

/// <summary>One win on a machine's board.</summary>
/// <param name="Time">Milliseconds; 0 when it isn't known.</param>
public sealed record TrophyLeaderboard(Standing Who, long Bet, float Multiplier, long Time)
{
    public static TrophyLeaderboard Read(Dict row) => new(
        Standing.Read(new(row) { ["iconURL"] = row.GetValueOrDefault("iconUrl") }, "winCoins"),
        DictionaryUtil.GetLongByKey(row, "bet"), DictionaryUtil.GetFloatByKey(row, "multiplier"),
        DictionaryUtil.GetLongByKey(row, "time"));
}

/// <summary>The boards of a machine's biggest wins.</summary>
public sealed class TrophyManager() : ContestManager("Trophy")
{
    public static TrophyManager Instance => Singleton<TrophyManager>.getInstance();

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog(nameof(TrophySlotMainDialog), callback, part: "SlotMain");

    /// <param name="type">"weekly", "world" or "personal".</param>
    /// <param name="answered">Takes the board, or null after a failure.</param>
    public static void Fetch(string type, Action<List<TrophyLeaderboard>?> answered) => new GetGameRankRequest(
        "MachineRank",
        new RequestCallback((reply, success) =>
        {
            var board = type switch { "weekly" => "Week", "world" => "World", _ => "Personal" };
            if (success && reply == null) CloudReport.LogCodeException($"OnGet{board}LeaderboardList  Fail");
            answered(!success || reply == null ? null
                : [.. DictionaryUtil.GetListValue(reply, "Users")?.OfType<Dict>().Select(TrophyLeaderboard.Read)
                    ?? []]);
        }),
        new() { ["themeName"] = SlotServices.Current.RunningMachine, ["type"] = type }).Send();
}
