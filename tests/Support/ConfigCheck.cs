/*
 * Reads the server's JSON files and reports names that nothing in the game answers to. Problems
 * walks the files; for each, Names gathers pairs of kind and name from the parsed tree, Exists
 * looks them up, and LineOf finds the line to report. The tables to look in are the game's own,
 * the server's content, the screens' file names and the words quoted in source code. They are lazy
 * and shared, so they are read once, when first needed.
 */
using System.Text.RegularExpressions;
using Game.Actions.Awards;
using Game.Actions.Conditions;

namespace Support;

/// <summary>
/// Finds the actions, conditions, awards, dialogs and enter points that the server's files name and the game lacks.
/// </summary>
public static partial class ConfigCheck
{
    static string Root => Engine.Files.Content.Root;

    /// <summary>
    /// The game's assemblies are loaded before the content is read, and whoever needs the game's
    /// tables asks for this value first.
    /// </summary>
    internal static readonly Lazy<Server.Content> Whole = new(static () =>
    {
        GameAssemblies.Load();
        return new(Path.Combine(Root, "server"), new Server.Machines(Path.Combine(Root, "machines")));
    });

    static readonly Lazy<List<string>> Screens =
        new(static () => [.. Files("screens", "*.xml").Select(file => Path.GetFileNameWithoutExtension(file))]);

    /// <summary>An enter point is whatever the game's code or a screen announces: no table has them.</summary>
    static readonly Lazy<HashSet<string>> Quoted = new(static () =>
    [
        .. new[] { "Game.Base", "Game.SlotMath", "Game", "Events" }
            .SelectMany(static project => Files("../src/" + project, "*.cs")).Concat(Files("screens", "*.xml"))
            .SelectMany(file => Word().Matches(File.ReadAllText(file))).Select(word => word.Groups[1].Value),
    ]);

    /// <summary>Each with file and line.</summary>
    public static List<string> Problems()
    {
        // Content that can't be read at all throws while the list is being built. Its message is
        // then the whole result, since the other checks rest on that content.
        try
        {
            return
            [
                .. Whole.Value.Problems,
                .. PromiseCheck.Problems(),
                .. Files("server", "*.json").Order(StringComparer.Ordinal)
                    .SelectMany(file => Problems("content/" + Path.GetRelativePath(Root, file).Replace('\\', '/'),
                        File.ReadAllText(file))),
            ];
        }
        catch (InvalidDataException e)
        {
            return [e.Message];
        }
    }

    public static IEnumerable<string> Problems(string file, string text)
    {
        // Names and Exists ask the game's tables, so the assemblies must be loaded even when this
        // overload is called by itself.
        _ = Whole.Value;
        object? tree;
        try
        {
            tree = Json.Parse(text);
        }
        catch (FormatException e)
        {
            return [$"{file}: {e.Message}"];
        }
        // The file's name serves as the outermost key, so entries at the top of a QMActions.json
        // are read like those of a section of that name.
        var names = Names(Path.GetFileNameWithoutExtension(file), "", tree).Distinct().ToList();
        // A name that is a banner's point anywhere in the file is let off, and with it every
        // BannerPoint pair. The other kinds go on to Exists.
        return names.Where(named => !names.Contains((Kind.BannerPoint, named.Name)))
            .Where(named => named.Name != "" && !Exists(named.Kind, named.Name))
            .Select(named => $"{file}:{LineOf(named.Name, text)}: no {Words[(int)named.Kind]} '{named.Name}'");
    }

    enum Kind { ActionType, Action, Condition, Award, Dialog, EnterPoint, BannerPoint }

    /// <summary>
    /// Indexed by Kind, so the order must be that of the enum. BannerPoint needs no word, because
    /// such names are filtered out before a message is made.
    /// </summary>
    static readonly string[] Words = ["action", "action", "condition", "award", "dialog", "enter point"];

    /// <summary>Awards that stand for something else by the time they are shown.</summary>
    static readonly string[] NeverShown = ["IndieGameWildCard", "rewardType"];

    /// <summary>Awards that their own feature reads.</summary>
    static readonly string[] SettledApart =
    [
        "LeaguesPrizePool", "BrixaLottoJackpot", "Coupon", "GoldenStamp", "DiamondStamp", "Addition", "Empty",
        "SnakeLadderGameUp", "WinAll",
    ];

