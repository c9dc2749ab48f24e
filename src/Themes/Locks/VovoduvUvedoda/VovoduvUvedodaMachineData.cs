using System.Runtime.CompilerServices;

namespace Themes.Locks.VovoduvUvedoda;

/// <summary>
/// Cauldron Hollow: each new flame heats the cauldron and adds to its pot, which the wheel multiplies at a hundred. In
/// free spins flames climb a ladder of jackpots instead, whose top ends them.
/// </summary>
public sealed class VovoduvUvedodaMachineData : PairRespinMachineData
{
    public const int FreespinBetIndex = 10, mMaxBonusCount = 100;

    /// <summary>The jackpot below the ladder: it pays only outside free spins, and without a dialog.</summary>
    public const int Ground = 5;

    const double PotShare = 0.015;

    /// <summary>An award of so many spins only prolongs a run.</summary>
    const int RetriggerOnly = 3;

    readonly Kept<int> _meter;
    readonly Kept<double> _pot;

    public VovoduvUvedodaMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName) =>
        (_meter, _pot) = (Keep<int>("VovoduvUvedodaBonusCount"), Keep<double>("VovoduvUvedodaBonusCoins"));

    public int mBonusCount => _meter.Value;
    public double mBonusCoins => _pot.Value;

    /// <summary>Flames towards the next jackpot.</summary>
    public int mFreespinCount { get; private set; }

    /// <summary>The jackpot last won in this run.</summary>
    public int mJackkpotIndex { get; private set; } = Ground;

    public VovoduvUvedodaBonusAward Wheel => (VovoduvUvedodaBonusAward)bonusGameData!.GetGameAward();

    public int GetNeedCountByJackpot(int jackpotIndex) => DictionaryUtil.GetIntValue(
        machineConfig.extroInfos.infos, 1, "NeedCount", LinkPostGameAward.Key(jackpotIndex));

    /// <summary>The pot is in coins already.</summary>
    public override double GetBonusGameWin() => GetBonusGameWinWithOutBet();

    public override void ReCheckAward()
    {
        var flames = bonus.Values.Sum(rows => rows.Count);
        if (machineGameState.currentIsFreespin)
        {
            Climb(flames);
            return;
        }
        _meter.Value += flames;
        _pot.Value += machineGameState.currentBetNumber * flames * PotShare;
        if (awardResult.GetFreespinwin() is [{ v: RetriggerOnly } line, ..]) awardResult.awardPayLineInfo.Remove(line);
    }

    // Free spins are never drawn again, so the ladder needs no record.
    void Climb(int flames)
    {
        if (awardResult.GetJackpotWinAwardPayLine() is { jackpotIndex: Ground } line)
        {
            awardResult.v -= line.v;
            awardResult.awardPayLineInfo.Remove(line);
        }
        var next = mJackkpotIndex - 1;
        if (next >= 0 && (mFreespinCount += flames) >= GetNeedCountByJackpot(next))
        {
            (mFreespinCount, mJackkpotIndex) = (mFreespinCount - GetNeedCountByJackpot(next), next);
            awardResult.AddJackpotAward(next, GetJackpotAwardWithCoins(next), $"Jackpot_{next}",
                SymbolsAt(bonus).Select(flame => flame.Cell), true);
        }
        if (mJackkpotIndex > 0) return;
        machineGameState.leftFreespinTime = 0;
        awardResult.awardPayLineInfo.RemoveAll(award => award.IsFreespinAward());
    }

    public override void CheckWinBonus()
    {
        Wheel.bs = 0;
        if (_meter.Value < mMaxBonusCount) return;
        (awardProcess.wb, Wheel.bs, _pot.Value) = (true, _pot.Value, 0);
        _meter.Value -= mMaxBonusCount;
    }

    public static int FreeSpinsAt(long bet) =>
        bet >= BetConfig.GetInstance().MaxSubBetForCurrentLevel(FreespinBetIndex) ? 9 : 7;

    public override void CheckHitFreespin()
    {
        base.CheckHitFreespin();
        if (!hitFreespin || machineGameState.currentIsFreespin) return;
        (mFreespinCount, mJackkpotIndex) = (0, Ground);
        awardProcess.wfst = awardResult.GetFreespinwin().Count * FreeSpinsAt(machineGameState.currentBetNumber);
    }

    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<VovoduvUvedodaMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<VovoduvUvedodaBonusData>(DataSwitch.ClassPrefix);
    }
}
