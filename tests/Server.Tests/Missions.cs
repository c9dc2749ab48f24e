/*
 * Completes a player's open missions for other tests: Finish marks a task as reached and claims it
 * through Tasks.Claim, then reads the open tasks afresh, so those that a claim brings are finished
 * too.
 */
using Game.Data;
using Server.Live;
using Server.Requests;

namespace Server.Tests;

internal static class Missions
{
    /// <summary>Finishes the missions of the day that are open and those that follow.</summary>
    /// <returns>Their kinds.</returns>
    public static List<object?> Finish(Call call, int most = int.MaxValue)
    {
        List<object?> done = [];
        // Setting the status must write through to the player's state: only then is the task no
        // longer Doing, and the loop gets on to another.
        while (done.Count < most && Open(call) is [var task, ..])
        {
            task.Status = TaskState.Reached;
            call.With(new() { ["taskId"] = task.Id, ["taskName"] = task.Data["taskName"] }, () => Tasks.Claim(call));
            done.Add(task.Data["taskName"]);
        }
        return done;
    }

    private static List<TaskRecord> Open(Call call) =>
    [
        .. new[] { "DailyMission", "PowerMission" }
            .SelectMany(name => (DictionaryUtil.GetDictionaryValue(call.Player.State, "tasks", name) ?? []).Values)
            .Select(static task => new TaskRecord((Dict)task!))
            .Where(static task => task is { IsNode: false, Status: TaskState.Doing }),
    ];
}
