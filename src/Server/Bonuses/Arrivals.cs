using Server.Events.Leagues;

namespace Server.Bonuses;

/// <summary>
/// Keeps the start of the game short. The daily bonus and the welcome back come first; if they leave room, one more
/// thing follows: a prize, a question or an invitation. The league's result is four dialogs, so it comes alone, at the
/// start or on the way into a machine. Other prizes wait for their <see cref="Turns"/>.
/// </summary>
public sealed class Arrivals
{
    internal const string Arrival = "EnterApp", Trigger = "TriggerPoint";

    /// <summary>Dialogs in a row.</summary>
    internal const int Most = 3;

    internal const string WayIn = "EnterMachine";

    private const string Clash = "LevelClashGameEvent";

    private readonly Call call;
    private readonly Dict config;
    private int room = Most;

    private Arrivals(Call call, Dict config) => (this.call, this.config) = (call, config);

    internal static void Pace(Call call, Dict config)
    {
        if (!call.World.Greets) return;
        Turns.Begin(call);
        new Arrivals(call, config).Fill();
    }

    private void Fill()
    {
        var (daily, notices) = (DailyBonus.Dialogs(call), SilenceNotices());
        // A newcomer meets the guide alone.
        room = call.GroupFlag("welcome") ? Math.Max(0, Most - daily - (call.Flag("tellsWin") ? 1 : 0)) : 0;
        Unfinished();
        WelcomeBack();
        League();
        LevelClash();
        if (room <= 0) return;
        // Who comes once a day would never be invited, if prizes always came first.
        var invites = Invite(notices) || daily > 0 && Invite(News());
        if (OpenPassed(invites ? 0 : room)) invites = true;
        if (invites) Turns.Pass(call);
        else _ = Turns.Open(call, Arrival, room) || Greetings.AskForAddress(call) || Invite(News());
    }

    /// <summary>Like the league's result, a prize that finds no room has the way in for itself.</summary>
    private bool OpenPassed(int room)
    {
        var point = Turns.OpenPassed(call, room, wayIn: !BrixaLeaguesEvent.HasResult(call));
        if (point == WayIn) Own(config, "EnterEvents")!.Remove(WayIn);
        return point != null;
    }

    /// <summary>What was left lying, such as a full stamp card, is brought up on the way into a machine.</summary>
    private void Unfinished()
    {
        var points = Own(config, "EnterEvents")!;
        var arrival = DictionaryUtil.GetDictionaryValue(points, Arrival)!;
        points.TryAdd(WayIn, new Dict());
        foreach (var name in arrival.Keys.Except(["Welcome", "WelcomeBack"]).ToList())
            if (arrival.Remove(name, out var reminder)) ((Dict)points[WayIn]!)[name] = reminder;
    }

    private void WelcomeBack()
    {
        if (DictionaryUtil.GetIntByKey(call.Player.Record, "backday") < Greetings.AbsentDays || room-- > 0) return;
        var points = Own(config, "EnterEvents");
        if (DictionaryUtil.GetDictionaryValue(points, Arrival)!.Remove("WelcomeBack", out var welcome))
            points![WayIn] = new Dict { ["WelcomeBack"] = welcome };
    }

    private void League()
    {
        if (!BrixaLeaguesEvent.HasResult(call)) return;
        if (room == Most)
        {
            room = 0;
            return;
        }
        // With no room at all the way in may be taken; then the league's button and the next arrival remain.
        var point = room < 0 ? "" : WayIn;
        if (room >= 0) Own(config, "EnterEvents")!.Remove(WayIn);
        foreach (var popup in Copies(FeatureTable.Get<BrixaLeaguesEvent>().Key).SelectMany(Popups).Where(Greets))
            popup[Trigger] = point;
    }

