namespace Game.Slots.Data;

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
