namespace Game.Slots.Data;

/// <summary>The base of machines with a card of five by five cells beside the reels.</summary>
public class CommonBingoMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    const int Side = 5;

    /// <summary>The cells of each line of the card.</summary>
    public readonly List<List<int>> mBingoLineList =
    [
        .. (DictionaryUtil.GetListValue(machineConfig.extroInfos.infos, "BingoLine") ?? []).OfType<string>()
            .Where(static line => line != "").Select(static line => Utilities.StringToListInt(line, ',')),
    ];

    /// <summary>The card's prizes are a part of the free spins that fill it.</summary>
    public override bool CreditsJoinFreeSpins => machineGameState.currentIsFreespin;

    /// <summary>This spin will complete a large bingo.</summary>
    public virtual bool CheckPlayLargeBingo() => false;

    /// <summary>This spin has brought at least so many balls.</summary>
    public virtual bool CheckGetBingoBall(int num) => false;

    /// <summary>The cells that touch one.</summary>
    public static List<int> GetShiftCoinsListByIndex(int tgtIndex)
    {
        var near = new List<int>();
        if (tgtIndex >= Side) near.Add(tgtIndex - Side);
        if (tgtIndex < Side * (Side - 1)) near.Add(tgtIndex + Side);
        if (tgtIndex % Side != Side - 1) near.Add(tgtIndex + 1);
        if (tgtIndex % Side != 0) near.Add(tgtIndex - 1);
        return near;
    }
}
