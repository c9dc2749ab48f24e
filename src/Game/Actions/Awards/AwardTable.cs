using System.Collections.Concurrent;

namespace Game.Actions.Awards;

/// <summary>
/// The kinds of awards. An event adds its own from its module initializer, most of them in a line:
/// <code>
/// AwardTable.Counter("SecPickGameKey", "old-key", "Key");
/// AwardTable.Status("SecPickGameKeyBooster", "key", "Key Booster");
/// </code>
/// A kind that isn't listed is a plain <see cref="AwardNode"/>.
/// </summary>
public static class AwardTable
{
    static readonly ConcurrentDictionary<string, AwardKind> Kinds = new(StringComparer.Ordinal);

    public static bool Has(string kind) => Kinds.ContainsKey(kind);

    /// <summary>So many pieces: "X5".</summary>
    public static void Counter(string kind, string? picture = null, string? name = null, bool isReward = false) =>
        Add(kind, new AwardKind(static () => new CounterAward(), picture, name, "X{0}") { IsReward = isReward });

    /// <summary>An advantage for so many minutes: "2 HRS".</summary>
    public static void Status(string kind, string? picture = null, string? name = null, bool isReward = false) =>
        Add(kind, new AwardKind(static () => new StatusAward(), picture, name) { IsReward = isReward });

    /// <summary>A kind with a class of its own.</summary>
    public static void Add(string kind, Func<AwardNode> make, string? picture = null, string? name = null) =>
        Add(kind, new AwardKind(make, picture, name));

    public static void Add(string kind, AwardKind row)
    {
        if (!Kinds.TryAdd(kind, row)) throw new InvalidOperationException($"The award \"{kind}\" is listed twice.");
    }

    internal static string? PictureOf(string? kind) => kind == null ? null : Kinds.GetValueOrDefault(kind)?.Picture;

    public static AwardNode Make(string kind)
    {
        if (!Kinds.TryGetValue(kind, out var row)) return new();
        var node = row.Make();
        node.Kind = row;
        return node;
    }
}

/// <summary>A row of the <see cref="AwardTable"/>.</summary>
/// <param name="Picture">Null takes "AwardIcon/" and the kind from the names of pictures.</param>
/// <param name="Name">As players read it; null takes the kind's own.</param>
/// <param name="Format">Of the amount, where "AwardTexts" has none.</param>
public sealed record AwardKind(Func<AwardNode> Make, string? Picture = null, string? Name = null, string Format = "{0}")
{
    /// <summary>A currency or a booster.</summary>
    public bool IsReward { get; init; }

    /// <summary>Off for boosters that are the purchase itself, and so aren't listed beside it.</summary>
    public bool IsShowPurChase { get; init; } = true;
    public bool HasIcon { get; init; } = true;

    /// <summary>Off while the player would get nothing of it.</summary>
    public Func<bool> IsEarned { get; init; } = static () => true;
    public float IconScale { get; init; } = 1;
}
