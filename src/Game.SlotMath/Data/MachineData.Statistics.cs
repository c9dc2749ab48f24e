/*
 * Scores a spin or a bonus payout against the sub-tasks of the machine's medal task and gathers
 * the results for the report. CreateOneSpinMachineData and CreateBonusMachineData both go through
 * Measure, which empties the two shared dictionaries, checks that a task is open and stores what
 * counted under the sub-task's index. AddOneSpinMachineData then puts these numbers into the
 * report under the medal key, so it has to run after one Measure and before the next. Measured
 * reads the state that the draw left behind, with InFeature and Collected for wins inside features
 * and symbol counts.
 */
using System.Globalization;

namespace Game.Slots.Data;

/// <summary>What each spin achieved for the machine's medal task; it travels with the spin's report.</summary>
public partial class MachineData
{
    /// <summary>
    /// The live dictionary, not a copy: the next measuring empties it, so it must be used before
    /// then.
    /// </summary>
    public Dictionary<string, object?> GetOneSpinMachineData() => mOneSpinMachineData;

    /// <summary>
    /// Right after the result is made. False when the machine has no open task or the bet doesn't count.
    /// </summary>
    public virtual bool CreateOneSpinMachineData() => Measure(Measured);

    /// <summary>Adds the measures to the report when the player's level and bet count for medals.</summary>
    public virtual void AddOneSpinMachineData()
    {
        if (mMedalTaskData.Count > 0 && SlotServices.Current.Medals is { } medals && !medals.CheckLimitLevel()
            && medals.CheckOpenMachineMedal())
            mOneSpinMachineData[medals.GetIndieGame_Key()] = mMedalTaskData;
    }

    /// <summary>For measures that arise outside a spin.</summary>
    public virtual void AddOtherOneSpinMachineData()
    {
        AddOneSpinMachineData();
        machineGameState.AddOtherOneSpinMachineData();
    }

    /// <summary>When a bonus game pays: puts its measures into the request's parameters.</summary>
    public virtual bool CreateBonusMachineData(Dict para, long win)
    {
        var bet = machineGameState.currentBetNumber;
        // Integer division drops the fraction: a win of 250 at a bet of 100 is 2 bets, which meets
        // a count of 2 but not of 3.
        if (!Measure(task => task.taskType switch
        {
            "WinInFeature" => win,
            "WinTimeInFeature" => One(win / bet >= task.count),
            _ => 0,
        })) return false;
        AddOneSpinMachineData();
        para[machineConfig.name] = mOneSpinMachineData;
        return true;
    }

    private bool Measure(Func<IMachineMedalSubTask, long> measure)
    {
        // Cleared before the checks, so that a false return leaves nothing of the last spin to be
        // sent again.
        mOneSpinMachineData.Clear();
        mMedalTaskData.Clear();
        var medals = SlotServices.Current.Medals;
        if (medals?.GetMachineMedalTaskByName(machineConfig.name) is not { } task || task.TaskComplete()
            || !medals.CheckOpenMachineMedal())
            return false;
        foreach (var sub in task.SubTasks)
        {
            // A sub-task that throws is reported and left out, while the others keep their
            // measures.
            try
            {
                if (measure(sub) is var measured and >= 1)
                    mMedalTaskData[sub.index.ToString(CultureInfo.InvariantCulture)] = measured;
            }
            catch (Exception e)
            {
                SlotServices.Current.Report("MedalData:  " + e.Message);
            }
        }
        // True even if no sub-task reached 1 and nothing was stored.
        return true;
    }

    /// <summary>What the spin counts for a task. A machine with tasks of its own answers those.</summary>
    protected virtual long Measured(IMachineMedalSubTask task)
    {
        var state = machineGameState;
        var bonus = task.subType.Contains("Bonus", StringComparison.Ordinal);
        var win = state.onceSpinWinCoins;
        // The first matching arm decides, so the named PlayFeature subtypes go before the general
        // bonus arm. In WinTime a count below 1 asks for any win, since 0 >= 0 would let a losing
        // spin pass. WinBiggerJackpot also takes lower indexes: subtype 2 accepts jackpots 0, 1
        // and 2.
        return (task.taskType, task.subType) switch
        {
            ("PlayFeature", "Move") => awardProcess.moves.Count,
            ("PlayFeature", "Freespin") => One(state.triggerFreeSpin),
            ("PlayFeature", "Respin") => One(state.triggerReSpin),
            ("PlayFeature", "ReelLock") => One(awardProcess.nwl.Count >= task.count),
            ("PlayFeature", _) when bonus => One(state.triggerBonus),
            ("WinInFeature" or "WinTimeInFeature", _) => InFeature(task, bonus),
            ("Win", _) => (long)win,
            ("WinTime", "Line") => One(awardResult.awardPayLineInfo.Count >= task.count),
            ("WinTime", _) => One(task.count < 1 ? win > 0 : win / state.currentBetNumber >= task.count),
            ("BigWin", _) => One(state.isBigwin),
            ("MegaWin", _) => One(state.isMegawin),
            ("SpinTime", _) => One(!state.isFreerun),
            ("CollectSymbol", _) => Collected(task.subType),
            ("SameSymbol", ItemManager.IS_WILD) => One(GetWildSymbol() == 6),
            ("WinBySymbol", ItemManager.IS_WILD) => One(GetWildSymbol() == 3),
            ("WinBiggerJackpot", not "") =>
                One(awardResult.GetJackpotWinAwardPayLine() is { } j
                    && j.jackpotIndex <= Utilities.CastValueInt(task.subType)),
            ("WinJackpot", not "") =>
                One(awardResult.GetJackpotWinAwardPayLine() is { } j
                    && j.jackpotIndex == Utilities.CastValueInt(task.subType)),
            _ => 0,
        };
    }

    private long InFeature(IMachineMedalSubTask task, bool bonus)
    {
        var state = machineGameState;
        // -1 marks a spin outside the task's feature, as a spin inside it may win 0. With a count
        // of 0, WinTimeInFeature gives 1 for the latter and 0 for the former.
        var win = bonus && state.triggerBonus && hasBonus ? GetBonusGameWin()
            : task.subType == "Freespin" && state.currentIsFreespin || task.subType == "Respin" && state.currentIsRespin
                ? state.onceSpinWinCoins
            : -1;
        return win < 0 ? 0 : task.taskType == "WinInFeature"
            ? (long)win : One((long)win / state.currentBetNumber >= task.count);
    }

    /// <summary>
    /// Listed symbol numbers are looked up with scatter set, so a one-line machine isn't limited to
    /// its middle row here.
    /// </summary>
    private long Collected(string symbols) => symbols switch
    {
        "" => 0,
        ItemManager.IS_WILD => GetWildSymbol(),
        ItemManager.IsLock => GetLockSymbol(),
        "IsCollect" => GetCollectSymbol(),
        _ => Utilities.CommaSeparateToListInt(symbols)
            .Sum(s => Utilities.GetCountInDictList(GetPositionByValue(s, true)!)),
    };

    private static long One(bool achieved) => achieved ? 1 : 0;
}
