using System.Runtime.CompilerServices;
using Events.Missions;
using Game.Actions.Conditions;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Events.MachineQuest;

/// <summary>
/// A chain of machines with goals on each. The server counts and pays; this mirrors its tree of tasks.
/// </summary>
public sealed class BrixaQuestManager : IndieGame_2021
{
    public const string OnEnterMachineMsg = "OnEnterMachineMsg", OnBrixaQuestTaskEndMsg = "OnBrixaQuestTaskEndMsg";

    readonly Dictionary<string, BaseTask> mBrixaQuestTaskList = [];
    BaseTask? _now, _last;

    BrixaQuestManager() { }

    public static BrixaQuestManager Instance => Singleton<BrixaQuestManager>.getInstance();

    /// <summary>The open machine was entered from the quest.</summary>
    public bool IsDoingBrixaQuestTask { get; private set; }
    public BaseTask? mBrixaQuestTask => mBrixaQuestTaskList.Values.FirstOrDefault(static task => task.parentID == "");

    /// <summary>The machines' tasks in their order.</summary>
    public List<BaseTask> mTaskList => Children(mBrixaQuestTask);
    public long mBrixaQuestAward => mTaskList.Sum(Box);

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<BrixaQuestManager>(signUp: 34, spin: (12, 17));
        ActionTable.Dialog("OpenBrixaQuestActivityDialog", "BrixaQuestActivityDialog",
            static () => Instance.GetGameActivityBundleName());
        ConditionTable.Test("BrixaQuestSwitch", static () => Instance.CheckBrixaQuestStatus());
        DialogManagerInstance.SceneLeft.Add(20, "machine quest", static _ =>
        {
            Instance.ResetDoingQuestStatus();
            Instance.OpenBoxInLobby();
        });
        LeavingMachine.Add(1, static leave => Instance.ShowOnTheWayOut(leave));
        MissionNeighbours.Announced.Add(10, "machine quest", static feature =>
        {
            if (feature == "BrixaQuest" && Instance.IsGameReady() && Instance.CheckBrixaQuestStatus())
                Instance.OpenDialog("BrixaQuestUnlockDialog", part: "Unlock");
        });
    }

    /// <summary>The coins in a machine's box.</summary>
    public static long Box(BaseTask? task) => task?.GetFirstAwardNode()?.GetCountInLongType() ?? 0;

    public override string GetIndieGame_Key() => "BrixaQuest";
    public bool CheckBrixaQuestStatus() => mBrixaQuestTask?.IsTaskDone() == false;

    /// <summary>A machine that is done stays the present one until that has been shown.</summary>
    public BaseTask? GetNowTask() => _now;
    public BaseTask? GetLastTask() => _last;
    public string? GetNowMachine() => _now?.machineName;
    public BaseTask? GetMachineTaskByIndex(int index) => mTaskList.ElementAtOrDefault(index);
    public List<BaseTask> GetNowTaskNodeList() => Children(_now);
    public BaseTask? GetNowTaskNodeByIndex(int index) => GetNowTaskNodeList().ElementAtOrDefault(index);
    public bool CheckNowTaskVaild(int index) => _now?.index == index && _now.IsTaskDoing();
    bool WaitsForBox => _now?.IsTaskDone() == true;
    public bool CheckDoingTaskMachine() =>
        _now?.IsTaskDoing() == true && PlayContext.Current.Machine == _now.machineName;

    public void SetNowTask() => (_last, _now) = (_now, mTaskList.Find(static task => task.IsTaskDoing()));
    public void ResetDoingQuestStatus() => IsDoingBrixaQuestTask = false;

    public void EnterMachine()
    {
        // A machine that failed to load has led back to the lobby.
        IsDoingBrixaQuestTask = CheckDoingTaskMachine();
        Stage.Current.Bus.Send(OnEnterMachineMsg);
    }

    public override void ParseIndieGameDashTask(Dict? reply)
    {
        if (DictionaryUtil.GetDictionaryValue(reply, "task", "BrixaQuestTask") is not { } tasks) return;
        foreach (var (id, entry) in tasks)
        {
            if (entry is not Dict record) continue;
            if (mBrixaQuestTaskList.TryGetValue(id, out var known)) known.RefershSpecialValue(record);
            else if (TaskFactory.CreateTask(record, id) is { } task) mBrixaQuestTaskList[id] = task;
        }
        _now ??= mTaskList.Find(static task => task.IsTaskDoing());
        Stage.Current.Bus.Send("OnRefreshBrixaQuestTaskMsg");
        // What a machine still had to play when the game ended has done it: no machine is there to open its box.
        if (PlayContext.Current.Machine == null) OpenBoxInLobby();
    }

    /// <summary>Beside the reels. After the quest's end the trail is closed, and only the box is told.</summary>
    public void TellBox()
    {
        // On his way home, the player has seen the trail open it.
        if (!WaitsForBox) return;
        if (IsRunning)
        {
            if (PlayContext.Current.Machine == null) OpenIndieGameMainPanelDialog();
            else OpenDialog(nameof(BrixaQuestCompleteDialog), () =>
            {
                // The quest may end over it.
                if (IsRunning) ShowCompletion();
                else TellBox();
            }, atOnce: false, "Complete");
            return;
        }
        SetNowTask();
        OpenDialog(nameof(BrixaQuestAwardDialog), atOnce: false, part: "Award");
    }

    void ShowCompletion() => OpenMainDialog(static dialog =>
    {
        dialog.SetGoBackCallBack(static () => Stage.Current.Bus.Send(SlotControllerConstants.BackToLobbyMag));
        dialog.OnComplete();
    });

    /// <summary>For a player who hasn't come home by the trail.</summary>
    void OpenBoxInLobby()
    {
        if (WaitsForBox) Game.Slots.Runtime.BetweenSpins.Tell(TellBox);
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenMainDialog(static dialog => dialog.OnNormal(), callback);

    public void OpenMainDialog(Action<BrixaQuestMainDialog> init, Action? closed = null) =>
        OpenDialog(nameof(BrixaQuestMainDialog), closed, init: dialog => init((BrixaQuestMainDialog)dialog));

    bool ShowOnTheWayOut(Action leave)
    {
        if (!IsDoingBrixaQuestTask || !IsRunning) return false;
        OpenMainDialog(dialog =>
        {
            dialog.SetGoBackCallBack(leave);
            dialog.OnNormal();
        });
        return true;
    }

    List<BaseTask> Children(BaseTask? node) =>
        [.. mBrixaQuestTaskList.Values.Where(task => task.parentID == node?.token).OrderBy(static task => task.index)];
}
