/*
 * Reads one weighted group of strips from a record; without a record the list stays empty and the
 * weight 0.
 */
namespace Spare.Machines;

public sealed class BecomeWildStripsGroup
{
    public readonly List<int> stripsIndex = [];
    public readonly int weight;

    /// <summary>"StripsIndex" and "Weight" are both needed.</summary>
    public BecomeWildStripsGroup(Dict? info)
    {
        if (info == null) return;
        stripsIndex = Utilities.CommaSeparateToListInt((string)info["StripsIndex"]!);
        weight = Utilities.CastValueInt(info["Weight"]);
    }
}
