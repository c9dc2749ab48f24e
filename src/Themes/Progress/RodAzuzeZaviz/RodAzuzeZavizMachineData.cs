/*
 * Keeps the hearts of ten devils and decides what full ones pay. CreateRawResult picks the strip
 * set before the reels are drawn; ReCheckAward then sets the win multiplier, lets CollectHearts
 * count what landed, and turns full devils into free spins and a higher multiplier. The private
 * Round carries the multiplier, the strip choice and the starting devils from the paid spin into
 * the free spins. CreateDataEnd drops all of this when the free spins end. The two stack getters
 * supply the lists from which RodAzuzeZavizReplaceGameData draws.
 */
using System.Runtime.CompilerServices;

namespace Themes.Progress.RodAzuzeZaviz;

/// <summary>
/// Imp's Valentine: ten devils collect three hearts each, bet by bet. Five hold free spins and five a multiplier; as
/// soon as one of either kind is full, all full ones pay.
/// </summary>
public sealed class RodAzuzeZavizMachineData : MachineData
{
    public const string RodAzuzeZavizData = "RodAzuzeZavizData", RivIzizaOldIndexData = "RivIzizaOldIndexData";
    /// <summary>
    /// Devils are the symbols 5 to 14: 5 to 9 hold free spins, 10 to 14 multipliers. IsOpen finds
    /// the first of each kind by dividing by FirstDevil, which works only while each kind has five.
    /// </summary>
    public const int lockBet = 25000, lockIndex = 11, FirstDevil = 5, Devils = 10;

    /// <summary>By so much the devils that began the free spins weigh less in them.</summary>
    const int Spent = 5000;

    /// <summary>Of this spin, by reel.</summary>
    public Dictionary<int, List<int>> mBonus = [], mWildBonus = [];

    /// <summary>
    /// Hearts and dealt places belong to a bet, while the round below is one for the machine.
    /// </summary>
    readonly KeptByBet<RodAzuzeZavizData> mRodAzuzeZavizData;
    readonly KeptByBet<List<int>> mOldIndex;
    readonly Kept<Round> _round;
    readonly string baseStackName;

