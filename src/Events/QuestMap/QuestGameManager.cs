using Events.MachineQuest;
using Game.Actions.Activities;
using Game.Shop.Offers;
using Game.Slots.Runtime;

namespace Events.QuestMap;

/// <summary>
/// The quest map: a row of levels, each a row of nodes, each a few goals on one machine. The server counts and pays;
/// this mirrors its tree of tasks.
/// </summary>
public sealed partial class QuestGameManager : IndieGameBase_T0
{
    public const string Key = "QuestGame", PowerUp = "QuestPowerUp", SuperPrize = "QuestSuperPrize";
    const string DoingMachineKey = "DoingMachineName", Multiplier = "Multipler";

    /// <summary>The gem prices of a level take this many places, however many nodes it has.</summary>
    const int GemStride = 6;

    readonly Dictionary<int, List<object?>> machineTaskGemsDcit = [];
    bool _settling;

    /// <summary>The machines of each level's nodes.</summary>
    public List<List<string>> mNodeTaskMachineList = [];

    /// <summary>What the options pay: by machine for its node, and under "LevelReward" for whole levels.</summary>
    public Dict? LevelTaskReward;
    public QuestGameLevelInfo? NowLevelInfo;
    public Dict? QuestSuperPrizeRewardDict;
    public int TopCount;

    QuestGameManager() { }

    public static QuestGameManager Instance => Singleton<QuestGameManager>.getInstance();
    public static BuffItem? SuperPrizeBuff => BuffDataManager.Instance.GetBuffNodeByKey(SuperPrize);

    /// <summary>By which the running super prize multiplies coins and pumpkins; 0 without one.</summary>
    public static float SuperPrizeFactor => SuperPrizeBuff?.GetFloatFromExtraDataByKey(Multiplier) ?? 0;
    public static string DoingMachineName => SharedPrefs.GetString(DoingMachineKey, "");

    /// <summary>The open machine was entered for the present node.</summary>
    public bool IsDoingQuestGameTask { get; private set; }

    /// <summary>A node is finished, and its reward hasn't been shown yet.</summary>
    public bool CheckQuestNodeAward { get; private set; }

    /// <summary>Gems have finished that node, wherever the player was.</summary>
    public bool IsNodeBought { get; private set; }

    /// <summary>On the last day a purchase brings the super prize, which then lasts to the end.</summary>
    public bool IsInQuestSuperPrizeActivity =>
        IsRunning && SuperPrizeBuff == null && GetExpireDateTime() <= ServerTime.Now.AddDays(1);

    static ActivityRecordNode? Record => ActivityRecordManager.Instance.GetActivityRecordNodeByKey(Key);

    public override string GetIndieGame_Key() => Key;
    public override bool IsGameValid() => NowLevelInfo != null && base.IsGameValid();

    public string GetGameFinalDayBundleName() => Bundle("FinalDay");
    public string GetGameUptoBundleName() => Bundle("Upto");
    public string GetGameChoiceBundleName() => Bundle("Choice");
    public string GetGameSettlementBundleName() => Bundle("Settlement");
    public override string GetGameSwitchBundleName() => GetGameSettlementBundleName();

    public BaseTask? GetNowLevelTask() => NowLevelInfo?.mNowLevelTask;
    public BaseTask? GetNowNodeTask() => NowLevelInfo?.mNowNodeTask;
    public BaseTask? GetPreLevelTask() => NowLevelInfo?.mPreLevelTask;
    public BaseTask? GetNodeTaskByIndex(int index) => NowLevelInfo?.mNodeTaskList.ElementAtOrDefault(index);
    public BaseTask? GetSingleTaskByIndex(int index) => NowLevelInfo?.mSingleTaskList.ElementAtOrDefault(index);

    /// <summary>After a level's chest: whether that was the map's last.</summary>
    public bool IsSwitchRound() => GetPreLevelTask() == null;
    public static bool CheckQuestRecord() => Record != null;

