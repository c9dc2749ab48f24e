using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// One data set of a description. Grid, lines, credits and rules that it doesn't name are the normal game's.
/// </summary>
public sealed class SetDescription
{
    readonly Dict _root;

    public readonly string Name;

    /// <summary>What it says itself.</summary>
    public readonly Dict Own;

    public readonly SymbolSet Symbols;

    /// <summary>The rows of each reel; with several lists, columns of reels.</summary>
    public readonly List<List<int>> Reels;

    internal SetDescription(string name, Dict own, Dict root, SymbolSet? normal)
    {
        (Name, Own, _root) = (name, own, root);
        Reels = MachineFileException.In("reels",
            () => Utilities.StringToListListInt(From("reels").Text("reels", "3,3,3,3,3")));
        Symbols = normal != null && !own.ContainsKey("symbols") && !own.ContainsKey("change") ? normal
            : MachineFileException.In("symbols", () => new SymbolSet(Changed(From("symbols").Section("symbols"))));
        if (Symbols.Count == 0) throw new MachineFileException("symbols", "there are none");
    }

    /// <summary>Credits per bet.</summary>
    public double Coins => DictionaryUtil.GetDoubleValue(From("coins"), 1, "coins");

    /// <summary>Rules name symbols: a set with symbols of its own takes none over.</summary>
    public List<object?> Rules => (Own.ContainsKey("symbols") ? Own : From("rules")).Items("rules");

    /// <summary>The section that decides about a key.</summary>
    public Dict From(string key) => Own.ContainsKey(key) ? Own : _root;

    /// <summary>How often a symbol is on a reel. A set that names frequencies of its own has only those.</summary>
    /// <param name="differences">Of one of its named strip sets.</param>
    internal double On(SymbolDescription symbol, int reel, Dict? differences = null)
    {
        var on = differences?.GetValueOrDefault(symbol.Name) ?? Own.GetValueOrDefault("on") switch
        {
            Dict own => own.GetValueOrDefault(symbol.Name),
            null => symbol.On,
            var written => Keys.Weighted(Keys.Texts(written)[Place(Keys.Texts(written).Count, reel)])
                .Where(stop => stop.Value == symbol.Name).Sum(stop => stop.Weight),
        };
        if (on is not string text) return on is double share ? share : Utilities.CastValueInt(on);
        var each = text.Split(',');
        return MachineFileException.In(symbol.Name, () => Keys.Number(each[Place(each.Length, reel)]));
    }

    /// <summary>
    /// Which of so many values is a reel's: there is one for all, one for each column, or one for each reel.
    /// </summary>
    internal int Place(int values, int reel)
    {
        if (values == 1) return 0;
        if (Reels.Count > 1 && values == Reels.Count)
            return Reels.SelectMany((column, x) => column.Select(_ => x)).ElementAt(reel);
        return reel < values ? reel : throw new FormatException($"there is nothing for reel {reel}");
    }

    Dict Changed(Dict symbols)
    {
        var changed = new Dict(symbols);
        foreach (var (name, change) in Own.Section("change"))
            changed[name] = DictionaryUtil.MergeDictionary(new Dict(symbols.Section(name)), Keys.Object(change));
        return changed;
    }
}
