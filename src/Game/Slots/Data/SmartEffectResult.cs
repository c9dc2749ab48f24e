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
        foreach (var result in results.Values) result.Clear();
    }
}

public sealed class SmartEffectReelResult
{
    /// <summary>The rows whose symbols light up, in the order counted.</summary>
    public readonly List<int> symbolDisplayIndex = [];

    public int soundIndex;

    /// <summary>The reel runs longer, with its own sound.</summary>
    public bool anticipationTriggered { get; private set; }

    public void SetAnticipationTriggered(bool triggered) => anticipationTriggered = triggered;

    /// <summary>Never takes a trigger back.</summary>
    public void TriggerAnticipation(bool triggered) => anticipationTriggered |= triggered;

    public void Clear()
    {
        symbolDisplayIndex.Clear();
        anticipationTriggered = false;
        soundIndex = 0;
    }
}
