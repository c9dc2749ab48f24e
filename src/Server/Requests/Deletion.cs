/*
 * Pending deletions live in one shared database entry, a JSON object from uid to the millisecond
 * at which the wait ends. Requests add or remove the caller's own entry; sign-up calls EraseDue
 * before it looks up the player, so an expired account is gone by then. Both rewrite the whole
 * object.
 */
using System.Runtime.CompilerServices;

namespace Server.Requests;

/// <summary>
/// "deleteUser": an account waits for some days, in which the player may think again, and then is erased.
/// </summary>
internal static class Deletion
{
    private const string Time = "deleteTime", Waiting = "deletions";

    [ModuleInitializer]
    internal static void Register() => Routes.Add("deleteUser", Handle);

    /// <summary>Erases all whose time has passed. Every sign-up begins with it, whoever signs up.</summary>
    public static void EraseDue(Call call)
    {
        var waiting = Read(call);
        foreach (var (uid, time) in waiting.ToList())
        {
            // A time equal to now counts as passed.
            if ((long)time! > call.Now) continue;
            call.World.Database.Erase(uid);
            waiting.Remove(uid);
            call.World.Database.SetShared(Waiting, Json.Write(waiting));
        }
    }

    private static void Handle(Call call)
    {
        var (player, waiting, rules) = (call.Player, Read(call), call.World.Content.Section("DeleteUser"));
        // The record's "registTime" is a moment in milliseconds, the rule's a minimum age in
        // minutes.
        var age = TimeSpan.FromMilliseconds(call.Now - DictionaryUtil.GetLongByKey(player.Record, "registTime"));
        if (call.Text("type") == "cancel")
        {
            waiting.Remove(player.Uid);
            call.SetGroup(Time, -1L);
        }
        else if (call.Text("type") != "delete" || call.Text("inputUid") != player.Uid)
            call.Reply["ErrorMsg"] = "This is not the id of your account.";
        else if (age.TotalMinutes < DictionaryUtil.GetLongByKey(rules, "registTime"))
            call.Reply["ErrorMsg"] = "This account is too young to be deleted.";
        else
        {
            // Asking again keeps the first deadline: with waitDays 7, requests on day 0 and day 3
            // both end on day 7.
            waiting.TryAdd(player.Uid, call.Now + DictionaryUtil.GetLongByKey(rules, "waitDays") * TimeMark.Day);
            call.SetGroup(Time, call.Reply[Time] = waiting[player.Uid]);
        }
        call.World.Database.SetShared(Waiting, Json.Write(waiting));
        // Must follow the branches, since a refusal shows only as ErrorMsg.
        call.Reply["success"] = !call.Reply.ContainsKey("ErrorMsg");
    }

    private static Dict Read(Call call) => Json.ParseDict(call.World.Database.Shared(Waiting) ?? "{}") ?? [];
}
