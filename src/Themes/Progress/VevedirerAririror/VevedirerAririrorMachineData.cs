/*
 * Works out what each spin of the box game brings and keeps what its free spins need. ReCheckAward
 * pays the idol and, in free spins, the fortune symbols; CheckWinBonus hands the boxes of a paid
 * spin to Map, and CheckHitFreespin turns the winning cells into boxValue. The animation reads
 * boxIndex and boxAward to replay the spin. The Simulate methods set the bet and reset the node of
 * the map, so simulated spins move along it too.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Themes.Progress.VevedirerAririror;

/// <summary>
/// Parcel Expedition: boxes fill the meter of a map. In free spins, of the map or of many boxes at once, each fortune
/// symbol pays the box value and may add a spin.
/// </summary>
public sealed class VevedirerAririrorMachineData : MachineData
{
    public const string IsBox = "IsBox", IsFortune = "IsFortune";
    public const int JackpotReel = 3, JackpotRow = 2;

    /// <summary>The boxes that this spin has counted, by reel.</summary>
    public Dictionary<int, List<int>> boxIndex = [];

    /// <summary>
    /// The fortune symbols that it has paid: 100 times the reel, 10 times the row, and 1 for a further spin.
    /// </summary>
    public readonly List<int> boxAward = [];

    /// <summary>In credits.</summary>
    public double boxValue;

    /// <summary>
    /// 0 for the free spins of boxes; for those of the map, their reels. The latter are played at the average bet since
    /// the last of them.
    /// </summary>
    public int freespinType;

    /// <summary>
    /// A chance in percent: PayFortunes compares it with a draw from 0 to 99, so 0 gives no further
    /// spins and 100 gives one for each symbol.
    /// </summary>
    readonly int FreespinRate;
    /// <summary>
    /// Passes from SimulateBonus to SimulateSpinEnd that the award wasn't map spins, so the node
    /// can be reset without waiting for free spins to end.
    /// </summary>
    bool _wheelPaid;

    public VevedirerAririrorMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        FreespinRate = DictionaryUtil.GetIntValue(machineConfig.extroInfos.infos, 20, nameof(FreespinRate));
        // Map casts bonusGameData, so the base constructor must have set it by now.
        Map.Record = Keep<VevedirerAririrorBonusData.Data>(VevedirerAririrorBonusData.Key);
    }

    public VevedirerAririrorBonusData Map => (VevedirerAririrorBonusData)bonusGameData!;
    /// <summary>
    /// Math.Round takes a half to the even number: 2.5 credits at a weight of 1 give 2 coins.
    /// </summary>
    public long BoxCoins => (long)Math.Round(boxValue * GetBaseWeight());

    /// <summary>
    /// The sign of Map.Award.vs tells coins from a boost, and the map entries ask for
    /// awardProcess.wb first, so an award counts only on the spin that won it.
    /// </summary>
    public override IEnumerable<MachineFeature> Features =>
    [
        new("box spins", () => hitFreespin && !machineGameState.currentIsFreespin),
        new("wheel coins", () => awardProcess.wb && Map.Award.vs > 0),
        new("wheel boost", () => awardProcess.wb && Map.Award.vs < 0),
        new("map spins", () => awardProcess.wb && Map.Award.sfs),
        new("more gifts", () => awardProcess.wb && Map.Award.sfs && AddBox()),
        new("idol", () => awardResult.GetJackpotWinAwardPayLine() != null),
    ];

    public bool BonusGameIsUnlock() => machineGameState.currentBetNumber >= Map.MiniUnlockBet();
    public bool AddBox() => Map.AddBox();
    public override long BonusBet => Map.GetBetCoins();
    public override double GetBonusGameWin() => Map.Award.v * BonusBet;

    /// <summary>
    /// The idol needs a fourth reel, so the count is checked before its cell is read.
    /// </summary>
    public override void ReCheckAward()
    {
        if (resultData.RandomStrips.Count > JackpotReel
            && GetResultSymbolInfo(JackpotReel, JackpotRow) is { isJackpot: true } idol)
        {
            var j = idol.getIntValue("JackpotType", 0);
            awardResult.AddJackpotAward(j, GetJackpotAwardWithCoins(j), $"Jackpot_{j}", JackpotReel, JackpotRow, true);
        }
        boxAward.Clear();
        // A paid spin drops the old value. CheckHitFreespin has to run after this, or the value it
        // sets for new free spins would be lost.
        if (machineGameState.currentIsFreespin) PayFortunes();
        else boxValue = 0;
    }

    /// <summary>
    /// Boxes count only in paid spins at an unlocked bet; otherwise boxIndex is empty and
    /// Map.Trigger isn't called. Boxes in rows 1 and 2 of one reel and row 0 of another reach it as
    /// 3.
    /// </summary>
    public override void CheckWinBonus()
    {
        var counts = !machineGameState.currentIsFreespin && BonusGameIsUnlock();
        boxIndex = counts ? GetPositionByTag(IsBox, true) : [];
        awardProcess.wb = counts
            && Map.Trigger(boxIndex.Values.Sum(rows => rows.Count), machineGameState.currentBetNumber);
    }

    public override void CheckHitFreespin()
    {
        base.CheckHitFreespin();
        // Spins won during free spins keep the type and the value with which these began.
        if (!hitFreespin || machineGameState.currentIsFreespin) return;
        freespinType = 0;
        // Adds up the values on the cells of the winning lines, a symbol without one counting 0:
        // 1.5, 2 and 0.5 give 4 credits for each fortune symbol.
        boxValue = awardResult.GetFreespinwin().SelectMany(line => line.symbolIndexs)
            .Sum(cell => GetResultSymbolInfo(cell.rIdx, cell.sInR)!.getFloatValue(ItemManager.TB, 0));
    }

    /// <summary>No spin wins both.</summary>
    public override bool CheckData(RtpLevel.LevelItem? levelItem, double currentWin) =>
        hitFreespin && awardProcess.wb || base.CheckData(levelItem, currentWin);

    public override void SaveData()
    {
        if (awardProcess.wb) Map.CreatFreespin(this);
    }

    public override void OnDataChange(MachineData old)
    {
        // The value and type are set in the data that won the free spins but read in the data that
        // plays them, so they must cross over.
        if (old is VevedirerAririrorMachineData before)
            (freespinType, boxValue) = (before.freespinType, before.boxValue);
        base.OnDataChange(old);
    }

    public override void SimulateBonus(ISimulation scene)
    {
        base.SimulateBonus(scene);
        _wheelPaid = !Map.Award.sfs;
    }

    public override void SimulateFreespinStart(ISimulation scene)
    {
        // Only spins of the map change the bet; box spins have type 0 and stay at the bet that won
        // them.
        if (freespinType > 0) machineGameState.currentBetNumber = Map.StretchBet;
        base.SimulateFreespinStart(scene);
    }

    public override void SimulateFreespinEnd(ISimulation scene)
    {
        // Puts back the player's own bet after either type, so the average bet doesn't leak into
        // paid spins.
        machineGameState.currentBetNumber = SlotServices.Current.Player.currentBetNumber;
        base.SimulateFreespinEnd(scene);
    }

    public override void SimulateSpinEnd(ISimulation scene)
    {
        // The node is done once its wheel has paid or its free spins have ended. The end of box
        // spins, type 0, leaves it alone.
        if (_wheelPaid || machineGameState.exitFreespin && freespinType > 0) Map.ResetNode();
        _wheelPaid = false;
    }

    protected override long Measured(IMachineMedalSubTask task) =>
        task is { taskType: "CollectSymbol", subType: IsBox } ? GetSymbolNumberByTag(IsBox) : base.Measured(task);

    void PayFortunes()
    {
        foreach (var (reel, rows) in GetPositionByTag(IsFortune, true))
            foreach (var row in rows)
            {
                var spins = SlotServices.Current.Random.Next(100) < FreespinRate ? 1 : 0;
                awardResult.AddFreespinAward(spins, reel, row, dataSwitch.currentDataName);
                awardResult.AddAwardPayLine(boxValue, "Box", reel, row);
                // The animation takes this apart by division: reel 3, row 2 and one spin make 321.
                // A row must stay below 10, or it would run into the reel.
                boxAward.Add(reel * 100 + row * 10 + spins);
            }
    }

    /// <summary>
    /// Runs as the module loads, so the types and conditions can be found by name before anything
    /// here is used.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<VevedirerAririrorMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<VevedirerAririrorBonusData>(DataSwitch.ClassPrefix);
        ConditionTable.Switch("BoxMapPlus", static () => Open()?.AddBox() == true);
        ConditionTable.Switch("BoxMapUnlock", static () => Open()?.BonusGameIsUnlock() == true);

        // Null when no machine or another one is open, which makes both conditions false.
        static VevedirerAririrorMachineData? Open() =>
            SlotServices.Current.OpenMachine?.machineData as VevedirerAririrorMachineData;
    }
}
