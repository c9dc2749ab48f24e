using System.Globalization;

namespace Game.Slots.Design;

public sealed class SymbolDescription
{
    /// <summary>Keys that the maker reads; all others become attributes of the symbol.</summary>
    private static readonly string[] Own = ["on", "pays", "scatter", "spins", "opens", "jackpot", "blank", "picture", "word", "stack"];

    private readonly Dict _info;

    public readonly string Name;
    public readonly int Index;
    public readonly Dict Attributes = [];

    /// <summary>The highest pay on a line; 0 for symbols that pay none.</summary>
    public readonly double TopPay;

    public SymbolDescription(string name, Dict info, int index)
    {
        _info = info;
        Name = name;
        Index = DictionaryUtil.GetBoolValue(info, false, "blank") ? -1 : index;
        if (Index >= 0) Attributes["Index"] = (long)index;
        foreach (var (key, value) in info)
            if (!Own.Contains(key)) Attributes[key] = value;
        if (Text("picture") != "") Attributes["Picture"] = Text("picture");
        if (Text("word") != "") Attributes["Word"] = Text("word");
        TopPay = Text("pays").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(p => double.Parse(p[(p.IndexOf(':') + 1)..], CultureInfo.InvariantCulture)).DefaultIfEmpty(0).Max();
    }

    /// <summary>How many stand together on the strips.</summary>
    public int Stack => DictionaryUtil.GetIntValue(_info, 1, "stack");

    public object? On => _info.GetValueOrDefault("on");

    public string Text(string key) => DictionaryUtil.GetStringValue(_info, "", key);
}
