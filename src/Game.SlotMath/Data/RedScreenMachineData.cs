/*
 * Shares one list of stops with its post game, which takes the first off at each spin; what
 * remains decides whether a respin follows, and CheckData may shorten it.
 */
namespace Game.Slots.Data;

/// <summary>Respins as long as its <see cref="RedScreenPostGame"/> has stops queued.</summary>
public class RedScreenMachineData : MachineData
{
    public RedScreenMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName) =>
        Queued = (postGameData as RedScreenPostGame
            ?? throw new FormatException("its PostGame must be a RedScreenPostGame")).results;

    protected List<List<int>> Queued { get; }

    public override void ClearOnRecrate() => Queued.Clear();
    public override void CheckRespin() => awardProcess.trs = Queued.Count > 0;

    /// <summary>
    /// Reads trs, so CheckRespin must come first: 0 opens a series, 1 is a respin with more to
    /// come, 2 the last respin, -1 a spin without any.
    /// </summary>
    public override void ChangeStateInfo() =>
        awardProcess.fh = machineGameState.currentIsRespin ? (awardProcess.trs ? 1 : 2) : (awardProcess.trs ? 0 : -1);

    public override bool CheckData(RtpLevel.LevelItem? levelItem, double currentWin)
    {
        if (levelItem == null) return false;
        var feature = Queued.Count > DictionaryUtil.GetIntValue(levelItem.info, 1, "FeatureLenth");
        var jackpot = awardResult.GetJackpotWinAwardPayLine() != null;
        if (levelItem.NeedCreate(feature, currentWin / machineGameState.currentBetNumber, jackpot)) return true;
        var kept = Math.Max(0, DictionaryUtil.GetIntValue(levelItem.info, 1, "Start"));
        // Cuts from the end, so the next stops stay: with 5 queued and Start 1, four go and one is
        // left.
        if (!levelItem.add && Queued.Count > kept) Queued.RemoveRange(kept, Queued.Count - kept);
        return false;
    }
}