    /// <summary>False while the next level's option is still to be chosen.</summary>
    public bool CheckNowNodeTaskValid() => NowLevelInfo?.CheckNowNodeTaskValid() == true && CheckQuestRecord();

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        if (Section(QMConfig.Instant.Data, Key) is not { } config || IsPast(config)) return null;
        ReadTables(config);
        TopCount = DictionaryUtil.GetIntByKey(config, "TopCount");
        SetBundleName_And_CheckLoadBundle(config);
        levelLimit = DictionaryUtil.GetIntByKey(config, "levelLimit", -1);
        if (BrixaQuestManager.Instance.CheckBrixaQuestStatus()) return null;
        // The machines are drawn for the player, and so come with the reply.
        ReadTables(GetIndieGameDict(reply));
        if (ParseRoundInfo(reply) is not { } section) return null;
        foreach (var (key, value) in config) section.TryAdd(key, value);
        if (!IsGameValid() || CheckLimitLevel()) return section;
        PaymentManager.GetInstance.AddSkus(config);
        SkuName = DictionaryUtil.GetObject(section, "Sku") as string;
        CheckCreateEvent(section);
        CheckPendant(section);
        QuestSuperPrizeRewardDict = DictionaryUtil.GetDictionaryValue(section, "SuperPrize");
        IsUnlock = true;
        return section;
    }

    void ReadTables(Dict? tables)
    {
        if (DictionaryUtil.GetListValue(tables, "LevelTaskMachineList") is { Count: > 0 } levels)
            mNodeTaskMachineList = levels.ConvertAll(static level =>
                (level as List<object?> ?? []).ConvertAll(static name => name as string ?? ""));
        LevelTaskReward = DictionaryUtil.GetDictionaryValue(tables, "QuestGameLevelTaskReward") ?? LevelTaskReward;
        if (DictionaryUtil.GetDictionaryValue(tables, "QuestGameLevelTaskGems") is not { } options) return;
        machineTaskGemsDcit.Clear();
        foreach (var (option, value) in options)
            if (value is List<object?> prices) machineTaskGemsDcit[int.TryParse(option, out var n) ? n : 0] = prices;
    }

    public override Dict? RefreshLevelInfo(Dict? reply)
    {
        var section = base.RefreshLevelInfo(reply);
        if (DictionaryUtil.GetDictionaryValue(section, levelInfo_Key) is { } tasks) ParseCurrentLevelTaskData(tasks);
        return section;
    }

    public void ParseCurrentLevelTaskData(Dict tasks)
    {
        (NowLevelInfo ??= new()).ParseCurrentLevelTaskData(tasks, mNodeTaskMachineList.Count);
        RefreshQuestUIData();
    }

    public override void UpdateStatus() => AskStatus(OnUpdateStatusResponse);

    public override void OnUpdateStatusResponse(Dict? reply)
    {
        if (NowLevelInfo != null || reply == null) return;
        if (reply.GetValueOrDefault(Key) is not Dict) reply[Key] = new Dict { [levelInfo_Key] = new Dict() };
        ParseIndieGameBaseData_Try_Catch(reply);
    }

    public override void OnLevelUpMag()
    {
        if (NowLevelInfo == null) base.OnLevelUpMag();
    }

    public void UpdateStatusByBrixaQuestEnd()
    {
        if (levelLimit != -1 && !CheckLimitLevel()) UpdateStatus();
    }

    public override void OnSpinResponse(Dict? reply) => OnUpateAssetResponse(reply);

    /// <summary>A bonus game reports its win by itself.</summary>
    public override void OnDealResponse(Dict? reply) => OnUpateAssetResponse(reply);
    public void OnUseGemsResponse(Dict? reply) => OnUpateAssetResponse(reply, bought: true);

    void OnUpateAssetResponse(Dict? reply, bool bought = false)
    {
        if (DictionaryUtil.GetDictionaryValue(reply, "task", "MapQuestTask") is not { Count: > 0 } tasks
            || NowLevelInfo is not { } tree) return;
        if (!tree.CheckQuestLevelNodeTask(tasks))
        {
            tree.UpdateNowNodeTask(tasks);
            return;
        }
        var (level, finished) = (tree.mNowLevelTask, tree.mNowNodeTask);
        // A bonus game's choice is told twice: as a change of balance, and as a choice.
        if (finished == null) return;
        tree.SwitchNodeTask(tasks);
        RefreshQuestUIData();
        (CheckQuestNodeAward, IsDoingQuestGameTask, IsNodeBought) = (true, false, bought);
        // What a machine still had to play when the game ended has finished it: no machine is there to notice.
        if (PlayContext.Current.Machine == null) BetweenSpins.Tell(SettleNode);
        if (level == null) return;
        SetNodeTaskAnimation(level.index, finished.index, "doing_done");
        if (tree.mNowNodeTask is { } next) SetNodeTaskAnimation(level.index, next.index, "lock_doing");
    }

    /// <summary>Shows what the finished node has paid, once, whoever notices it first.</summary>
    public void SettleNode()
    {
        if (!CheckQuestNodeAward || _settling) return;
        _settling = true;
        BetweenSpins.RunOver<QuestGameMainPanelDialog>(() => EventManager.Instance.DoEvent("FinishQuestGameNodeTask",
            true, null, _ =>
            {
                CheckQuestNodeAward = _settling = false;
                // Unless its dialog has done so.
                ComingCoins.Current.PayPrizes();
            }));
    }

    /// <param name="failed">Also called when there is nothing to collect.</param>
    public void TestCollectNowLevelTaskAward(Action failed)
    {
        if (GetNowLevelTask() is not { status: EProcessStatus.collect } level)
        {
            failed();
            return;
        }
        level.CollectTaskAward((_, success) =>
        {
            if (!success)
            {
                failed();
                return;
            }
            NowLevelInfo!.OnLevelSwitch(mNodeTaskMachineList.Count);
            RefreshQuestUIData();
            Stage.Current.Bus.Send(QuestMsg.LevelCollected);
            Later.After(0.9f, SlotEventPoint.CheckFinishQuestGameLevelTask);
        });
    }

    public void EnterMachine()
    {
        // A machine that failed to load has led back to the lobby.
        IsDoingQuestGameTask = PlayContext.Current.Machine == GetNowNodeTask()?.machineName;
        Stage.Current.Bus.Send(QuestMsg.Entered);
    }

    public void ResetDoingQuestStatus() => IsDoingQuestGameTask = false;
    public static bool HasEnteredCurrentMachine(string name) => DoingMachineName == name;

    public void SetDoingMachineName(string name)
    {
        SharedPrefs.SetString(DoingMachineKey, name);
        if (GetNowLevelTask() is { } level && GetNowNodeTask() is { } node)
            SetNodeTaskAnimation(level.index, node.index, "doing");
    }

    public int GetNowNodeTaskGems() =>
        Record is { } record && GetNowLevelTask() is { } level && GetNowNodeTask() is { } node
            ? Utilities.CastValueInt(machineTaskGemsDcit
                .GetValueOrDefault(DictionaryUtil.GetIntByKey(record.ExtraData, "diff"))
                ?.ElementAtOrDefault(level.index * GemStride + node.index))
            : 0;

    /// <summary>Offers to finish the present node for gems.</summary>
    public void AskForGems()
    {
        if (GetNowNodeTask() is not { } node || CheckQuestNodeAward) return;
        var gems = GetNowNodeTaskGems();
        if (UserProfile.Instance.gems < gems) GemsNotEnoughDialog.Show();
        else OpenDialog(nameof(UseGemsCompleteQuestDialog),
            init: dialog => ((UseGemsCompleteQuestDialog)dialog).CompleteTask(gems, node));
    }

    /// <summary>The prizes of a room's leaderboard.</summary>
    public static List<object?>? RankRewards(string room) =>
        QMConfig.Instant.GetListValue(Key, "ServerRoom", room, "RewardList");

    public void SetQuestSuperPrizeActivity(Dict? reward) =>
        QuestSuperPrizeRewardDict = reward ?? QuestSuperPrizeRewardDict;

    public float GetQuestSuperPrize() =>
        DictionaryUtil.GetFloatValue(QuestSuperPrizeRewardDict, 0, "ExtraData", Multiplier);

    public List<object?> DoDealReward() =>
        IsInQuestSuperPrizeActivity && QuestSuperPrizeRewardDict is { Count: > 0 } prize ? [prize] : [];

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenQuestGameMainPanelDialog(null, callback);

    public void OpenQuestGameMainPanelDialog(Action<QuestGameMainPanelDialog>? init = null, Action? closed = null,
        bool atOnce = true) => OpenDialog(nameof(QuestGameMainPanelDialog), closed, atOnce,
            init: map => init?.Invoke((QuestGameMainPanelDialog)map));

    public void OpenPowerUpDialog() => OpenDialog(nameof(QuestGamePowerUpDialog), part: "Deal");

    public void OpenExpireDialog() =>
        BetweenSpins.Announce(() => OpenDialog("QuestGameExpireDialog", atOnce: false, part: "Rank"));
}