    /// <summary>Its banner leads to a game that was left, and its prize also comes on the way back.</summary>
    private void LevelClash()
    {
        var popups = Own(config, Clash);
        if (DictionaryUtil.GetDictionaryValue(popups, "LevelClashTargetEndEvent", "Event") is { } prize)
            prize[Trigger] = Turns.Without(prize, Arrival);
        if (!call.Reply.ContainsKey("LevelClash")) return;
        if (room == Most) room = 0;
        else DictionaryUtil.GetDictionaryValue(popups, "Event")?[Trigger] = "";
    }

    /// <param name="Mark">Under which it is remembered as shown.</param>
    /// <param name="Index">In the list of its section's popups.</param>
    private sealed record Invitation(string Mark, string Section, int Index, Dict Popup, EventFile File, Round Round);

    private IEnumerable<Invitation> Running() =>
        from file in call.World.Content.Events.Values
        where !call.LeftOut.Contains(file.Key)
        let round = call.World.Calendar.RoundOf(file.Key, call.Now)
        where round != null
        from section in file.Running
        from popup in Popups(section.Value as Dict).Index()
        select new Invitation(file.Key, section.Key, popup.Index, popup.Item, file, round.Value);

    /// <summary>Last days and new machines would be announced at every start; they become invitations.</summary>
    private List<Invitation> SilenceNotices()
    {
        var notices = Running().Where(static notice => Greets(notice.Popup) && notice.File.Calendar.Passes).ToList();
        notices.ForEach(notice => Point(notice, ""));
        return [.. from notice in notices
            let days = DictionaryUtil.GetLongValue(notice.Popup, 0L, "EndOffsetDict", "startOffsetDay")
            where days == 0 || call.Now >= notice.Round.End - days * TimeMark.Day
            select notice with { Mark = notice.Mark + "Notice" }];
    }

    /// <summary>Each event's first popup from the list of news; passing and weighty events come first.</summary>
    private IEnumerable<Invitation> News() => Running()
        .Where(static news => !news.Popup.ContainsKey(Trigger)
            && DictionaryUtil.GetDictionaryValue(news.Popup, "Para", "EventListDict") != null)
        .DistinctBy(static news => news.Section)
        .OrderByDescending(static news => news.File.Calendar.Passes)
        .ThenByDescending(static news =>
            DictionaryUtil.GetIntValue(news.Popup, 0, "Para", "EventListDict", "Priority"));

    /// <summary>Shows the first that the player hasn't had in its round.</summary>
    private bool Invite(IEnumerable<Invitation> invitations)
    {
        var sent = call.Player.Part("invitations");
        if (invitations.FirstOrDefault(due => due.File.Calendar.Level <= call.Player.Level
            && DictionaryUtil.GetLongByKey(sent, due.Mark) != due.Round.Start
            && FeatureTable.Find(due.File.Key)?.Invites(call) != false) is not { } next)
            return false;
        sent[next.Mark] = next.Round.Start;
        Point(next, Arrival);
        // What greets the player here doesn't do so again beside the reels, a few seconds later.
        DictionaryUtil.GetDictionaryValue(Own(config, "EnterEvents"), WayIn)?.Remove(next.Section);
        return true;
    }

    private void Point(Invitation invitation, string point)
    {
        foreach (var section in Copies(invitation.Section))
            Popups(section).ElementAtOrDefault(invitation.Index)?[Trigger] = point;
    }

    /// <summary>Some events read their section from the reply.</summary>
    private List<Dict> Copies(string name) => [.. new[] { Own(config, name), Own(call.Reply, name) }.OfType<Dict>()];

    /// <summary>A section may be shared with other players, so it is copied before it is changed.</summary>
    private static Dict? Own(Dict tree, string name) =>
        DictionaryUtil.GetDictionaryValue(tree, name) is { } section ? (Dict)(tree[name] = section.Copy()) : null;

    private static bool Greets(Dict popup) => DictionaryUtil.GetDictStringByKey(popup, Trigger) == Arrival;

    private static IEnumerable<Dict> Popups(Dict? section)
    {
        var listed = DictionaryUtil.GetObject(section, "EventList") ?? DictionaryUtil.GetObject(section, "Event");
        return (listed as List<object?> ?? [listed]).OfType<Dict>();
    }
}
