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

    /// <summary>A prize lies in the inbox as well until it is had, if a letter's button can pay or open it.</summary>
    internal static Dict Complete(Call call, Dict entry)
    {
        if (!DictionaryUtil.GetDictStringByKey(entry, "TriggerPoint").Contains("EnterApp")) return entry;
        var para = new Dict(DictionaryUtil.GetDictionaryValue(entry, "Para") ?? []);
        var inbox = new Dict { ["Priority"] = 8L, ["no"] = 0L };
        if (DictionaryUtil.GetListValue(call.World.Content.Rules("greetings"), "FreeGames", "actions")!
            .Contains(entry["Result"]))
        {
            inbox["content"] = "A free game is waiting for you!";
            (inbox["okTxt"], inbox["showEndTime"]) = ("PLAY", true);
            (para["inbox"], para["ButtonAction"]) = (inbox, new Dict { ["Type"] = entry["Result"] });
        }
        // The winner club's button counts days, not coins.
        else if (DictionaryUtil.GetDictionaryValue(para, "ButtonAction", "Para") is { } pays
            && !pays.ContainsKey("hCoinBefore"))
        {
            // Who takes it from here doesn't meet the window that tells his place.
            var place = (para.GetValueOrDefault("Rank") ?? para.GetValueOrDefault("rank")) is { } rank
                ? $" for place {rank}" : "";
            inbox["content"] = Source(call, (string)entry["EventID"]!) is { } source
                ? $"Your prize from {source}{place}."
                : DictionaryUtil.GetDictStringByKey(para, "ContentText", "A prize is waiting for you.");
            para.TryAdd("inbox", inbox);
        }
        return new(entry) { ["Para"] = para };
    }

    /// <summary>The ids of an event's prizes begin with its key.</summary>
    internal static object? Source(Call call, string id) => ((Dict)call.World.Content.Rules("greetings")["Sources"]!)
        .FirstOrDefault(source => id.StartsWith(source.Key, StringComparison.Ordinal)).Value;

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

    private static bool IsOpen(Call call, string key) => key == "" || ShopPromotions.IsOn(call, key);
}
