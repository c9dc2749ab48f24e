using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Battery Bay: bonus symbols charge their reel's counter, every spin uses one unit, and a wild holds its reel while
/// that lasts. The counters are kept for each bet.
/// </summary>
public class RerozovUdurazedMachineData : ReelLockMachineData
{
    public const string RerozovUdurazedData = "RerozovUdurazedData";

    readonly KeptByBet<Dictionary<string, int>> mReelCounterData;

    public RerozovUdurazedMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName) =>
        mReelCounterData = KeepByBet<Dictionary<string, int>>(RerozovUdurazedData);

    /// <summary>Where the bonus symbols lie: by reel, their rows.</summary>
    public Dictionary<int, List<int>> bonus { get; private set; } = [];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RerozovUdurazedMachineData>(DataSwitch.ClassPrefix);

    /// <summary>Of the present bet, by reel.</summary>
    public Dictionary<string, int> GetReelCounterData() => mReelCounterData.Value;

    public override Dictionary<int, List<int>> GetLockSymbols() => GetPositionByTag(ItemManager.IS_WILD);

    public override void CreateRawResult()
    {
        base.CreateRawResult();
        var held = awardProcess.ntlv;
        var (left, right) = (held.ContainsKey("0"), held.ContainsKey("2"));
        StripType.StripValue = left && right ? 5 : left ? 2 : right ? 4
            : held.GetValueOrDefault("1")?.Values.Any(static symbol => symbol is >= 0 and < 3) == true ? 3 : 1;
    }

    public override void CheckNewLock()
    {
        base.CheckNewLock();
        var counters = GetReelCounterData();
        foreach (var (reel, left) in counters.ToArray()) counters[reel] = Math.Max(0, left - 1);
        bonus = GetPositionByTag(ItemManager.IS_BONUS);
        foreach (var (reel, rows) in bonus)
            foreach (var row in rows)
                if (this.At(reel, row)!.getIntValue("BonusCount", 0) is > 0 and var charge)
                    counters[$"{reel}"] = counters.GetValueOrDefault($"{reel}") + charge;
        awardProcess.ntl = awardProcess.ntl.Where(reel => counters.GetValueOrDefault(reel.Key) > 0).ToDictionary();
        // A wild on a reel without charge begins nothing.
        if (awardProcess.ntl.Count == 0) awardProcess.fh = -1;
    }

    public override void DealLock()
    {
        if (AllIsLocked())
        {
            (awardProcess.ntl, awardProcess.nwl, awardProcess.fh, awardProcess.lfht) = ([], [], 2, -1);
            for (var reel = 0; reel < 3; reel++) GetReelCounterData()[$"{reel}"] = 0;
        }
        GetNextLockVaules();
    }
}
