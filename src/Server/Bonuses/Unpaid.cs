using System.Runtime.CompilerServices;

namespace Server.Bonuses;

/// <summary>
/// Prizes that are the player's already and wait for a dialog's COLLECT. Those that are still here at the next sign-up
/// are offered then, so that a game that has stopped in between loses nothing.
/// </summary>
public sealed class Unpaid() : Feature(Name)
{
    private const string Name = "unpaid", HandedOver = "handedOver";

    // Before a sign-up tells all prizes in their order.
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Unpaid(), order: -1);

    /// <param name="text">Tells the player what it is, if it has to be offered.</param>
    public static void Keep(Call call, string kind, List<object?> reward, string text)
    {
        var prize = new Dict { ["reward"] = reward, ["text"] = text };
        if (Prizes(call, kind) is { } kept) kept.Add(prize);
        else call.Player.Part(Name)[kind] = new List<object?> { prize };
    }

    /// <summary>The latest prize of a kind, which the caller now pays; null when none waits.</summary>
    public static List<object?>? Take(Call call, string kind)
    {
        if (Prizes(call, kind) is not [.., Dict latest] kept) return null;
        kept.RemoveAt(kept.Count - 1);
        return DictionaryUtil.GetListValue(latest, "reward");
    }

    /// <summary>Pays what the client reports, if a prize of this kind waits.</summary>
    public static Amount Reported(Call call, string kind) =>
        Take(call, kind) == null ? Amount.Nothing : Reasons.Drawn(call);

    /// <summary>Has a reward shown, and claimed, on the player's next arrival.</summary>
    public static void Offer(Call call, List<object?> reward, string text)
    {
        var id = $"{Name}-{call.NextNumber()}";
        Rewards.Offer(call, id, "OpenDialog", "EnterApp", Rewards.Summed(reward),
            new() { ["DialogName"] = "BonusKeptDialog", ["ContentText"] = text });
        ServerEvents.Find(call, id)!["Priority"] = StartOrder.Prizes;
    }

    public override void OnSignup(Call call)
    {
        // Before those that have a word of their own.
        GatherLate(call);
        var kinds = call.Player.Part(Name);
        foreach (var prize in kinds.Values.OfType<List<object?>>().SelectMany(static kept => kept).OfType<Dict>())
            Offer(call, DictionaryUtil.GetListValue(prize, "reward")!,
                DictionaryUtil.GetDictStringByKey(prize, "text"));
        kinds.Clear();
    }

    /// <summary>
    /// Who never comes back from a machine is shown one prize a day, or less. What has waited for days, or would come
    /// first today, comes together. What does more than pay can't join that, and goes before it and an invitation.
    /// </summary>
    private static void GatherLate(Call call)
    {
        var left = TakeAllLeft(call);
        // By days: who comes at the same time each evening may be a minute early.
        var tomorrow = TimeMark.DayStart(call.Now) + TimeMark.Day;
        var waiting = call.Player.Part("events").Values.OfType<Dict>().Where(static entry =>
            DictionaryUtil.GetDictStringByKey(entry, "TriggerPoint").Contains("EnterApp"))
            .ToLookup(entry => ServerEvents.Awards(call, entry).Count > 0);
        foreach (var own in waiting[false])
            // A plain notice of an event's end brings nothing.
            if (DictionaryUtil.GetLongByKey(own, "Since") < tomorrow - 3 * TimeMark.Day
                && !Equals(own["Result"], "OpenDialog"))
                own["Priority"] = StartOrder.OwnGame;
        var late = waiting[true].Where(entry => ServerEvents.EndOf(entry) < tomorrow + Rewards.Late
            || DictionaryUtil.GetLongByKey(entry, "Priority") == StartOrder.Prizes).ToList();
        if (left.Count == 0 && late is [var alone]) alone["Priority"] = StartOrder.Prizes;
        else if (left.Count + late.Count > 0)
            Offer(call, [.. left, .. late.SelectMany(entry => ServerEvents.Withdraw(call, entry))],
                "What has waited for you");
    }

    /// <summary>
    /// Who never looks at the tracks has their prizes all the same, every third day. Only a start hands them over: in
    /// the middle of play he may be just about to tap one.
    /// </summary>
    private static List<object?> TakeAllLeft(Call call)
    {
        List<object?> left = [];
        var today = TimeMark.DayStart(call.Now);
        if (today < DictionaryUtil.GetLongByKey(call.Player.State, HandedOver) + 3 * TimeMark.Day) return left;
        call.Player.State[HandedOver] = today;
        FeatureTable.Each(call, feature => left.AddRange(feature.TakeLeft(call)));
        return left;
    }

    private static List<object?>? Prizes(Call call, string kind) =>
        DictionaryUtil.GetListValue(call.Player.Part(Name), kind);
}
