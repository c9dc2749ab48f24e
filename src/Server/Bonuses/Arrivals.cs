namespace Server.Bonuses;

/// <summary>
/// Keeps the start of the game short: the server opens one thing there. That is a reward, if any waits, else an
/// invitation.
/// </summary>
public static class Arrivals
{
    private const string Arrival = "EnterApp", Later = "BackLobby", Trigger = "TriggerPoint";

    internal static void Pace(Call call, Dict config)
    {
        if (!call.World.Greets || !DictionaryUtil.GetBoolByKey(call.Player.Group, "welcome")) return;
        if (!Spread(DictionaryUtil.GetListValue(call.Reply, "reward") ?? [])) Invite(call, config);
    }

    /// <summary>
    /// One stays: a notice that isn't kept, else what ends first. The others wait for the way back from a machine.
    /// </summary>
    /// <returns>Whether there is any.</returns>
    private static bool Spread(List<object?> events)
    {
        var waiting = events.OfType<Dict>().Where(static entry => Points(entry).Contains(Arrival))
            .OrderBy(static entry => DictionaryUtil.GetLongByKey(entry, "EndTime")).ToList();
        foreach (var entry in waiting.Skip(1))
            events[events.IndexOf(entry)] =
                new Dict(entry) { [Trigger] = string.Join(',', Points(entry).Except([Arrival]).Union([Later])) };
        return waiting.Count > 0;
    }

    private static string[] Points(Dict entry) => DictionaryUtil.GetDictStringByKey(entry, Trigger).Split(',');

    /// <summary>
    /// Each round of an event shows its popup from the list of news once; passing and weighty events come first.
    /// </summary>
    private static void Invite(Call call, Dict config)
    {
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
            orderby passing descending,
                DictionaryUtil.GetIntValue(popup, 0, "Para", "EventListDict", "Priority") descending
            select (file.Key, start, section.Key);
        foreach (var (key, start, name) in due.Take(1))
        {
            sent[key] = start;
            // Some events read their section from the reply. It may be shared with other players, hence the copy.
            foreach (var tree in (Dict[])[config, call.Reply])
            {
                if (DictionaryUtil.GetDictionaryValue(tree, name)?.Copy() is not { } own || News(own) is not { } popup)
                    continue;
                popup[Trigger] = Arrival;
                tree[name] = own;
            }
        }
    }

    private static Dict? News(Dict? section)
    {
        var listed = DictionaryUtil.GetObject(section, "EventList") ?? DictionaryUtil.GetObject(section, "Event");
        return (listed as List<object?> ?? [listed]).OfType<Dict>().FirstOrDefault(static popup =>
            !popup.ContainsKey(Trigger) && DictionaryUtil.GetDictionaryValue(popup, "Para", "EventListDict") != null);
    }
}