    /// <summary>
    /// An award has to pass on both sides: the game can show it or never has to, and the server can
    /// grant it or a feature settles it. A dialog "Shop" is found in a screen "Shop" or
    /// "Lobby.Shop", but not in "BigShop".
    /// </summary>
    static bool Exists(Kind kind, string name) => kind switch
    {
        Kind.ActionType => ActionTable.Has(name),
        Kind.Action => ActionTable.Has(name) || Whole.Value.Section("QMActions").ContainsKey(name),
        Kind.Condition => ConditionTable.Has(name),
        Kind.Award => (AwardTable.Has(name) || NeverShown.Contains(name))
            && (Server.Economy.Awards.Has(name) || SettledApart.Contains(name)),
        Kind.Dialog => Screens.Value.Exists(screen => screen == name
            || screen.EndsWith("." + name, StringComparison.Ordinal)),
        _ => Quoted.Value.Contains(name),
    };

    /// <summary>What a value and all below it name. What a name stands for is told by the keys around it.</summary>
    static IEnumerable<(Kind Kind, string Name)> Names(string key, string above, object? value)
    {
        // A list passes its own key on to its elements, so an entry is read the same way alone or
        // in a list.
        if (value is List<object?> list) return list.SelectMany(element => Names(key, above, element));
        if (value is not Dict entry) return [];
        // A field that is missing or no text gives an empty name, which Problems drops later.
        string Text(string field) => entry.GetValueOrDefault(field) as string ?? "";
        List<(Kind, string)> own = [(Kind.Dialog, Text("DialogName"))];
        // "Type" may name an action or an award. The place decides first; elsewhere a "Count"
        // makes it an award, unless the game has an action of that name.
        if (above == "QMActions" || key == "ButtonAction") own.Add((Kind.ActionType, Text("Type")));
        else if (entry.ContainsKey("Count") && !ActionTable.Has(Text("Type"))) own.Add((Kind.Award, Text("Type")));
        // Other selections have a "Result" too, which is theirs to read.
        if (entry.ContainsKey("Para") || entry.ContainsKey("TriggerPoint")
            || Text("Result").StartsWith("Open", StringComparison.Ordinal))
            own.Add((Kind.Action, Text("Result")));
        // One field may hold several points: "A, B" gives A and B.
        own.AddRange(Text("TriggerPoint").Split(',')
            .Select(point => (IsBanner(entry) ? Kind.BannerPoint : Kind.EnterPoint, point.Trim())));
        if (above == "EnterEvents")
        {
            // Under EnterEvents the key itself is the point. One banner among its entries is
            // enough to make it a banner's point.
            var events = entry.Values.OfType<Dict>().ToList();
            own.Add((events.Exists(IsBanner) ? Kind.BannerPoint : Kind.EnterPoint, key));
            own.AddRange(events.Select(configured =>
                (Kind.Action, DictionaryUtil.GetDictStringByKey(configured, "Result"))));
        }
        // Here the keys are the conditions' names, not their values.
        if (key == ResultSelect.ConditionUnitTag || above == "PresetConditionUnitDict")
            own.AddRange(entry.Keys.Select(condition => (Kind.Condition, condition)));
        // One level down, this key becomes the one above.
        return own.Concat(entry.SelectMany(below => Names(below.Key, key, below.Value)));
    }

    /// <summary>In the lobby or in the list of events. A tap runs it, so its point needn't ever come.</summary>
    static bool IsBanner(Dict entry) =>
        DictionaryUtil.GetDictionaryValue(entry, "Para") is { } para
            && (para.ContainsKey("carouselAd") || para.ContainsKey("EventListDict"));

    /// <summary>
    /// Looks for the name between quotes or commas, so that a longer name containing it doesn't
    /// match. The line is that of the first such place, or 1 if there is none.
    /// </summary>
    static int LineOf(string name, string text) =>
        text.AsSpan(0, Regex.Match(text, $"[\",]{Regex.Escape(name)}[\",]").Index).Count('\n') + 1;

    internal static IEnumerable<string> Files(string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Combine(Root, folder), pattern, SearchOption.AllDirectories);

    /// <summary>
    /// Takes just quoted texts made up wholly of letters, digits and underscores; the group leaves
    /// out the quotes.
    /// </summary>
    [GeneratedRegex("\"(\\w+)\"")]
    private static partial Regex Word();
}
