/*
 * Collects what the rule sets find for each reel; SmartEffectGroup clears it and fills it again
 * for every grid.
 */
namespace Game.Slots.Data;

public sealed class SmartEffectResult
{
    public readonly Dictionary<int, SmartEffectReelResult> results = [];

    /// <summary>Any reel may be asked for.</summary>
    public SmartEffectReelResult getReelResult(int reelIndex)
    {
        if (!results.TryGetValue(reelIndex, out var result)) results[reelIndex] = result = new SmartEffectReelResult();
        return result;
    }

    public bool HasTriggerAnticipation()
    {
        foreach (var result in results.Values)
            if (result.anticipationTriggered) return true;
        return false;
    }

    public void Clear()
    {
        // Entries are emptied but stay in the dictionary for reuse, so a reel's presence in
        // results doesn't mean that it has an effect.
        foreach (var result in results.Values) result.Clear();
    }
}
