using Game.Slots.Data;

namespace Game.Slots.Design;

public sealed class SymbolDescription
{
    readonly Dict _info;

    public readonly string Name;

    /// <summary>-1 for the blank.</summary>
    public readonly int Index;

    public readonly Dict Attributes = [];

    /// <summary>Its rank for the tuner: the highest pay on a line, or what it is said to be worth; else 0.</summary>
    public readonly double TopPay;

    public SymbolDescription(string name, Dict info, int index)
    {
        Keys.Check(info, Keys.Symbol, capitalsPass: true);
        (_info, Name, Index) = (info, name, index);
        if (Index != -1) Attributes[ItemManager.INDEX] = (long)index;
        foreach (var (key, value) in info.Where(i => !Keys.Symbol.Contains(i.Key)).Concat(info.Section("attributes")))
            Attributes[key] = value;
        if (Text("picture") != "") Attributes["Picture"] = Text("picture");
        if (Text("word") != "") Attributes["Word"] = Text("word");
        var pays = Keys.Counts(Text("pays"), pay => pay).Values.Cast<double>();
        TopPay = DictionaryUtil.GetDoubleValue(info, pays.DefaultIfEmpty(0).Max(), "worth");
    }

    /// <summary>How many stand together on the strips.</summary>
    public int Stack => DictionaryUtil.GetIntValue(_info, 1, "stack");

    /// <summary>The blank that stands between any two other symbols.</summary>
    public bool IsBetween => _info.GetValueOrDefault("blank") is "between";

    public object? On => _info.GetValueOrDefault("on");

    public string Text(string key) => _info.Text(key);
}
