namespace Themes.Locks;

/// <summary>
/// Ember Mint: exactly four coins hold their reels for one respin. Each new coin at a qualifying bet fills a meter that
/// wins the pick, which pays by the average bet of those coins. The jackpots for three and four coins pay only in free
/// spins.
/// </summary>
public sealed class DadiVazazaMachineData : ReelLockMachineData
{
    public const string DadiVazazaData = "DadiVazazaData";
    public const int betIndex = 10, mMaxBonusCount = 180;

    /// <summary>The first jackpot that only free spins pay.</summary>
    public const int SmallJackpot = 6;

    /// <summary>The coins of this spin that weren't held, by reel.</summary>
    public readonly Dictionary<int, List<int>> bonus = [];

    readonly Kept<int> _meter;
    readonly Kept<AverageBet> _bets;
    long _bonusBet;

    public DadiVazazaMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        (_meter, _bets) = (KeepPlain(DadiVazazaData), Keep<AverageBet>(DadiVazazaData + "Bets"));
        // Coins from before their bets were written down count as made at the last one.
        if (_meter.Value > _bets.Value.spinCount)
            _bets.Value.Add(SlotServices.Current.Player.currentBetNumber, _meter.Value - _bets.Value.spinCount);
    }

    public int mBonusCount => _meter.Value;

    /// <summary>This spin's coins go into the meter.</summary>
    public bool Collects => bonus.Count > 0 && !machineGameState.currentIsFreespin && BetQualifies(betIndex);

    /// <summary>How many coins win a jackpot.</summary>
    public static int CoinsOf(int jackpot) => 10 - jackpot;

    public override long BonusBet => _bonusBet;

    public override Dictionary<int, List<int>> GetLockSymbols() => GetPositionByTag(ItemManager.IS_BONUS);

    public override void CheckNewLock()
    {
        var process = awardProcess;
        process.nwl.Clear();
        bonus.Clear();
        var (held, total) = (new Dictionary<string, List<int>>(), 0);
        foreach (var (reel, rows) in GetLockSymbols())
        {
            if (rows.Count == 0) continue;
            var key = LinkPostGameAward.Key(reel);
            (held[key], total) = (rows, total + rows.Count);
            var fresh = lockPosition.TryGetValue(key, out var old) ? rows.FindAll(row => !old.Contains(row)) : rows;
            if (fresh.Count > 0) process.nwl[key] = bonus[reel] = fresh;
        }
        if (lockPosition.Count == 0)
        {
            if (total == machineSubConfig.getIntValue("FirstTrigerCount", 4) && !machineGameState.currentIsFreespin)
            {
                (process.fh, process.fm) = (0, machineSubConfig.getStringValue("respinModle", ""));
            }
            else
            {
                held.Clear();
                process.nwl.Clear();
            }
        }
        process.ntl = held;
    }

    public override void DealLock() { }

    public override void ReCheckAward()
    {
        if (Collects)
        {
            var coins = bonus.Values.Sum(rows => rows.Count);
            _meter.Value += coins;
            _bets.Value.Add(machineGameState.currentBetNumber, coins);
        }
        if (machineGameState.currentIsFreespin
            || awardResult.GetJackpotWinAwardPayLine() is not { jackpotIndex: >= SmallJackpot } line)
            return;
        awardResult.v -= line.v;
        awardResult.awardPayLineInfo.Remove(line);
    }

    public override void CheckWinBonus()
    {
        if (_meter.Value < mMaxBonusCount) return;
        (awardProcess.wb, _meter.Value, _bonusBet) = (true, 0, _bets.Value.Take());
    }

    public override void CheckRespin()
    {
        awardProcess.trs = awardProcess.RespinsBegin;
        if (!awardProcess.trs) awardProcess.ntl.Clear();
        GetNextLockVaules();
    }

    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<DadiVazazaMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<DadiVazazaBonusData>(DataSwitch.ClassPrefix);
    }
}
