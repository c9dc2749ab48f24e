/*
 * Routes three requests to handlers that other code registers by name, with one table for each
 * request. The Add methods fill the tables, and a name in the request's body picks the handler.
 */
using System.Runtime.CompilerServices;

namespace Server.Requests;

/// <summary>
/// Requests that name what they want in their body: rewards by "receiveType", tasks by "activityName", rankings by
/// "GameType".
/// </summary>
public static class Claims
{
    private static readonly Dictionary<string, Action<Call>> Rewards = [];
    private static readonly Dictionary<string, Action<Call>> Tasks = [];
    private static readonly Dictionary<string, Action<Call>> Ranks = [];

    [ModuleInitializer]
    internal static void Register()
    {
        Routes.Add("receiveReward", call =>
        {
            // A "taskId" decides only when "receiveType" is empty; if both are sent, the reward
            // table is asked.
            if (call.Text("taskId") != "" && call.Text("receiveType") == "") Live.Tasks.Claim(call);
            else if (Rewards.TryGetValue(call.Text("receiveType"), out var receive)) receive(call);
            else call.Reply["ErrorMsg"] = "This reward is no longer available.";
            // Also reached for an unknown reward, which is answered normally with "ErrorMsg" and
            // not refused.
            call.SendPlayer();
        });
        Routes.Add("ChoiceTask", call => Run(Tasks, call.Text("activityName"), call));
        Routes.Add("getGameRank", call => Run(Ranks, call.Text("GameType"), call));
    }

    /// <summary>
    /// A name can be added once: Dictionary.Add throws on a duplicate.
    /// </summary>
    public static void AddReward(string receiveType, Action<Call> receive) => Rewards.Add(receiveType, receive);

    public static void AddTask(string activityName, Action<Call> choose) => Tasks.Add(activityName, choose);

    public static void AddRank(string gameType, Action<Call> rank) => Ranks.Add(gameType, rank);

    private static void Run(Dictionary<string, Action<Call>> table, string name, Call call)
    {
        // The refusal leaves before Call.Finish, so nothing is saved and the client reads the text
        // as "error".
        if (!table.TryGetValue(name, out var handle)) throw new Refusal($"Unknown name: {name}");
        handle(call);
    }
}
