using System.Runtime.CompilerServices;
using static Server.Bonuses.Arrivals;

namespace Server.Bonuses;

/// <summary>
/// Prizes show one at a time: one on each way back from a machine, and one on an arrival that has room, where no
/// invitation goes before a prize twice. Until then they lie in the inbox, where they can be had at once. Only what the
/// client is told changes, never the kept prize.
/// </summary>
public sealed class Turns() : Feature(Name)
{
    private const string Name = "turns", WayBack = "BackLobby", Due = "PayoutDue";

    /// <summary>The prizes that had their turn today, and the one for the next way back.</summary>
    private const string Had = "turnsHad", Next = "next";

    /// <summary>Those that had their turn and still wait, also of earlier days; the latest is the last.</summary>
    private const string Left = "left";

    /// <summary>Those that an invitation went before; false once they have been shown.</summary>
    private const string Passed = "passed";

    /// <summary>Those that have fallen due since the sign-up: they open during play, and take no way back.</summary>
    private const string InPlay = "inPlay";

    /// <summary>Whether that one comes on the way into a machine instead.</summary>
    private const string ForWayIn = "forWayIn";

    /// <summary>The player has entered a machine from the lobby since that one was chosen.</summary>
    private const string Entered = "entered";

    /// <summary>The end of the level blast that was over at the last spin: the way back brings its offer.</summary>
    private const string BlastOver = "blastOver";

    /// <summary>The end of the one whose offer has come.</summary>
    private const string BlastOffered = "blastOffered";

    private const string Blast = "LevelBlast";

