/*
 * Draws a spin and settles the diamonds it brings. CreateRawResult picks the strips by the
 * releases still running, draws, and stores the landed diamonds in the record of the bet. It then
 * takes one back from each releasing reel and pushes a second grid in which that reel is full of
 * wilds. ReCheckAward reads this last grid for jackpots.
 */
using System.Runtime.CompilerServices;

namespace Themes.Progress.DuvizerOzozuv;

/// <summary>
/// Jeweller's Window: each reel keeps the diamonds that land on it, bet by bet. With the third it gives them back, one
/// a spin, each as a reel full of its wild.
/// </summary>
public sealed class DuvizerOzozuvMachineData : MachineData
{
    public const string DuvizerOzozuvData = "DuvizerOzozuvData";

    /// <summary>A diamond's wild is the symbol so far below it.</summary>
    public const int WildOffset = 26, ReelCount = 3;

    /// <summary>By reel, the rows of all diamonds of this draw.</summary>
    public Dictionary<int, List<int>> mBonus = [];

    /// <summary>Those of them that their reels have taken.</summary>
    public readonly List<(int Reel, int Row, int Diamond)> Taken = [];

    readonly KeptByBet<DizudovAvivoData> mDuvizerOzozuvData;
    readonly Kept<bool> DefaultStrip23;

    /// <summary>The diamonds of second and third releases.</summary>
    readonly List<int> pushResult = [];

    public DuvizerOzozuvMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName) =>
        (mDuvizerOzozuvData, DefaultStrip23) = (KeepByBet<DizudovAvivoData>(DuvizerOzozuvData), Keep<bool>());

    public override IEnumerable<MachineFeature> Features =>
    [
        new("wild reel", () => IsFirstBonus() || IsBonus()), new("held wild reel", IsBonus),
        new("sparkle", IsPlayDiamondAnimation),
    ];

    DizudovAvivoData Record => mDuvizerOzozuvData.Value;
    bool OnRichStrips => resultData.currentSelectResult.stripName is "DefaultStrip2" or "DefaultStrip3";
    int Landed => mBonus.Values.Sum(rows => rows.Count);

    public IReadOnlyList<int> GetDiamonds(int rIndex) => Record.Of(rIndex);
    public bool IsFirstBonus() => Record.IsCheckFirstBonus() > 0;
    public bool IsBonus() => IsBonus(0) || IsBonus(1) || IsBonus(2);
    public bool IsBonus(int rIndex) => Record.IsCheckBonus(rIndex);
    public int GetLastPop(int rIndex) => Record.GetLastPop(rIndex);
    /// <summary>
    /// Two diamonds are enough on any strips, a single one only on the rich ones. Those that a
    /// releasing reel has refused count too.
    /// </summary>
    public bool IsPlayDiamondAnimation() => Landed > 1 || Landed == 1 && OnRichStrips;
    public override bool CustomFeature() => Landed > 0;

    public bool NeedPlayAnticipationEffect() => IsPlayDiamondAnimation()
        || pushResult.Exists(id => itemManager.getSymbolInfo(id) is { isJackpot: true } or { Mutipler: > 2 });

    public override void CreateRawResult()
    {
        if (StripType.StripValue == -1) DefaultStrip23.Value = false;
        // Two reels with one or two diamonds left to give select 2. One such reel selects 3 if a
        // rich strip has come up since the flag was cleared, else 1. Other counts give -1, which
        // clears the flag if the next call still finds it.
        StripType.StripValue = Record.IsCheckBonus() switch { 2 => 2, 1 => DefaultStrip23.Value ? 3 : 1, _ => -1 };
        base.CreateRawResult();
        if (OnRichStrips) DefaultStrip23.Value = true;
        // Storing comes before releasing, so a third diamond is given back in the very draw that
        // brings it: two held, the push makes three, the pop leaves two.
        CreateDiamondData();
        PushResult();
    }

    public override void ReCheckAward()
    {
        if (awardResult.awardPayLineInfo.Count == 0) return;
        MultiplyAllWildLines();
        var grid = awardProcess.getLastDisplaySymbols()!;
        // ToList takes the cells first, since a lazy query would throw if AddJackpotAward added to
        // the list it walks.
        foreach (var cell in awardResult.awardPayLineInfo.SelectMany(line => line.symbolIndexs).ToList())
            if (itemManager.getSymbolInfo(grid[cell.rIdx][cell.sInR]) is { isJackpot: true, jackpotIndex: var j })
                awardResult.AddJackpotAward(j, GetJackpotAwardWithCoinsNew(j), $"Jackpot_{j}", -1, -1, false);
    }

    void CreateDiamondData()
    {
        // Comes first, for a reel emptied by its last release would otherwise still refuse the
        // diamonds below.
        Record.Init();
        Taken.Clear();
        mBonus = GetPositionByTag(ItemManager.IS_BONUS);
        foreach (var (reel, rows) in mBonus)
            foreach (var row in rows)
            {
                var diamond = resultData.RandomStrips.GetResultValue(reel, row);
                if (Record.Push(reel, diamond)) Taken.Add((reel, row, diamond));
            }
    }

    void PushResult()
    {
        pushResult.Clear();
        List<List<int>>? grid = null;
        for (var reel = 0; reel < ReelCount; reel++)
        {
            if (Record.Pop(reel) is not (>= 0 and var diamond)) continue;
            // True only when the pop leaves one or none, so a first release, which leaves two, is
            // not listed.
            if (IsBonus(reel)) pushResult.Add(diamond);
            // Diamond 30, for example, gives wild 4 in rows 1 to 3, with -1 at both ends.
            var wild = diamond - WildOffset;
            (grid ??= resultData.GetCurrentSymbols())[reel] = [-1, wild, wild, wild, -1];
        }
        if (grid != null) awardProcess.PushDisplay(grid);
    }

    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<DuvizerOzozuvMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<DuvizerOzozuvReplaceGameData>(DataSwitch.ClassPrefix);
    }
}
