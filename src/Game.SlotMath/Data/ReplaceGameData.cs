namespace Game.Slots.Data;

/// <summary>A post game that replaces symbols: in the result, and on the strips while they run.</summary>
public class ReplaceGameData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    /// <summary>For what only passes by on running reels: it must not use up the draws of the next result.</summary>
    protected Random Passing { get; } = new SlotRandom(1);

    /// <summary>The symbol that a running reel shows in place of its strip's.</summary>
    public virtual int GetNewValue(MachineData machineData, int stripIndex, int oldValue) => oldValue;
}
