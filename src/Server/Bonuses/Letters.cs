using System.Runtime.CompilerServices;

namespace Server.Bonuses;

/// <summary>
/// The letters that come again and again, counted in days of play: a video, cards, an offer. One that
/// names an "event" comes only while that is open to the player.
/// </summary>
public sealed class Letters() : Feature("letters")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Letters());

    /// <param name="para">"inbox" and, if it has a button, "ButtonAction".</param>
    /// <param name="end">Milliseconds.</param>
    public static void Send(Call call, string id, Dict para, long end, Dict? conditions = null)
    {
        var entry = new Dict { ["Result"] = "Empty", ["TriggerPoint"] = "AtOnce", ["EndTime"] = end, ["Para"] = para };
        if (conditions != null) entry["ConditionUnit"] = conditions;
        ServerEvents.Add(call, id, entry);
    }

    public override void OnNewDay(Call call)
    {
        if (!call.World.Greets || !call.GroupFlag("welcome")) return;
        var state = call.Player.Part(Key);
        var days = (long)(state["days"] = DictionaryUtil.GetLongByKey(state, "days") + 1);
        foreach (var (name, value) in call.World.Content.Rules(Key))
        {
            var rule = ((Dict)value!).Copy();
            if (days % DictionaryUtil.GetLongByKey(rule, "everyDays") != 0
                || !IsOpen(call, DictionaryUtil.GetDictStringByKey(rule, "event")))
                continue;
            Send(call, $"{name}-{call.NextNumber()}",
                new Dict { ["inbox"] = rule["inbox"], ["ButtonAction"] = rule["ButtonAction"] },
                TimeMark.DayStart(call.Now) + DictionaryUtil.GetLongByKey(rule, "lastsDays") * TimeMark.Day,
                DictionaryUtil.GetDictionaryValue(rule, "ConditionUnit"));
        }
    }

    private static bool IsOpen(Call call, string key) => key == ""
        || call.World.Calendar.RoundOf(key, call.Now) != null
        && call.Player.Level >= call.World.Content.Events[key].Calendar.Level;
}
