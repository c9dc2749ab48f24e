namespace Game.Slots.Design;

/// <summary>
/// Writes weighted tables: "Seven:50 Bar:10 -1:2", with symbols by name wherever the table holds numbers.
/// </summary>
static class TableMaker
{
    /// <summary>One of "ExtraInfos". Its name says what it holds.</summary>
    public static string Stack(MachineDescription machine, string name, object? text) =>
        name.StartsWith("Int", StringComparison.Ordinal) || name.StartsWith("ListInt", StringComparison.Ordinal)
            ? Numbers(machine, machine.Symbols, string.Join(' ', Keys.Texts(text)))
            : Write(Keys.Weighted(string.Join(' ', Keys.Texts(text))));

    /// <summary>
    /// Result data that belongs to no data set: named lists of strips, the first of them the default.
    /// </summary>
    public static Dict Results(MachineDescription machine, string name, object? value)
    {
        var symbols = machine.Maps.GetValueOrDefault(name) ?? machine.Symbols;
        var sets = new Dict();
        foreach (var (set, strips) in value as Dict ?? new Dict { [DrawMaker.Default] = value })
            sets[set] = Keys.Texts(strips).ConvertAll(object? (text) => Numbers(machine, symbols, text));
        return new Dict
        {
            ["DefaultReelStrips"] = sets.Keys.First(),
            ["ResultRawData"] = new Dict { ["ReelStripCombinationSet"] = sets },
        };
    }

    /// <summary>The game reads a weighted list's text from its end: the first entry is written last.</summary>
    public static string Write(IEnumerable<(string Value, double Weight)> entries)
    {
        var all = entries.Reverse().ToList();
        if (all.Sum(entry => entry.Weight) == 0) throw new FormatException("nothing in it can be drawn");
        return string.Join(';', all.Select(entry => $"{entry.Value},{Keys.Write(Whole(entry.Weight))}"));
    }

    public static long Whole(double weight) =>
        double.IsInteger(weight) ? (long)weight : throw new FormatException("its weights must be whole numbers");

    static string Numbers(MachineDescription machine, SymbolSet symbols, string text) =>
        Write(Keys.Weighted(text).Select(entry =>
        (string.Join(',', entry.Value.Split(',').Select(word => machine.Value(word, symbols))), entry.Weight)));
}
