using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// A machine as people write it: symbols with their frequencies and pays, the layout, and what it shall return. The
/// form is told in content/machines/README.md.
/// </summary>
public sealed class MachineDescription
{
    public readonly Dict Root;
    public readonly string Name;
    public readonly double Return;

    /// <summary>0 when the share of winning spins is left as it comes.</summary>
    public readonly double Hits;

    /// <summary>The normal game under the name that the game knows it by, then the others.</summary>
    public readonly List<SetDescription> Sets = [];

    /// <summary>Symbol maps that belong to no data set.</summary>
    public readonly Dictionary<string, SymbolSet> Maps = [];

    /// <summary>The grand one first.</summary>
    public readonly List<Dict> Jackpots = [];

    public MachineDescription(string text)
    {
        Root = Json.Parse(text) as Dict ?? throw new FormatException("the description isn't an object");
        Keys.Check(Root, Keys.Machine);
        Name = Root.Text("name") is { Length: > 0 } name ? name
            : throw new MachineFileException("name", "it is missing");
        Return = DictionaryUtil.GetDoubleValue(Root, 0.95, "return");
        Hits = DictionaryUtil.GetDoubleValue(Root, 0, "hits");
        Sets.Add(new SetDescription(DataSwitch.NormalMachineData, Root, Root, null));
        foreach (var (set, own) in Root.Section("sets"))
            MachineFileException.In($"sets/{set}", () =>
            {
                Keys.Check(Keys.Object(own), Keys.Set);
                Sets.Add(new SetDescription(set, Keys.Object(own), Root, Symbols));
            });
        foreach (var (map, symbols) in Root.Section("maps"))
            Maps[map] = MachineFileException.In($"maps/{map}", () => new SymbolSet(Keys.Object(symbols)));
        foreach (var level in Root.Items("jackpots"))
            MachineFileException.In($"jackpots/{Jackpots.Count}", () =>
            {
                Keys.Check(Keys.Object(level), Keys.Jackpot);
                Jackpots.Add(Keys.Object(level));
            });
    }

    /// <summary>Of the normal game.</summary>
    public SymbolSet Symbols => Sets[0].Symbols;

    /// <summary>
    /// A number as it stands, or a symbol's index: "Seven", or "Prizes.Seven" of another map or data set.
    /// </summary>
    internal string Value(string word, SymbolSet symbols)
    {
        if (word is [not (>= '0' and <= '9' or '-'), ..]
            || symbols.Exists(s => s.Name == word && !long.TryParse(word, out _)))
        {
            if (word.Split('.') is not [var map, var name]) return Keys.Write(symbols[word].Index);
            var other = Maps.GetValueOrDefault(map) ?? Sets.Find(s => s.Name == map)?.Symbols;
            return Keys.Write((other ?? throw new FormatException($"there is no map {map}"))[name].Index);
        }
        return long.TryParse(word, out _) ? word
            : throw new FormatException($"\"{word}\" is neither a whole number nor a symbol");
    }
}
