/*
 * Holds the rules for the meter, the gamble and the free-spin multiplier. ReCheckAward ends in
 * DrawMultiplier during free spins and in Charge otherwise. When the player gambles, the bonus
 * data calls CheckFreeSpinType, which draws the end and changes the meter, and then
 * AddSuperFreespinData for the medals. The controller and the reels' animation only read what was
 * drawn here.
 */
using System.Runtime.CompilerServices;

namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>
/// Thunder Ram: paid spins charge a meter for their bet, which is the chance of super free spins. Every free spin draws
/// a multiplier.
/// </summary>
public sealed class RizirozOzorIredAzorMachineData : PairRespinMachineData
{
    public const string RizirozOzorIredAzorData = "RizirozOzorIredAzorData";
    public const int LightningMaxCount = 100, TwoBonusAddTimes = 2, ThreeBonusAddTimes = 5;

    /// <summary>The cells that this spin's lightning comes from.</summary>
    public readonly Dictionary<int, List<int>> lightingIndex = [];

    /// <summary>
    /// One meter for each bet, so a change of bet changes what NowLightningCount reads and the
    /// panel must be redrawn.
    /// </summary>
    readonly KeptByBet<int> CurrentLightningCount;

    public RizirozOzorIredAzorMachineData(MachineConfig machineConfig, string dataName)
        : base(machineConfig, dataName) =>
        CurrentLightningCount = KeepByBet<int>(RizirozOzorIredAzorData);

    public int NowLightningCount
    {
        get => CurrentLightningCount.Value;
        set => CurrentLightningCount.Value = value;
    }

    public int FreeSpinMul { get; private set; }

    /// <summary>Shown first, when the multiplier jumps; else 0.</summary>
    public int LastFreespinMul { get; private set; }

    /// <summary>Of the last gamble: super, then basic.</summary>
    public RandomStrip<int>? bonusWheelStrip { get; private set; }

    public RizirozOzorIredAzorBonusData Choice => (RizirozOzorIredAzorBonusData)bonusGameData!;

    public override IEnumerable<MachineFeature> Features =>
    [
        new("super free spins", () => machineGameState.currentIsFreespin && Choice.fType == 1),
        new("multiplier jump", () => machineGameState.currentIsFreespin && LastFreespinMul > 0),
    ];

    int GetIntByRandomStack(string key) => machineConfig.extroInfos.GetRandomInt(key);

    public override void CheckWinBonus() =>
        awardProcess.wb = !machineGameState.currentIsFreespin && awardResult.GetBonuswin() != null;

    public override void ReCheckAward()
    {
        // A jackpot whose room isn't enabled is paid as coins instead, by the product of its
        // symbols' multipliers: 2, 3 and 5 give 30.
        if (awardResult.awardPayLineInfo is [{ awardType: AwardPayLine.AwardType.Jackpot } line, ..]
            && !dataSwitch.jackpotRoom.GetEnable(line.jackpotIndex))
        {
            (line.awardType, line.jackpotIndex) = (AwardPayLine.AwardType.Coins, -1);
            ChangeAward(line,
                line.symbolIndexs.Aggregate(1, (p, at) => p * GetResultSymbolInfo(at.rIdx, at.sInR)!.Mutipler));
        }
        // Emptied on each check, or the bolts of an earlier spin would fly again; during free
        // spins it stays empty.
        lightingIndex.Clear();
        if (machineGameState.currentIsFreespin) DrawMultiplier();
        else Charge();
    }

    /// <summary>
    /// Two locks add 2 free spins, three add 5, and other counts none. The award uses FreeSpinMul
    /// alone; LastFreespinMul is for show. If 8 is drawn with a jump from 3, the display reads ×3,
    /// then ×8, and the win is multiplied by 8.
    /// </summary>
    void DrawMultiplier()
    {
        var locks = GetSymbolNumberByTag(ItemManager.IsLock);
        if (locks is 2 or 3)
        {
            awardProcess.wfst += locks == 2 ? TwoBonusAddTimes : ThreeBonusAddTimes;
            hitFreespin = true;
        }
        (FreeSpinMul, LastFreespinMul) = (GetIntByRandomStack("IntFreespinMutiplerMapStack"), 0);
        // A draw of 0 must not wipe out the win.
        awardProcess.m = Math.Max(1, FreeSpinMul);
        if (FreeSpinMul >= 5 && GetIntByRandomStack("IntFreespinJumpStack") >= 1)
            LastFreespinMul = GetIntByRandomStack("IntFreespinLastMutiplerStack");
    }

    void Charge()
    {
        var bolts = GetIntByRandomStack("IntLightingCollectStack");
        if (bolts < 1) return;
        // The meter takes all bolts before any cell is looked for, so the cells found below don't
        // affect it. It stops at the top: 97 and 5 bolts make 100.
        NowLightningCount = Math.Min(LightningMaxCount, NowLightningCount + bolts);
        foreach (var (reel, rows) in GetPositionByTag("IsStack", true))
            foreach (var row in rows)
            {
                // Each stack cell is passed over half the time, so fewer cells than bolts may be
                // marked, or none.
                if (SlotServices.Current.Random.Next(2) == 0) continue;
                if (!lightingIndex.TryAdd(reel, [row])) lightingIndex[reel].Add(row);
                if (--bolts == 0) return;
            }
    }

    /// <summary>Gambles the meter: 1 for super free spins, which use it up; a loss leaves a sixth.</summary>
    public int CheckFreeSpinType()
    {
        // Keeps both weights of the strip from going below zero.
        var chance = Math.Clamp(NowLightningCount, 0, LightningMaxCount);
        bonusWheelStrip = new RandomStrip<int>($"0,{LightningMaxCount - chance};1,{chance}");
        var type = bonusWheelStrip.GetAndCreateOne();
        // Whole-number division: a lost gamble at 50 leaves 8, and one below 6 leaves nothing.
        NowLightningCount = type == 1 ? 0 : chance / 6;
        CurrentLightningCount.Save();
        return type;
    }

    /// <summary>Free spins begin with the choice here.</summary>
    protected override long Measured(IMachineMedalSubTask task) =>
        task is { taskType: "PlayFeature", subType: "Freespin" } && machineGameState.triggerBonus
            ? 1 : base.Measured(task);

    public void AddSuperFreespinData(int fType)
    {
        // Cleared before the early return, so nothing from an earlier choice remains when no medal
        // task is open.
        mOneSpinMachineData.Clear();
        mMedalTaskData.Clear();
        var medals = SlotServices.Current.Medals;
        if (medals?.GetMachineMedalTaskByName(machineConfig.name) is not { } open || open.TaskComplete()
            || !medals.CheckOpenMachineMedal()) return;
        // Only super free spins count towards their subtasks, once for each choice.
        foreach (var task in open.SubTasks)
            if (fType == 1 && task is { taskType: "PlayFeature", subType: "SuperFreespin" })
                mMedalTaskData[LinkPostGameAward.Key(task.index)] = 1L;
        AddOtherOneSpinMachineData();
    }

    /// <summary>
    /// Runs as the module loads, so both types are registered before other code in it runs.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<RizirozOzorIredAzorMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RizirozOzorIredAzorBonusData>(DataSwitch.ClassPrefix);
    }
}
