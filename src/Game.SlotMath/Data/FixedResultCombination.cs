/*
 * Reads a list of written-out grids from a machine file and hands them out by weight or by name.
 */
namespace Game.Slots.Data;

/// <summary>A weighted set of fixed results.</summary>
public sealed class FixedResultCombination
{
    public readonly List<FixedResult> fixedResults = [];
    public readonly int totalWeight;

    public FixedResultCombination(List<object?> info)
    {
        // An item that isn't an object is read as an empty one and still takes part, with weight
        // 1. Errors name the entry's place, counted from 0.
        foreach (var item in info)
            fixedResults.Add(MachineFileException.In($"result {fixedResults.Count}",
                () => new FixedResult(item as Dict ?? [])));
        // Summed once, so the list must not change afterwards: weights 1 and 3 give 4.
        totalWeight = fixedResults.Sum(r => r.weight);
    }

    /// <summary>One by weight; null when the set is empty.</summary>
    public FixedResult? GetFixedResult() =>
        fixedResults.Count == 0 ? null
            : fixedResults[Weights.Pick(fixedResults, static r => r.weight, totalWeight, SlotServices.Current.Random)];

    /// <summary>
    /// The first of equal names, or null.
    /// </summary>
    public FixedResult? GetFixedResultByName(string resultName) => fixedResults.Find(r => r.name == resultName);
    public List<string> GetResultNames() => fixedResults.ConvertAll(r => r.name);
}
