namespace Server.Bonuses;

/// <summary>
/// One event invites at each start, once in its round. It goes before the prizes, which can wait. Last days and new
/// machines, which would be announced at every start, are such invitations too.
/// </summary>
public static class Invitations
{
    private const string Trigger = "TriggerPoint", Arrival = "EnterApp";

    /// <param name="Mark">Under which it is remembered as sent.</param>
    /// <param name="Index">In the list of its section's popups.</param>
    private sealed record Invitation(string Mark, string Section, int Index, Dict Popup, EventFile File, Round Round);

    internal static void Send(Call call, Dict config)
    {
        if (!call.World.Greets) return;
        var notices = Running(call).Where(static notice => notice.File.Calendar.Passes
            && DictionaryUtil.GetDictStringByKey(notice.Popup, Trigger) == Arrival).ToList();
        foreach (var notice in notices) Point(call, config, notice, "");
        // At a start that comes after days there is room for one of them alone: every third day of play is the
        // invitation's, the others are the prizes'.
        if (Greetings.Visits(call) % 3 != 0 && call.Player.Part("events").Values.Any(static entry =>
            DictionaryUtil.GetLongByKey(entry as Dict, "Priority") >= StartOrder.Prizes)) return;
        // A newcomer meets the guide alone.
        if (call.GroupFlag("welcome"))
            _ = Invite(call, config, notices.Where(notice => Begins(call, notice))
                .Select(static notice => notice with { Mark = notice.Mark + "Notice" }))
                // The day's first start belongs to the events.
                || !call.GroupFlag("daily") && Invite(call, config, News(call))
                || Greetings.AskForAddress(call) || Invite(call, config, News(call));
    }

    private static IEnumerable<Invitation> Running(Call call) =>
        from file in call.World.Content.Events.Values
        where !call.LeftOut.Contains(file.Key)
        let round = call.World.Calendar.RoundOf(file.Key, call.Now)
        where round != null
        from section in file.Running
        from popup in Popups(section.Value as Dict).Index()
        select new Invitation(file.Key, section.Key, popup.Index, popup.Item, file, round.Value);

    private static bool Begins(Call call, Invitation notice) =>
        DictionaryUtil.GetLongValue(notice.Popup, 0L, "EndOffsetDict", "startOffsetDay") is var days
        && (days == 0 || call.Now >= notice.Round.End - days * TimeMark.Day);

    /// <summary>Each event's first popup from the list of news; passing and weighty events come first.</summary>
    private static IEnumerable<Invitation> News(Call call) => Running(call)
        .Where(static news => !news.Popup.ContainsKey(Trigger)
            && DictionaryUtil.GetDictionaryValue(news.Popup, "Para", "EventListDict") != null)
        .DistinctBy(static news => news.Section)
        .OrderByDescending(static news => news.File.Calendar.Passes)
        .ThenByDescending(static news =>
            DictionaryUtil.GetIntValue(news.Popup, 0, "Para", "EventListDict", "Priority"));

    /// <summary>Sends the first that the player hasn't had in its round.</summary>
    private static bool Invite(Call call, Dict config, IEnumerable<Invitation> invitations)
    {
        var sent = call.Player.Part("invitations");
        if (invitations.FirstOrDefault(due => due.File.Calendar.Level <= call.Player.Level
            && DictionaryUtil.GetLongByKey(sent, due.Mark) != due.Round.Start
            && FeatureTable.Find(due.File.Key)?.Invites(call) != false) is not { } next)
            return false;
        sent[next.Mark] = next.Round.Start;
        Point(call, config, next, Arrival);
        return true;
    }

    /// <summary>Some events read their section from the reply. It may be shared, so it is copied.</summary>
    private static void Point(Call call, Dict config, Invitation invitation, string point)
    {
        foreach (var tree in (Dict[])[config, call.Reply])
        {
            if (DictionaryUtil.GetDictionaryValue(tree, invitation.Section) is not { } section) continue;
            var own = section.Copy();
            tree[invitation.Section] = own;
            if (Popups(own).ElementAtOrDefault(invitation.Index) is { } popup)
                (popup[Trigger], popup["Priority"]) = (point, StartOrder.Invitation);
        }
    }

    private static IEnumerable<Dict> Popups(Dict? section)
    {
        var listed = DictionaryUtil.GetObject(section, "EventList") ?? DictionaryUtil.GetObject(section, "Event");
        return (listed as List<object?> ?? [listed]).OfType<Dict>();
    }
}
