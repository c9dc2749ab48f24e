using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>Turns the symbols' names in a red screen's "PayResults" into places on the machine's own strips.</summary>
static class StopMaker
{
    /// <param name="extra">The file's "ExtraInfos".</param>
    /// <param name="draws">The normal data set's result data.</param>
    public static void Place(Dict extra, Dict draws, SymbolSet symbols)
    {
        if (DictionaryUtil.GetDictionaryValue(extra, "PostGame", "Data", "PayResults") is not { } named) return;
        // A strip is written from its last place to its first.
        var strips = DictionaryUtil.GetListValue(draws, "ResultRawData", "ReelStripCombinationSet", "default")!
            .ConvertAll(strip => $"{strip}".Split(';').Reverse().Select(stop => stop.Split(',')[0]).ToArray());
        var placed = new Dict();
        foreach (var (name, sets) in named)
            placed[name] = MachineFileException.In($"PayResults/{name}",
                () => string.Join(';', Split($"{sets}", ';')
                    .Select(set => string.Join(',', Split(set, ',').Select(PlaceOf)))));
        // The description keeps its names: it is made again for every step of the tuning.
        var game = new Dict((Dict)extra["PostGame"]!);
        game["Data"] = new Dict((Dict)game["Data"]!) { ["PayResults"] = placed };
        extra["PostGame"] = game;

        string PlaceOf(string symbol, int reel) => symbol == "*" ? "-1"
            : Array.IndexOf(strips[reel], Keys.Write(symbols[symbol].Index)) is >= 0 and var place ? Keys.Write(place)
            : throw new FormatException($"{symbol} isn't on reel {reel}");
    }

    static string[] Split(string text, char at) =>
        text.Split(at, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
}
