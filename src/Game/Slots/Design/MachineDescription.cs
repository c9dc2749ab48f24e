using System.Globalization;
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// A machine as people write it: symbols with their frequencies and pays, the layout, and what it shall return. The form is
/// told in content/machines/README.md.
/// </summary>
public sealed class MachineDescription
{
    public readonly Dict Root;
    public readonly string Name;
    public readonly double Return;

    /// <summary>0 when the share of winning spins is left as it comes.</summary>
    public readonly double Hits;

    /// <summary>Credits per bet.</summary>
    public readonly double Coins;

    public readonly List<SymbolDescription> Symbols = [];

    /// <summary>Of the jackpots, in bets, the grand one first.</summary>
    public readonly List<double> Pools = [];

    public MachineDescription(string text)
    {
        Root = Json.Parse(text) as Dict ?? throw new FormatException("the description isn't an object");
        Name = DictionaryUtil.GetStringValue(Root, "", "name");
        Return = DictionaryUtil.GetDoubleValue(Root, 0.95, "return");
        Hits = DictionaryUtil.GetDoubleValue(Root, 0, "hits");
        Coins = DictionaryUtil.GetDoubleValue(Root, 1, "coins");
        foreach (var (name, symbol) in DictionaryUtil.GetDictionaryValue(Root, "symbols") ?? throw new MachineFileException(Name, "there are no symbols"))
            Symbols.Add(new SymbolDescription(name, symbol as Dict ?? [], Symbols.Count(s => s.Index >= 0)));
        foreach (var level in DictionaryUtil.GetListValue(Root, "jackpots") ?? []) Pools.Add(DictionaryUtil.GetDoubleValue(level as Dict, 0, "pool"));
    }

    /// <summary>The normal game under the name that the game knows it by, then the others.</summary>
    public IEnumerable<(string Name, Dict Set)> Sets =>
        (DictionaryUtil.GetDictionaryValue(Root, "sets") ?? []).Select(s => (s.Key, s.Value as Dict ?? [])).Prepend((DataSwitch.NormalMachineData, Root));

    public SymbolDescription Symbol(string name) => Symbols.Find(s => s.Name == name) ?? throw new MachineFileException(Name, $"there is no symbol {name}");

    /// <summary>"3:5 4:15 5:50".</summary>
    public static Dict Counts(string text, Func<string, object> value)
    {
        var counts = new Dict();
        foreach (var piece in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (piece.Split(':') is not [var count, var worth]) throw new FormatException($"\"{piece}\" isn't a count, a colon and a value");
            counts[int.Parse(count, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)] = value(worth);
        }
        return counts;
    }
}
