using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// The player's progress in activities, by activity. A reply with this section replaces all records on the client, so
/// it always carries every one of them.
/// </summary>
public sealed class ActivityRecords() : Feature(Part)
{
    internal const string Part = "ActivityRecord";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new ActivityRecords(), order: -10);

    /// <param name="endTime">Milliseconds. Clients overlook a record that has ended.</param>
    public static void Set(Call call, string activity, long count, long endTime, Dict extraData)
    {
        call.Player.Part(Part)[activity] = new Dict { ["Count"] = count, ["EndTime"] = endTime,
            ["ExtraData"] = extraData };
        Send(call);
    }

    public static void Remove(Call call, string activity)
    {
        if (call.Player.Part(Part).Remove(activity)) Send(call);
    }

    /// <summary>The record's own data; null when there is none.</summary>
    public static Dict? Data(Call call, string activity) =>
        DictionaryUtil.GetDictionaryValue(call.Player.Part(Part), activity, "ExtraData");

    public override void OnSignup(Call call) => Send(call);

    private static void Send(Call call) => call.Reply[Part] = call.Player.Part(Part);
}
