/*
 * Plays a daily exchange of coin gifts between the player and numbered friends, once a sign-up
 * with a Facebook account has set "joined". Period opens each day and schedules the friends' own
 * gifts in "coming", where Send adds their answers. Deliver turns what is due into inbox events,
 * at sign-up and while the push channel is open. A gift that isn't an answer also waits in
 * "unthanked" under its event's id, until Thank marks its sender as served for the day.
 */
using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// Gifts between friends: one to each a day. The friends are played by the server: some send a gift of their own each
/// day, and all answer one after a while.
/// </summary>
public sealed class Friends() : Feature("FaceBookGift")
{
    private const string Part = "friends";
    private const long Minute = 60_000;

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new Friends());
        Routes.Add("sendFaceBookGift", Send);
    }

    public override void OnSignup(Call call)
    {
        // Another account type doesn't clear the flag, so a player who has joined once stays
        // joined.
        if (DictionaryUtil.GetIntValue(call.Player.State, 0, "account", "accountType") == (int)AccountType.Facebook)
            call.Player.Part(Part)["joined"] = true;
        if (!Joined(call)) return;
        call.Reply[Key] = Json.Write(Period(call));
        Deliver(call);
    }

    public override void OnListening(Call call)
    {
        if (!Joined(call)) return;
        // Called for its side effect: when the game stays open past the end of a period, this
        // opens the next one and schedules its gifts.
        Period(call);
        if (Deliver(call) is { Count: > 0 } gifts) call.Push(new Dict { ["events"] = Json.Write(gifts) });
    }

    /// <summary>
    /// A gift was collected. Who sent it is the server's own knowledge; he gets one back, and doesn't answer that.
    /// </summary>
    internal static void Thank(Call call)
    {
        // Remove looks up and clears in one step, so collecting the same event again does nothing.
        // Answers are never put into "unthanked", so they end here too.
        if (!Joined(call) || !Sub(call, "unthanked").Remove(call.Text("EventID"), out var friend)) return;
        Mark(call, (string)friend!);
        TellPeriod(call);
    }

    private static void Send(Call call)
    {
        if (!Joined(call)) throw new Refusal("No friends");
        // The order of the tests matters: an unknown name must not reach Mark, which would record
        // it. Mark refuses repeats, so a friend listed twice owes one answer.
        foreach (var friend in (DictionaryUtil.GetListValue(call.Body, "sendList") ?? []).OfType<string>())
            if (Circle(call).Contains(friend) && Mark(call, friend)) Expect(call, friend, isBack: true);
        TellPeriod(call);
    }

    private static void TellPeriod(Call call)
    {
        foreach (var (key, value) in Period(call)) call.Reply[key] = value;
    }

    /// <summary>False when he has had today's gift already.</summary>
    private static bool Mark(Call call, string friend)
    {
        var sent = (List<object?>)Period(call)["Send"]!;
        if (sent.Contains(friend)) return false;
        sent.Add(friend);
        return true;
    }

    /// <summary>Today's "Send" and "EndTime".</summary>
    private static Dict Period(Call call)
    {
        var period = Sub(call, "period");
        var tomorrow = TimeMark.DayStart(call.Now) + TimeMark.Day;
        // A period holds until the day's end that was stored when it opened. After that, or on
        // first use, "Send" is emptied and up to "CoinGiftLimit" friends are drawn to send a gift.
        if (DictionaryUtil.GetLongByKey(period, "EndTime") > call.Now) return period;
        (period["Send"], period["EndTime"]) = (new List<object?>(), tomorrow);
        var circle = Circle(call);
        call.World.Random.Shuffle(circle);
        var gifts = (int)call.World.Vip.Perk(call.Player.VipLevel, "CoinGiftLimit");
        foreach (var friend in circle.Take(gifts)) Expect(call, friend, isBack: false);
        return period;
    }

    /// <summary>
    /// NextInt64 excludes its upper bound: with "mostMinutes" at 30 it draws 0 to 29, so the gift
    /// is due in 1 to 30 minutes.
    /// </summary>
    private static void Expect(Call call, string friend, bool isBack) => Sub(call,
        "coming")[$"gift-{call.NextNumber()}"] = new Dict
    {
        ["id"] = friend, ["isBack"] = isBack,
        ["due"] = call.Now + (1 + call.World.Random.NextInt64(Rule(call, "mostMinutes"))) * Minute,
    };

    private static List<object?> Deliver(Call call)
    {
        var (coming, unthanked, gifts) = (Sub(call, "coming"), Sub(call, "unthanked"), new List<object?>());
        // Loops over a copy, because entries are removed on the way. The id goes on as the event's
        // id, by which Thank finds the sender.
        foreach (var (id, value) in coming.ToList())
        {
            if (value is not Dict gift || DictionaryUtil.GetLongByKey(gift, "due") > call.Now) continue;
            coming.Remove(id);
            var isBack = DictionaryUtil.GetBoolByKey(gift, "isBack");
            if (!isBack) unthanked[id] = gift["id"];
            var letter = Letter(call, gift["id"], isBack);
            ServerEvents.Add(call, id, letter);
            gifts.Add(letter);
        }
        // Keeps the last 100 in the dictionary's order, so gifts that are never collected can't
        // pile up: of 103 entries, the first three go.
        foreach (var id in unthanked.Keys.SkipLast(100).ToList()) unthanked.Remove(id);
        return gifts;
    }

    internal static long Gift(Call call, int vipLevel) => call.World.Vip.Gift(vipLevel, "CoinGift",
        Awards.Coins(call, DictionaryUtil.GetListValue(call.World.Content.Rules(Part), "gift") ?? []));

    private static Dict Letter(Call call, object? friend, bool isBack)
    {
        // The amount is fixed at delivery, with the VIP level of that moment, so the text and the
        // "Count" agree.
        var coins = Gift(call, call.Player.VipLevel);
        var text = $"{(isBack ? "thanks you with" : "sent you")} {Utilities.ThousandSeparatorNumber(coins)} coins!";
        return new Dict
        {
            ["Result"] = "FaceBook", ["TriggerPoint"] = "Inbox",
            ["EndTime"] = call.Now + Rule(call, "keptDays") * TimeMark.Day,
            ["Para"] = new Dict
            {
                ["inbox"] = new Dict { ["id"] = friend, ["isBack"] = isBack, ["content"] = text },
                ["ButtonAction"] = new Dict { ["Type"] = "AddCoin", ["Para"] = new Dict { ["Count"] = coins } },
            },
        };
    }

    private static bool Joined(Call call) => DictionaryUtil.GetBoolValue(call.Player.State, false, Part, "joined");

    private static long Rule(Call call, string key) => DictionaryUtil.GetLongByKey(call.World.Content.Rules(Part), key);

    private static string[] Circle(Call call) =>
        [.. Enumerable.Range(1, (int)Rule(call, "friends")).Select(static number => $"friend-{number}")];

    /// <summary>
    /// Stores the section when it is missing, so what callers change in it lands in the player's
    /// state.
    /// </summary>
    private static Dict Sub(Call call, string key)
    {
        call.Player.Part(Part).TryAdd(key, new Dict());
        return (Dict)call.Player.Part(Part)[key]!;
    }
}
