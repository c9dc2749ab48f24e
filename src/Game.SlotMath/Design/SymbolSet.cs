/*
 * Turns a map of names to descriptions into a list in the map's order, giving each symbol an index
 * that no earlier one has.
 */
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>The symbols of one map, as described. Those without an "Index" take the free numbers from 0 on.</summary>
public sealed class SymbolSet : List<SymbolDescription>
{
    public SymbolSet(Dict symbols)
    {
        // Stated numbers are gathered first, so that a symbol without one can't take a number
        // stated further down.
        var taken = symbols.Values.Select(s => DictionaryUtil.GetIntValue(s as Dict, -1, ItemManager.INDEX))
            .ToHashSet();
        var free = 0;
        foreach (var (name, value) in symbols)
            MachineFileException.In(name, () =>
            {
                var info = Keys.Object(value);
                while (taken.Contains(free)) free++;
                // With A unnumbered, B stating 0 and C unnumbered, A gets 1, B 0 and C 2.
                var index = info.GetValueOrDefault("blank") is true or "between" ? -1
                    : info.TryGetValue(ItemManager.INDEX, out var stated) ? Utilities.CastValueInt(stated) : free++;
                // A second blank fails here too, since both would have -1.
                if (Find(s => s.Index == index) is { } other)
                    throw new FormatException($"its Index is also that of {other.Name}");
                Add(new SymbolDescription(name, info, index));
            });
    }

    public SymbolDescription this[string name] =>
        Find(s => s.Name == name) ?? throw new FormatException($"there is no symbol {name}");

    /// <summary>As the machine file holds it.</summary>
    internal Dict Map() => new(this.Select(s => KeyValuePair.Create(s.Name, (object?)s.Attributes)));
}
