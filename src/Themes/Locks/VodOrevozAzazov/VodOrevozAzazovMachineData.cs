/*
 * Grants a respin when exactly two reels are locked, and pays jackpot symbols in the middle row.
 * DealLock clears isRespin before the base deals the locks, GetNextLockVaules sets it from the
 * lock count, and CheckRespin passes it on as the respin flag. ReCheckAward adds the jackpots if
 * the bet qualifies.
 */
using System.Runtime.CompilerServices;

namespace Themes.Locks.VodOrevozAzazov;

/// <summary>
/// Walrus Auction: two walruses hold their reels and the fourth for a respin. Tickets on the line pay their jackpots.
/// </summary>
public sealed class VodOrevozAzazovMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    const int midIndex = 2, betIndex = 10;
    const string FourthReel = "3";

    bool isRespin;

    public override void CreateRawResult()
    {
        RespinType.RespinValue = resultData.currentSelectResult.stripName == "DefaultStrip1" ? 1 : 2;
        base.CreateRawResult();
    }

    /// <summary>
    /// The two locked reels and the fourth make 3, which passes this test.
    /// </summary>
    public override bool AllIsLocked() => awardProcess.ntl.Count > 2;
    public override bool CheckLockCount() => awardProcess.nwl.Count >= 2;

    public override void DealLock()
    {
        isRespin = false;
        base.DealLock();
        // One walrus alone triggers nothing, and must not count as a feature.
        if (awardProcess.RespinsBegin && !isRespin) awardProcess.fh = -1;
    }

    public override void GetNextLockVaules()
    {
        // The count is taken before the fourth reel goes in; afterwards it could be 3 and the
        // respin would be missed.
        isRespin = awardProcess.ntl.Count == 2;
        if (isRespin) awardProcess.ntl[FourthReel] = [midIndex];
        base.GetNextLockVaules();
    }

    public override void CheckRespin() => awardProcess.trs = isRespin;

    public override void ReCheckAward()
    {
        if (BetQualifies(betIndex)) RecheckJackpotAward();
    }

    void RecheckJackpotAward()
    {
        // Reels are judged one by one, so two jackpot symbols bring two awards. A symbol without a
        // JackpotType reads as -1 and is passed over, while type 0 counts.
        for (var reel = 0; reel < resultData.RandomStrips.Count; reel++)
            if (itemManager.elementInfos.GetValueOrDefault(resultData.RandomStrips.GetResultValue(reel, midIndex))
                    is { isJackpot: true } symbol && symbol.getIntValue("JackpotType", -1) is >= 0 and var type)
                awardResult.AddJackpotAward(
                    type, GetJackpotAwardWithCoins(type), $"Jackpot_{type}", reel, midIndex, true);
    }

    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<VodOrevozAzazovMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<VodOrevozAzazovBonusData>(DataSwitch.ClassPrefix);
    }
}
