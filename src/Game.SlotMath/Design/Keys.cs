using System.Globalization;
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// The keys that a description knows, and the short forms of their values. Any other key is a mistake.
/// </summary>
static class Keys
{
    /// <summary>Read by the server for the lobby; they never reach the machine file.</summary>
    public static readonly string[] Lobby = ["card", "feature", "place", "level", "tag", "large", "info"];

    /// <summary>Of machines and symbols: what changes no result, and so asks for no tuning.</summary>
    public static readonly string[] Looks = ["title", "palette", "picture", "word", "explains", "tensionOnLines"];

    public static readonly string[] Set =
    [
        "class", "coins", "reels", "lines", "pay", "layout", "rules", "tension", "tensionOnLines", "symbols", "change",
        "on", "strips",
        "fixed", "mixes", "when", "draw",
    ];

    public static readonly string[] Machine =
    [
        .. Lobby, .. Set, "name", "title", "palette", "return", "hits", "fixedPays", "bets", "sets", "jackpots",
        "tables", "maps", "results", "paytables", "extra", "steering", "explains",
    ];

    // Beside these, keys with a capital first are the game's own and pass as they are.
    public static readonly string[] Symbol =
    [
        "on", "pays", "worth", "scatter", "spins", "opens", "bonus", "jackpot", "blank", "picture", "word", "stack",
        "attributes",
    ];

    public static readonly string[] Rule = ["symbols", "pays", "jackpot"];

    public static readonly string[] Jackpot =
        ["name", "pool", "MinibetShift", "AddRate", .. typeof(JackpotLevelData).GetProperties().Select(p => p.Name)];

    public static void Check(Dict section, string[] known, bool capitalsPass = false)
    {
        foreach (var key in section.Keys)
            if (!known.Contains(key) && !(capitalsPass && key is [>= 'A' and <= 'Z', ..]))
                throw new MachineFileException(key, $"no such key; there are: {string.Join(", ", known)}");
    }

    public static string Text(this Dict section, string key,
        string fallback = "") => section.GetValueOrDefault(key) switch
    {
        null => fallback,
        string text => text,
        _ => throw new MachineFileException(key, "it must be a text"),
    };

    public static Dict Section(this Dict section, string key) =>
        section.GetValueOrDefault(key) is not { } value ? []
            : value as Dict ?? throw new MachineFileException(key, "it must be an object");

    public static List<object?> Items(this Dict section, string key) =>
        section.GetValueOrDefault(key) is not { } value ? []
            : value as List<object?> ?? throw new MachineFileException(key, "it must be a list");

    /// <summary>Makes something of each member of a section; an error names the member.</summary>
    public static Dict Each(this Dict section, string key, Func<string, object?, object?> make)
    {
        var made = new Dict();
        foreach (var (name, value) in section.Section(key))
            made[name] = MachineFileException.In($"{key}/{name}", () => make(name, value));
        return made;
    }

    public static Dict Object(object? value) => value as Dict ?? throw new FormatException("it must be an object");

    /// <summary>One text, or a list of them.</summary>
    public static List<string> Texts(object? value) => value is List<object?> list
        ? [.. list.SelectMany(Texts)]
        : [value as string ?? throw new FormatException("it must be a text or a list of texts")];

    public static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>"A:50 B:3 C": a weight is 1 where none is written.</summary>
    public static List<(string Value, double Weight)> Weighted(string text) =>
    [
        .. Words(text).Select(word => word.Split(':') switch
        {
            [var value] => (value, 1),
            [var value, var weight] when Number(weight) >= 0 => (value, Number(weight)),
            _ => throw new FormatException($"\"{word}\" isn't a value, a colon and a weight"),
        }),
    ];

    /// <summary>"3:5 4:15 5:50".</summary>
    public static Dict Counts(string text, Func<double, object> value)
    {
        var counts = new Dict();
        foreach (var piece in Words(text))
        {
            if (piece.Split(':') is not [var count, var worth])
                throw new FormatException($"\"{piece}\" isn't a count, a colon and a value");
            counts[Write(int.Parse(count, CultureInfo.InvariantCulture))] = value(Number(worth));
        }
        return counts;
    }

    public static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
    public static string Write(long number) => number.ToString(CultureInfo.InvariantCulture);
}
