/*
 * Reads names with their weights from a dictionary and draws one of the names by weight at each
 * call.
 */
namespace Game.Slots.Data;

/// <summary>A weighted list of names.</summary>
public sealed class ResultCombination
{
    /// <summary>
    /// Shares its indexes with resultWeight: the position picked among the weights is that of the
    /// name, so both must grow together.
    /// </summary>
    public readonly List<string> results = [];
    public readonly List<int> resultWeight = [];
    public readonly int totalWeight;

    public ResultCombination(Dict info)
    {
        foreach (var name in info.Keys)
        {
            results.Add(name);
            resultWeight.Add(DictionaryUtil.GetIntValue(info, 0, name));
        }
        totalWeight = resultWeight.Sum();
    }

    /// <summary>"" when the list is empty.</summary>
    public string GetResult() =>
        results.Count == 0 ? "" : results[Weights.Pick(resultWeight, static w => w, totalWeight,
            SlotServices.Current.Random)];
}
