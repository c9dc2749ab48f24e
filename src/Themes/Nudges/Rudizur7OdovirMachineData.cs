using System.Runtime.CompilerServices;

namespace Themes.Nudges;

/// <summary>
/// Beanstalk Sevens: a ladder of wilds on the middle reel: it steps on, rung by rung, while the outer reels respin.
/// </summary>
public class Rudizur7OdovirMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Rudizur7OdovirMachineData>(DataSwitch.ClassPrefix);

    public const int Ladder = 1;

    /// <summary>The rungs' symbols in the order of the strip: up to the best and down again.</summary>
    readonly List<int> respinList =
        Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(machineConfig.extroInfos.infos, "RespinList") ?? []);

    public override void CreateRawResult()
    {
        var respin = machineGameState.currentIsRespin;
        if (respin && awardProcess.lfht-- > 0) CheckMove();
        resultData.RandomStrips.ExcludeResultReelIndexes = respin ? [Ladder] : null;
        base.CreateRawResult();
        const int middle = DrumRules.Middle;
        if (respin || this.At(Ladder, middle) is not { isWild: true, Index: var rung }) return;
        if (this.IsWild(Ladder, middle + 1)) Push(rung, this.At(Ladder, middle + 1)!.Index > rung);
        else if (this.IsWild(Ladder, middle - 1)) Push(rung, this.At(Ladder, middle - 1)!.Index < rung);
    }

    public void CheckMove() => resultData.RandomStrips.MoveReelResult(Ladder, 1);

    /// <summary>
    /// One respin for each rung that is still to come. A rung that the list doesn't have there starts none.
    /// </summary>
    /// <param name="reverse">It lies beyond the best one.</param>
    public void Push(int lastValue, bool reverse)
    {
        var from = reverse ? 4 : 1;
        if (from >= respinList.Count) return;
        var at = respinList.IndexOf(lastValue, from, Math.Min(4, respinList.Count - from));
        if (at >= 0 && at < respinList.Count - 1) awardProcess.lfht = respinList.Count - 1 - at;
    }

    public override void ChangeStateInfo() => awardProcess.fh = this.RespinPhase();

    public override bool CheckData(RtpLevel.LevelItem? levelItem, double currentWin) => levelItem?.NeedCreate(
        awardProcess.lfht > 0, currentWin / machineGameState.currentBetNumber,
            awardResult.GetJackpotWinAwardPayLine() != null) == true;

    public override void CheckRespin() => awardProcess.trs = awardProcess.lfht > 0;
}
