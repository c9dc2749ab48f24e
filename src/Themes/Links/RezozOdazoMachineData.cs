using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>
/// Truffle Trotters: a piggy makes every coin on the screen pay. Piggies on two reels stay for one respin of the third.
/// </summary>
public sealed class RezozOdazoMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    public const string IsCoins = "IsCoins", IsGold = "IsGold";

    /// <summary>The rows of this result's piggies, and of the coins that they collect, by reel.</summary>
    public Dictionary<int, List<int>> piggyIndex { get; private set; } = [];
    public Dictionary<int, List<int>> silverCoinsIndex { get; private set; } = [];

    public override IEnumerable<MachineFeature> Features =>
        [new("piggy collects", () => silverCoinsIndex.Values.Any(rows => rows.Count > 0))];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RezozOdazoMachineData>(DataSwitch.ClassPrefix);

    public override void DealLock()
    {
        // With nothing held there is no count to run down.
        if (lockPosition.Count == 0 && awardProcess.nwl.Count < 2) awardProcess.lfht = -1;
        base.DealLock();
    }

    public override bool CheckLockCount() => awardProcess.nwl.Count >= 2;

    public override void CheckRespin() => awardProcess.trs = awardProcess.ntlv.Count == 2;

    /// <summary>The free spins would take the respin away: a paid spin never wins both.</summary>
    public override bool CheckData(RtpLevel.LevelItem? levelItem, double currentWin) =>
        hitFreespin && awardProcess.ntlv.Count == 2 || base.CheckData(levelItem, currentWin);

    /// <summary>Each award is one spin, whatever it says: the grid gives the others.</summary>
    public override void CheckHitFreespin()
    {
        base.CheckHitFreespin();
        if (hitFreespin) awardProcess.wfst = awardResult.GetFreespinwin().Count;
    }

    public override void ReCheckAward()
    {
        piggyIndex = GetPositionByTag(ItemManager.IsLock);
        silverCoinsIndex = piggyIndex.Values.Any(rows => rows.Count > 0) ? GetPositionByTag(IsCoins) : [];
        if (silverCoinsIndex.Count == 0) return;
        var name = string.Concat(piggyIndex.Keys.Select(reel => GetResultSymbolInfo(reel, 2)?.name + "_"));
        Pay(this, silverCoinsIndex, name, []);
    }

    /// <summary>Jackpot coins pay one by one, the others as one award, which also has the cells given.</summary>
    internal static void Pay(MachineData data, IEnumerable<KeyValuePair<int, List<int>>> coins, string name,
        List<SymbolIndex> cells)
    {
        var sum = 0f;
        foreach (var (reel, rows) in coins)
            foreach (var row in rows)
            {
                var coin = data.GetResultSymbolInfo(reel, row)!;
                if (coin.getIntValue(LinkMachineData.JackpotType, -1) is >= 0 and var jackpot)
                {
                    data.awardResult.AddJackpotAward(jackpot, data.GetJackpotAwardWithCoins(jackpot), coin.name, reel,
                        row, false);
                    continue;
                }
                sum += coin.getFloatValue(ItemManager.TB, 0);
                cells.Add(new SymbolIndex(reel, row));
            }
        if (sum > 0) data.awardResult.AddAwardPayLine(sum, name, cells);
    }
}
