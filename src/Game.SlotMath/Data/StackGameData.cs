namespace Game.Slots.Data;

/// <summary>The symbol that the stacks of each reel have become.</summary>
public class StackGameAward : GameAward
{
    public List<int> vs { get; set; } = [];
}

/// <summary>All stack symbols of a reel become the same symbol; one draw decides for all reels.</summary>
public class StackGameData(string name, Dict? gameInfos) : ReplaceGameData(name, gameInfos)
{
    public const string IsStack = "IsStack";
    public const string BASE_GAME_STACK = "ListIntBaseGameStack", Free_GAME_STACK = "ListIntFreeGameStack";

    public StackGameAward stackGameAward = new();

    public override GameAward GetGameAward() => stackGameAward;
    public override void SetGameAward(string awardInfo) => stackGameAward = Read<StackGameAward>(awardInfo);

    /// <summary>A symbol for each reel: the table's own list.</summary>
    public List<int> ReplaceStackInfo(MachineData machineData)
    {
        var tables = machineData.machineConfig.extroInfos;
        var free = machineData.machineGameState.isFreerun ? tables.GetRandomListInt(Free_GAME_STACK) : null;
        return free ?? tables.GetRandomListInt(BASE_GAME_STACK) ?? [];
    }

    public override void ChangeValueOnCreateRaw(MachineData machineData)
    {
        stackGameAward.vs = ReplaceStackInfo(machineData);
        var strips = machineData.resultData.RandomStrips;
        for (var reel = 0; reel < strips.Count; reel++)
        {
            var window = strips.GetStripResults(reel)!;
            for (var row = 0; row < window.Count; row++) window[row] = GetNewValue(machineData, reel, window[row]);
        }
    }

    public override int GetNewValue(MachineData machineData, int stripIndex, int oldValue) =>
        stripIndex < stackGameAward.vs.Count && machineData.itemManager.HasTag(oldValue, IsStack)
            ? stackGameAward.vs[stripIndex]
            : oldValue;
}