    /// <summary>At a sign-up, before anything has its turn: for prizes that can be put together.</summary>
    internal static event Action<Call>? Beginning;

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new Turns());
        Records.Entering.Add(static call =>
        {
            if (!call.World.Greets || call.Flag(SignupRequest.InMachine)) return;
            var state = call.Player.Part(Name);
            if (state.Remove(BlastOver, out var end)) state[BlastOffered] = end;
            state[Entered] = true;
        });
    }

    /// <summary>The reply for a machine's entry carries no events, so the spins bring the next prize.</summary>
    public override void OnSpin(Call call, Spin spin)
    {
        if (call.World.Greets && !spin.IsPlayedOut)
            call.AtEnd(() => FeatureTable.Guarded(call, this, _ => ChooseNext(call)));
    }

    /// <summary>At a sign-up every prize waits, also those that had their turn today: in the inbox.</summary>
    internal static void Begin(Call call)
    {
        call.Player.State.Remove(Name, out var before);
        // Its turn was the way back, which nobody takes who closes the game in the machine, or the way into one, and he
        // has only collected his daily bonus.
        if (before is Dict last && last.GetValueOrDefault(Next) is { } missed && (call.Flag(SignupRequest.InMachine)
            || last.GetValueOrDefault(ForWayIn) is true && !last.ContainsKey(Entered)))
            Listed(call.Player.Part("today"), Had).Remove(missed);
        if (DictionaryUtil.GetListValue(before as Dict, Left) is { } left)
            call.Player.Part(Name)[Left] = left.FindAll(id => ServerEvents.Find(call, (string)id!) != null);
        if (DictionaryUtil.GetDictionaryValue(before as Dict, Passed) is { } passed)
            call.Player.Part(Name)[Passed] = new Dict(passed.Where(id => ServerEvents.Find(call, id.Key) != null));
        Beginning?.Invoke(call);
        foreach (var entry in Waiting(call)) Tell(call, entry, Without(entry, Arrival, WayBack, Due));
    }

    /// <summary>A prize that comes during play doesn't join those of the way back unasked.</summary>
    internal static Dict Held(Call call, Dict entry)
    {
        if (!call.World.Greets || !Points(entry).Any(static point => point is WayBack or Due)) return entry;
        if (Points(entry).Contains(Due)) Listed(call.Player.Part(Name), InPlay).Add(entry["EventID"]);
        return Letter(call, entry, Without(entry, WayBack));
    }

    /// <summary>What is won for the reels comes there, and takes no way back until the next start.</summary>
    internal static void KeepForPlay(Call call, string id) => Listed(call.Player.Part(Name), InPlay).Add(id);

    /// <summary>
    /// Gives an enter point to what lies in no inbox, or else to the prize that ends first, of those that need no more
    /// dialogs. What the player has closed before comes after the others.
    /// </summary>
    internal static bool Open(Call call, string point, int room)
    {
        var left = Listed(call.Player.Part(Name), Left);
        if (Rested(call).Where(entry => room == Most || IsBrief(call, entry))
            .MinBy(entry => (left.IndexOf(entry["EventID"]), Rank(call, entry)))
            is not { } prize)
            return false;
        Open(call, prize, point);
        return true;
    }

    /// <summary>An invitation takes the place of the prizes that wait, which go before the next one.</summary>
    internal static void Pass(Call call)
    {
        foreach (var entry in Waiting(call))
            Tasks.Branch(call.Player.Part(Name), Passed).TryAdd((string)entry["EventID"]!, true);
    }

    /// <summary>
    /// Who always closes the game in a machine has no way back. So the prizes that an invitation went before come first
    /// at the next starts, each once: a brief one at once, another on the way into a machine. What lies in no inbox
    /// comes so without having waited.
    /// </summary>
    /// <param name="wayIn">Whether that way is free.</param>
    /// <returns>Where it comes; null if there is none.</returns>
    internal static string? OpenPassed(Call call, int room, bool wayIn)
    {
        var passed = Tasks.Branch(call.Player.Part(Name), Passed);
        if (Rested(call)
            .Where(entry => (passed.GetValueOrDefault((string)entry["EventID"]!) ?? IsHidden(call, entry)) is true
                && (wayIn || Fits(entry)))
            .MinBy(entry => Rank(call, entry)) is not { } prize)
            return null;
        var point = Fits(prize) ? Arrival : WayIn;
        Open(call, prize, point);
        return point;

        bool Fits(Dict entry) => room == Most || room > 0 && IsBrief(call, entry);
    }

    private static void Open(Call call, Dict prize, string point)
    {
        var (state, id) = (call.Player.Part(Name), prize["EventID"]);
        Listed(call.Player.Part("today"), Had).Add(id);
        Listed(state, Left).Remove(id);
        Listed(state, Left).Add(id);
        if (point == Arrival) Tasks.Branch(state, Passed)[(string)id!] = false;
        else (state[Next], state[ForWayIn]) = (id, point == WayIn);
        Tell(call, prize, $"{Without(prize, Arrival, WayBack, Due)},{point}".Trim(','));
    }

    private static List<object?> Listed(Dict state, string name) =>
        (List<object?>)(state[name] = DictionaryUtil.GetListValue(state, name) ?? []);

    internal static string Without(Dict entry, params string[] points) =>
        string.Join(',', Points(entry).Except(points));

    private static void ChooseNext(Call call)
    {
        var state = call.Player.Part(Name);
        if (state.Remove(Entered) && state.Remove(Next, out var last)
            && ServerEvents.Find(call, (string)last!) is { } left)
        {
            Tasks.Branch(state, Passed)[(string)last!] = false;
            Tell(call, left, Without(left, Arrival, WayBack, Due));
        }
        if (!Buffs.Runs(call, Blast)) state[BlastOver] = Buffs.End(call, Blast);
        // The daily bonus comes on the way back while it waits, and so does the offer after a level blast.
        if (!state.ContainsKey(Next) && call.GroupFlag("daily"))
            Open(call, WayBack, Buffs.End(call, Blast) > DictionaryUtil.GetLongByKey(state, BlastOffered) ? 1 : Most);
    }

    private static List<Dict> Waiting(Call call) => [.. call.Player.Part("events").Keys
        .Select(id => ServerEvents.Find(call, id)).OfType<Dict>()
        .Where(static entry => Points(entry).Any(static point => point is Arrival or WayBack))];

    /// <summary>Those that haven't had their turn today. What the reels tell between two spins needs none.</summary>
    private static IEnumerable<Dict> Rested(Call call)
    {
        var (had, inPlay) = (Listed(call.Player.Part("today"), Had), Listed(call.Player.Part(Name), InPlay));
        return Waiting(call).Where(entry => !had.Contains(entry["EventID"]) && !inPlay.Contains(entry["EventID"])
            && !Listed(call, "Turns", "reels", entry));
    }

    private static string[] Points(Dict entry) => DictionaryUtil.GetDictStringByKey(entry, Trigger).Split(',');

    private static void Tell(Call call, Dict entry, string points) =>
        ServerEvents.Send(call, Letter(call, entry, points));

    private static Dict? Button(Dict entry) => DictionaryUtil.GetDictionaryValue(entry, "Para", "ButtonAction");

    /// <summary>
    /// The lowest goes first. Tournaments are won every quarter of an hour, and would keep all others from their turns.
    /// </summary>
    private static (bool, bool, long) Rank(Call call, Dict entry) => (Listed(call, "Turns", "last", entry),
        !IsHidden(call, entry), DictionaryUtil.GetLongByKey(entry, "EndTime"));

    /// <summary>
    /// It lies in no inbox meanwhile, and days later it may seem lost or make no sense: what only its own dialog pays,
    /// whenever that comes, or how an event has ended.
    /// </summary>
    private static bool IsHidden(Call call, Dict entry) => Listed(call, "Turns", "hidden", entry)
        || Button(entry) == null
        && (!entry.ContainsKey("EndTime") || DictionaryUtil.GetObject(entry, "Para", "ContentText") != null);

    /// <summary>
    /// It is a single dialog: no game, no cards to open, no offer behind it. A text without a button only tells.
    /// </summary>
    private static bool IsBrief(Call call, Dict entry) => Button(entry) is not { } button
        ? DictionaryUtil.GetObject(entry, "Para", "ContentText") != null
        : !Listed(call, "Turns", "long", entry)
        && DictionaryUtil.GetListValue(button, "Para", "Reward")?.Exists(static award =>
            DictionaryUtil.GetDictStringByKey(award as Dict, "Type").Contains("Card")) != true;

    private static bool Listed(Call call, string rule, string list, Dict entry) =>
        DictionaryUtil.GetListValue(call.World.Content.Rules("greetings"), rule, list)!.Contains(entry["Result"]);

    /// <summary>The entry with other enter points, and as a letter if a letter's button can pay or open it.</summary>
    private static Dict Letter(Call call, Dict entry, string points)
    {
        var para = new Dict(DictionaryUtil.GetDictionaryValue(entry, "Para") ?? []);
        var inbox = new Dict { ["Priority"] = 8L, ["no"] = 0L };
        if (Listed(call, "FreeGames", "actions", entry))
        {
            inbox["content"] = "A free game is waiting for you!";
            (inbox["okTxt"], inbox["showEndTime"]) = ("PLAY", true);
            (para["inbox"], para["ButtonAction"]) = (inbox, new Dict { ["Type"] = entry["Result"] });
        }
        // The winner club's button counts days, not coins.
        else if (DictionaryUtil.GetDictionaryValue(Button(entry), "Para") is { } pays
            && !pays.ContainsKey("hCoinBefore"))
        {
            inbox["content"] = Source(call, (string)entry["EventID"]!) is { } source ? $"Your prize from {source}."
                : DictionaryUtil.GetDictStringByKey(para, "ContentText", "A prize is waiting for you.");
            para.TryAdd("inbox", inbox);
        }
        return new(entry) { [Trigger] = points, ["Para"] = para };
    }

    /// <summary>The ids of an event's prizes begin with its key.</summary>
    internal static object? Source(Call call, string id) =>
        DictionaryUtil.GetDictionaryValue(call.World.Content.Rules("greetings"), "Turns", "sources")!
            .FirstOrDefault(source => id.StartsWith(source.Key, StringComparison.Ordinal)).Value;
}
