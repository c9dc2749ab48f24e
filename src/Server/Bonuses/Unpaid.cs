using System.Runtime.CompilerServices;

namespace Server.Bonuses;

/// <summary>
/// Prizes that are the player's already and wait for a dialog's COLLECT. Those that are still here at the next sign-up
/// are offered then, so that a game that has stopped in between loses nothing.
/// </summary>
public sealed class Unpaid() : Feature(Name)
{
    private const string Name = "unpaid";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Unpaid());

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
    public static void Offer(Call call, List<object?> reward, string text) =>
        Rewards.Offer(call, $"{Name}-{call.NextNumber()}", "OpenDialog", "EnterApp", reward,
            new() { ["DialogName"] = "BonusKeptDialog", ["ContentText"] = text });

    public override void OnSignup(Call call)
    {
        var kinds = call.Player.Part(Name);
        foreach (var prize in kinds.Values.OfType<List<object?>>().SelectMany(static kept => kept).OfType<Dict>())
            Offer(call, DictionaryUtil.GetListValue(prize, "reward")!,
                DictionaryUtil.GetDictStringByKey(prize, "text"));
        kinds.Clear();
    }

    private static List<object?>? Prizes(Call call, string kind) =>
        DictionaryUtil.GetListValue(call.Player.Part(Name), kind);
}
