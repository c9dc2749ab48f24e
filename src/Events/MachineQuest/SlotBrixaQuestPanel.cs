using Events.Missions;
using Game.Slots.Runtime;

namespace Events.MachineQuest;

/// <summary>The goals beside the reels of a machine that was entered from the quest. It notices when all are met.</summary>
public sealed class SlotBrixaQuestPanel : SlotCollectPanelBase
{
    public const string SetSlotBrixaQuestPanelMsg = "SetSlotBrixaQuestPanelMsg";

    bool IsTaskDone;
    int _met;

    static BrixaQuestManager Quest => BrixaQuestManager.Instance;

    protected override void Created()
    {
        base.Created();
        Node.Switch("Panel", false);
        Listen(BrixaQuestManager.OnEnterMachineMsg, OnEnterMachine);
        Listen<string>(SetSlotBrixaQuestPanelMsg, _ => TakeTurn());
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, OnSettled);
    }

    protected override void Update()
    {
        base.Update();
        if (!Quest.IsRunning) DestroyPendant();
    }

    /// <summary>Fills the rows "Task0" and on, and gives back how many goals are met.</summary>
    public static int ShowGoals(Node rows)
    {
        var goals = Quest.GetNowTaskNodeList();
        for (var i = 0; rows.Find($"Task{i}") is { } row; i++)
        {
            if (!(row.ActiveSelf = i < goals.Count)) continue;
            row.Write("Text", goals[i].GetTaskDescription());
            row.Write("Slider/Text", goals[i].GetTaskProcessText());
            row.Get<SmoothBar>("Slider")?.SetValueSmooth(goals[i].GetTaskProcess());
            MonoFun.FindImageAndSetTexture(row, "Icon", MissionViews.Picture(goals[i]));
        }
        return goals.Count(static goal => goal.IsTaskDone());
    }

    void OnEnterMachine()
    {
        if (!Quest.IsDoingBrixaQuestTask) return;
        Node.Switch("Panel", true);
        _met = ShowGoals(Node.Find("Panel")!);
        TakeTurn();
        this.After(0.3f, static () => BetweenSpins.Run(static () => Quest.OpenDialog("BrixaQuestStartDialog",
            atOnce: false, init: static dialog => ShowGoals(dialog.Node.Find("ContentPanel")!))));
    }

    void OnSettled()
    {
        if (!Quest.IsDoingBrixaQuestTask || IsTaskDone) return;
        var met = ShowGoals(Node.Find("Panel")!);
        if (met > _met) TakeTurn();
        _met = met;
        if (Quest.GetNowTask()?.IsTaskDone() != true) return;
        IsTaskDone = true;
        BetweenSpins.Run(static () => Quest.OpenDialog("BrixaQuestCompleteDialog", ShowCompletion, atOnce: false));
    }

    static void ShowCompletion() => Quest.OpenMainDialog(static dialog =>
    {
        dialog.mGoBackCallBack = static () => Engine.Objects.Stage.Current.Bus.Send(SlotControllerConstants.BackToLobbyMag);
        dialog.OnComplete();
    }, null);
}