    public RodAzuzeZavizMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        mRodAzuzeZavizData = KeepByBet<RodAzuzeZavizData>(RodAzuzeZavizData);
        mOldIndex = KeepByBet<List<int>>(RivIzizaOldIndexData);
        _round = Keep<Round>();
        baseStackName = machineConfig.extroInfos.GetRandomString("StringBonusRandomStack");
    }

    /// <summary>The multiplier of the free spins.</summary>
    public int mFreespin => _round.Value.Multiplier;

    /// <summary>
    /// The greater of the fixed and the level's bet: a level bet of 10000 leaves 25000, one of
    /// 40000 raises it to 40000.
    /// </summary>
    public static long LeastUnlockBet => Math.Max(lockBet, BetConfig.GetInstance().MaxSubBetForCurrentLevel(lockIndex));

    public override IEnumerable<MachineFeature> Features =>
    [
        new("super heart", () => Any(mWildBonus)),
        new("more spins", () => machineGameState.currentIsFreespin && awardProcess.wfst > 0),
    ];

    /// <summary>The first devil of either kind takes super hearts only at an unlocked bet.</summary>
    public bool IsOpen(int devil) => devil % FirstDevil != 0 || UnlockBet();

    public bool UnlockBet() => SlotServices.Current.Player.currentBetNumber >= LeastUnlockBet;
    public RodAzuzeZavizData GetRodAzuzeZaviz() => mRodAzuzeZavizData.Value;
    public int FreespinCount() => GetFullBonus().Sum(SpinsOf);
    /// <summary>
    /// Multipliers of full devils add up: 2 and 3 make 5. Those of 1 or less are left out, so 0
    /// means that no multiplier devil is full.
    /// </summary>
    public int Mutiplier() =>
        GetFullBonus().Select(devil => itemManager.getSymbolInfo(devil)!.Mutipler).Where(m => m > 1).Sum();
    public bool CheckOldIndex(int oldIndex) => mOldIndex.Value.Contains(oldIndex);
    public void AddOldIndex(int oldIndex) => mOldIndex.Value.Add(oldIndex);

    public RandomStrip<int>? GetBaseStatck() =>
        NeedTable(UnlockBet() ? baseStackName : "IntBonus1Stack") is { } list ? new(list, GetFullBonus(), true) : null;

    public RandomStrip<int>? GetFreespinStatck() =>
        NeedTable(UnlockBet() ? "IntFreespin2Stack" : "IntFreespin1Stack") is { } list
            ? new(list, _round.Value.mEnterFreespinSymbol, Spent) : null;

    /// <summary>
    /// Free spins use strips 1 up to a multiplier of 4 and strips 2 above it. Paid spins use 3 once
    /// SecondCombSet has been selected, which the round remembers until free spins end, and -1
    /// before.
    /// </summary>
    public override void CreateRawResult()
    {
        var free = machineGameState.currentIsFreespin;
        StripType.StripValue = free ? mFreespin <= 4 ? 1 : 2 : _round.Value.baseCombSet ? 3 : -1;
        base.CreateRawResult();
        if (!free && resultData.currentSelectResult.rName == "SecondCombSet") _round.Value.baseCombSet = true;
    }

    /// <summary>
    /// A paid spin needs both kinds full, or the hearts stay; in free spins either kind pays alone.
    /// A multiplier won in free spins counts for the same spin: 5 with 3 more pays 8 at once.
    /// ClearFull comes last, since both sums and the list of starting devils are read from the full
    /// hearts.
    /// </summary>
    public override void ReCheckAward()
    {
        var (free, round) = (machineGameState.currentIsFreespin, _round.Value);
        awardProcess.m = free ? round.Multiplier : 1;
        if (!CollectHearts()) return;
        var (spins, multiplier) = (FreespinCount(), Mutiplier());
        if (free)
        {
            awardProcess.m = round.Multiplier += multiplier;
        }
        else
        {
            if (spins < 1 || multiplier < 1) return;
            round.mEnterFreespinSymbol.AddRange(GetFullBonus().Where(devil => SpinsOf(devil) > 0));
            round.Multiplier = multiplier;
        }
        awardResult.AddFreespinAward(spins, [], DataSwitch.NormalMachineData);
        GetRodAzuzeZaviz().ClearFull();
    }

    public override void CreateDataEnd()
    {
        if (machineGameState.exitFreespin)
            (_round.Value, mRodAzuzeZavizData.Value, mOldIndex.Value) = (new(), new(), []);
    }

    /// <summary>
    /// True when any heart landed, even if no devil became full. Super hearts go to each open
    /// devil, by the symbol's WildBonus; a plain heart adds one to the devil whose symbol it shows,
    /// open or not.
    /// </summary>
    bool CollectHearts()
    {
        (mWildBonus, mBonus) = (GetPositionByTag("IsWildBonus"), GetPositionByTag(ItemManager.IS_BONUS));
        foreach (var (reel, rows) in mWildBonus)
            foreach (var row in rows)
                foreach (var devil in Enumerable.Range(FirstDevil, Devils).Where(IsOpen))
                    GetRodAzuzeZaviz().AddData(devil, GetResultSymbolInfo(reel, row)!.getIntValue("WildBonus", 0));
        foreach (var (reel, rows) in mBonus)
            foreach (var row in rows) GetRodAzuzeZaviz().AddData(GetResultSymbolInfo(reel, row)!.Index, 1);
        return Any(mWildBonus) || Any(mBonus);
    }

    List<int> GetFullBonus() =>
        [.. Enumerable.Range(FirstDevil, Devils).Where(devil => GetRodAzuzeZaviz().HeartsOf(devil) >= 3)];
    int SpinsOf(int devil) => itemManager.getSymbolInfo(devil)!.getIntValue("Number", 0);
    static bool Any(Dictionary<int, List<int>> cells) => cells.Values.Any(rows => rows.Count > 0);

    /// <summary>
    /// Runs when the module is loaded, so both types are registered before the module's other code
    /// can ask for them.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<RodAzuzeZavizMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RodAzuzeZavizReplaceGameData>(DataSwitch.ClassPrefix);
    }

    /// <summary>What lasts until the next free spins end, and isn't stored.</summary>
    sealed class Round
    {
        public int Multiplier = 1;
        public bool baseCombSet;
        public List<int> mEnterFreespinSymbol = [];
    }
}
