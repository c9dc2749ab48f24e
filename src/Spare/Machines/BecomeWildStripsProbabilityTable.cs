namespace Spare.Machines;

/// <summary>A weighted list of groups of strips, for machines that turn whole reels wild.</summary>
public sealed class BecomeWildStripsProbabilityTable
{
    public const string BECOME_WILD_STRIPS_PROBABILITY_TABLE = "GroupRandomBecomeWildStripsProbability";

    public readonly List<BecomeWildStripsGroup> becomeWildStripsGroupList = [];
    public readonly int totalWeights;

    public BecomeWildStripsProbabilityTable(List<object?>? infos)
    {
        foreach (var info in infos ?? []) becomeWildStripsGroupList.Add(new BecomeWildStripsGroup(info as Dict));
        totalWeights = becomeWildStripsGroupList.Sum(g => g.weight);
    }
}
