using System.Runtime.CompilerServices;

namespace Themes.Progress.VizivaViravoz;

/// <summary>
/// Belfry Seven: each bet has a row of seven bats with multipliers, which bonus symbols raise. Every free spin takes
/// the first bat; there bonus symbols also bring new ones, and a spin for each.
/// </summary>
public sealed class VizivaViravozMachineData : MachineData
{
    public const string VizivaViravozData = "VizivaViravozData";
    public const int Bats = 7, MaxMultiplier = 100;

    public readonly KeptByBet<List<int>> mBatsData;

    /// <summary>Of this spin, by reel: the bats raised, what each gained, and the multipliers of new ones.</summary>
    public readonly Dictionary<int, List<int>> mAddBatList = [], mAddBatMutiplierList = [], mFreespinAddBatList = [];

    readonly OnlyDrawn _onlyDrawn;

    public VizivaViravozMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName) =>
        (mBatsData, _onlyDrawn) = (KeepByBet<List<int>>(VizivaViravozData), KeepOnlyDrawn("VizivaViravozDrawn"));

    public bool CurrentIsDefaultStrip2 => resultData.currentSelectResult.stripName == "DefaultStrip2";

    public override IEnumerable<MachineFeature> Features =>
    [
        new("raised bats", () => mAddBatList.Count > 0),
        new("new bats", () => mFreespinAddBatList.Values.Any(bats => bats.Count > 0)),
        new("swarm", () => CurrentIsDefaultStrip2),
    ];

    /// <summary>Renews a short row, so it isn't for free spins.</summary>
    public List<int> GetBatsData()
    {
        if (InitBats())
        {
            mBatsData.Save();
            _onlyDrawn.Save();
        }
        return mBatsData.Value;
    }

    public override void ReCheckAward()
    {
        var free = machineGameState.currentIsFreespin;
        if (!free) InitBats();
        var row = mBatsData.Value;
        if (free && row.Count > 0)
        {
            awardProcess.m = row[0];
            row.RemoveAt(0);
        }
        mAddBatList.Clear();
        mAddBatMutiplierList.Clear();
        mFreespinAddBatList.Clear();
        foreach (var (reel, cells) in GetPositionByTag(ItemManager.IS_BONUS))
        {
            if (cells.Count == 0) continue;
            _onlyDrawn.Here = false;
            var raised = mAddBatList[reel] = Neighbours(Draw("IntB02Stack"), row.Count);
            mAddBatMutiplierList[reel] = raised.ConvertAll(bat =>
            {
                var gain = Math.Min(Draw("IntB02MultiplierStack"), MaxMultiplier - row[bat]);
                row[bat] += gain;
                return gain;
            });
            if (!free) continue;
            var joined = mFreespinAddBatList[reel] = [];
            for (var left = Draw("IntB02AddStack"); left > 0 && row.Count < Bats; left--)
            {
                awardProcess.wfst++;
                row.Add(Draw("IntB02AddMultiplierStack"));
                joined.Add(row[^1]);
            }
        }
    }

    public override void CreateDataEnd()
    {
        if (machineGameState.exitFreespin) InitBats();
    }

    bool InitBats()
    {
        if (mBatsData.Value.Count >= Bats) return false;
        var row = mBatsData.Value = [.. Enumerable.Repeat(1, Bats)];
        foreach (var bat in Neighbours(Draw("IntBatNumberRefreshStack"), Bats))
            row[bat] = Draw("IntBatMultiplierRefreshStack");
        return _onlyDrawn.Here = true;
    }

    int Draw(string table) => NeedTable(table)?.GetAndCreateOne() ?? 1;

    // A run around any place of the row; it goes on at the other end.
    static List<int> Neighbours(int count, int length)
    {
        if (length == 0) return [];
        var first = SlotServices.Current.Random.Next(length) - count / 2;
        return [.. Enumerable.Range(first, count).Select(place => (place % length + length) % length)];
    }

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VizivaViravozMachineData>(DataSwitch.ClassPrefix);
}
