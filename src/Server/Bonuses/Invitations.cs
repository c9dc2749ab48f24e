namespace Server.Bonuses;

/// <summary>
/// Each round of an event invites the player once, by the popup that stands in the list of news. One comes on each
/// arrival, passing and weighty events first, and none when something else waits for him.
/// </summary>
public static class Invitations
{
    private const string Arrival = "EnterApp", Trigger = "TriggerPoint";

    /// <summary>Lets one popup of a player's configuration fire on his arrival.</summary>
    internal static void Choose(Call call, Dict config)
    {
        if (!call.World.Greets || !DictionaryUtil.GetBoolByKey(call.Player.Group, "welcome") || IsAwaited(call)) return;
        var sent = call.Player.Part("invitations");
        var due =
            from file in call.World.Content.Events.Values
            where file.Calendar.Level <= call.Player.Level && !call.LeftOut.Contains(file.Key)
            let start = call.World.Calendar.RoundOf(file.Key, call.Now)?.Start
            where start != null && DictionaryUtil.GetLongByKey(sent, file.Key) != start
            from section in file.Running
            let popup = News(section.Value as Dict)
            where popup != null
            let passing = file.Calendar.Length > 0 && file.Calendar.Length < file.Calendar.Period
            orderby passing descending, DictionaryUtil.GetIntValue(popup, 0, "Para", "EventListDict", "Priority") descending
            select (file.Key, start, section.Key);
        foreach (var (key, start, name) in due.Take(1))
        {
            sent[key] = start;
            // Some events read their section from the reply. It may be shared with other players, hence the copy.
            foreach (var tree in (Dict[])[config, call.Reply])
            {
                if (DictionaryUtil.GetDictionaryValue(tree, name)?.Copy() is not { } own || News(own) is not { } popup) continue;
                popup[Trigger] = Arrival;
                tree[name] = own;
            }
        }
    }

    private static bool IsAwaited(Call call) => DictionaryUtil.GetListValue(call.Reply, "reward")?.OfType<Dict>()
        .Any(static entry => DictionaryUtil.GetDictStringByKey(entry, Trigger).Contains(Arrival)) == true;

    private static Dict? News(Dict? section)
    {
        var listed = DictionaryUtil.GetObject(section, "EventList") ?? DictionaryUtil.GetObject(section, "Event");
        return (listed as List<object?> ?? [listed]).OfType<Dict>().FirstOrDefault(static popup =>
            !popup.ContainsKey(Trigger) && DictionaryUtil.GetDictionaryValue(popup, "Para", "EventListDict") != null);
    }
}
