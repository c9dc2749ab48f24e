/*
 * Builds the dictionary from which a machine draws one data set's grids. Make goes first through
 * the strips and the fixed grids, then gathers their names with those of the mixes, since a mix,
 * the usual draw and each conditional draw may refer only to a name among these. The row counts,
 * laid out once by reel, shape the generated strips and are the measure for fixed grids. Mistakes
 * are thrown where they are found, inside wrappers that add the key at fault.
 */
using Game.Actions.Conditions;
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// Writes where a data set's grids come from: strip sets, fixed grids, mixes of them, and the conditions that choose.
/// </summary>
sealed class DrawMaker(MachineDescription machine, SetDescription set, Tuning tuning)
{
    /// <summary>The strips that the set's own frequencies make.</summary>
    public const string Default = "default";

    /// <summary>
    /// One entry for each reel, its number of rows; a reel's position here is its index in all that
    /// follows.
    /// </summary>
    readonly int[] _rows = [.. set.Reels.SelectMany(column => column)];
    readonly StripMaker _strips = new(set.Symbols, tuning);

    public Dict Make()
    {
        var strips = new Dict { [Default] = MachineFileException.In("on",
            () => Strips(set.Own.GetValueOrDefault("on"))) };
        DictionaryUtil.MergeDictionary(strips, set.Own.Each("strips", (_, value) => Strips(value)));
        var grids = set.Own.Each("fixed", (name, value) => Grids(name, value));
        // The mixes' names are taken before any mix is built, so one mix may name another,
        // whichever is written first.
        var names = strips.Keys.Concat(grids.Keys).Concat(set.Own.Section("mixes").Keys).ToHashSet();
        var mixes = set.Own.Each("mixes", (_, text) => new Dict(Keys.Weighted(string.Join(' ', Keys.Texts(text)))
            .Select(part => KeyValuePair.Create(Known(part.Value), (object?)TableMaker.Whole(part.Weight)))));
        var raw = new Dict { ["ReelStripCombinationSet"] = strips };
        var made = new Dict { ["ResultRawData"] = raw };
        if (grids.Count > 0) raw["FixedResultCombinationSet"] = grids;
        if (mixes.Count > 0) raw["ResultCombinationSet"] = mixes;
        made["DefaultReelStrips"] = MachineFileException.In("draw", () => Known(set.Own.Text("draw", Default)));
        var conditions = new Dict();
        // The count is read before the entry is added, so names and priorities follow the written
        // order: when0 has 0, when1 has -1.
        foreach (var entry in set.Own.Items("when"))
            conditions[$"when{conditions.Count}"] = MachineFileException.In($"when/{conditions.Count}", () => new Dict
            {
                ["Priority"] = (long)-conditions.Count,
                ["Result"] = Known(Keys.Object(entry).Text("draw")),
                [ResultSelect.ConditionUnitTag] = Conditions(Keys.Object(entry)),
            });
        if (conditions.Count > 0) made["Conditions"] = new Dict { ["UserStatusCondition"] = conditions };
        return made;

        string Known(string name) =>
            names.Contains(name) ? name
                : throw new FormatException($"there are no strips, fixed grids or mix \"{name}\"");
    }

    static Dict Conditions(Dict entry)
    {
        var conditions = new Dict(entry.Where(e => e.Key != "draw"));
        // The instances are dropped: making each one only proves that its name is registered and
        // its value can be read. What is returned stays the raw keys and values.
        foreach (var (key, value) in conditions)
            MachineFileException.In(key, () => TypeUtil.IsRegistered(ConditionTable.Prefix + key)
                ? TypeUtil.GetInstanceByName<ConditionItem>(ConditionTable.Prefix, key, value)
                : throw new FormatException("there is no such condition"));
        return conditions;
    }

    // Frequencies that differ from the set's, or strips that are written out.
    List<object?> Strips(object? value)
    {
        if (value is not (null or Dict))
        {
            var written = Keys.Texts(value);
            return [.. _rows.Select((_, reel) => _strips.Write(Keys.Weighted(written[set.Place(written.Count, reel)])
                .ConvertAll(stop => (set.Symbols[stop.Value], stop.Weight))))];
        }
        // Looked up only so that a name without a symbol fails here.
        foreach (var name in (value as Dict ?? []).Keys) _ = set.Symbols[name];
        // The & comes after the +, so each step is cut to 24 bits and the next product can't
        // overflow. The same name gives the same seed in every run: "A" gives 17 * 31 + 65 = 592.
        var seed = machine.Name.Aggregate(17, (sum, c) => sum * 31 + c & 0xFFFFFF);
        // Twice as long a strip where frequencies are to be shifted between reels.
        var length = machine.Hits > 0 ? 2 : 1;
        return [.. _rows.Select((rows, reel) =>
            _strips.Make([.. set.Symbols.Select(s => set.On(s, reel, value as Dict) * length)], rows, reel, seed))];
    }

    // "Seven Bar Bar; Seven Bell Bar; Seven Bar Bell: 3": the reels from row 0 on, and perhaps a weight.
    List<object?> Grids(string name, object? value) =>
    [
        .. Keys.Texts(value).Select((text, i) =>
        {
            var parts = text.Split(':');
            var reels = Array.ConvertAll(parts[0].Split(';'), Keys.Words);
            // Compares the number of reels and the height of each at once: for rows 3,3,3 both a
            // missing reel and a reel of four symbols fail.
            if (!reels.Select(reel => reel.Length).SequenceEqual(_rows))
                throw new FormatException($"\"{text}\" isn't a grid of {string.Join(',', _rows)} rows");
            return new Dict
            {
                ["Name"] = name + Keys.Write(i + 1),
                ["Weight"] = parts.Length > 1 ? TableMaker.Whole(Keys.Number(parts[1])) : 1,
                ["Data"] = string.Join(';',
                    reels.Select(r => string.Join(',', r.Select(s => machine.Value(s, set.Symbols))))),
            };
        }),
    ];
}
