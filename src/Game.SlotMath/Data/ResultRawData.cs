/*
 * Loads three kinds of named sets and resolves a name to strips, a fixed result or both names and
 * picks. GetSelectedResult tries the lists of lists first, then combinations, strip sets and fixed
 * results; for a combination, Pick draws a member and looks that up in turn. ResultData uses the
 * selection to choose its working strips and the result laid on them.
 */
namespace Game.Slots.Data;

/// <summary>
/// The named strip sets and fixed results of a result data set, and the weighted lists of their names.
/// </summary>
public sealed class ResultRawData
{
    /// <summary>Combinations whose name contains this list other combinations.</summary>
    public const string CombSetRandom = "CombSetRandom";

    /// <summary>
    /// Selections refer to these same objects, not to copies.
    /// </summary>
    public readonly Dictionary<string, RandomStripCombination<int>> reelStripCombinations = [];
    public readonly Dictionary<string, FixedResultCombination> fixedResultCombinations = [];
    public readonly Dictionary<string, ResultCombination> resultCombinations = [];
    public readonly Dictionary<string, ResultCombination> resultCombSetRandom = [];

    public ResultRawData(Dict? info)
    {
        foreach (var (name, set) in DictionaryUtil.GetDictionaryValue(info, "ReelStripCombinationSet") ?? [])
            reelStripCombinations[name] = MachineFileException.In($"strips {name}",
                () => new RandomStripCombination<int>(set as List<object?>));
        // A set that isn't a list is refused with an exception, while a combination that isn't a
        // dictionary becomes an empty one.
        foreach (var (name, set) in DictionaryUtil.GetDictionaryValue(info, "FixedResultCombinationSet") ?? [])
            fixedResultCombinations[name] = MachineFileException.In($"fixed results {name}", () =>
                new FixedResultCombination(set as List<object?>
                    ?? throw new FormatException($"{set ?? "nothing"} isn't a list")));
        foreach (var (name, set) in DictionaryUtil.GetDictionaryValue(info, "ResultCombinationSet") ?? [])
        {
            // The name alone decides, case included, so no name can stand in both dictionaries.
            var combinations = name.Contains(CombSetRandom, StringComparison.Ordinal)
                ? resultCombSetRandom : resultCombinations;
            combinations[name] = MachineFileException.In($"combination {name}",
                () => new ResultCombination(set as Dict ?? []));
        }
    }

    /// <summary>
    /// Makes its own weighted picks at every call. A name that stands for nothing gives an empty selection.
    /// </summary>
    public SelectedResult GetSelectedResult(string? rName)
    {
        // An empty stripName tells ResultData to leave its working strips as they are.
        var selected = new SelectedResult("", null, null);
        if (rName == null) return selected;
        // Two draws: the outer list gives the name of a combination, and Pick draws from that. The
        // selection's rName is then the inner name, not the one asked for.
        if (resultCombSetRandom.TryGetValue(rName, out var outer) && outer.GetResult() is var inner
            && resultCombinations.TryGetValue(inner, out var comb))
            Pick(selected, inner, comb);
        // The order settles shared names: a combination hides a strip set, which hides a fixed
        // result set.
        if (resultCombinations.TryGetValue(rName, out comb))
        {
            Pick(selected, rName, comb);
        }
        else if (reelStripCombinations.TryGetValue(rName, out var strips))
        {
            selected.stripName = rName;
            selected.randomStripCombination = strips;
        }
        else if (fixedResultCombinations.TryGetValue(rName, out var results))
        {
            // Named directly, a fixed result set fills stripName but brings no strips.
            selected.stripName = rName;
            selected.fixedResult = results.GetFixedResult();
        }
        return selected;
    }

    public RandomStripCombination<int>? GetReelStripCombinationByName(string name) =>
        reelStripCombinations.GetValueOrDefault(name);
    public FixedResultCombination? GetFixedResultCombinationByName(string name) =>
        fixedResultCombinations.GetValueOrDefault(name);
    /// <summary>
    /// Null when no set has the name.
    /// </summary>
    public FixedResult? GetFixedResultByName(string name) => GetFixedResultCombinationByName(name)?.GetFixedResult();

    private void Pick(SelectedResult selected, string name, ResultCombination comb)
    {
        selected.rName = name;
        var member = comb.GetResult();
        if (reelStripCombinations.TryGetValue(member, out var strips))
        {
            selected.stripName = member;
            selected.randomStripCombination = strips;
        }
        else if (fixedResultCombinations.TryGetValue(member, out var results))
        {
            // Here stripName stays empty, unlike for a set named directly. A member found in
            // neither dictionary leaves only rName filled.
            selected.fixedResult = results.GetFixedResult();
        }
    }
}
