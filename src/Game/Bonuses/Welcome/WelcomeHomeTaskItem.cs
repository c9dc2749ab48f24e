using Engine.Controls;
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Lobby;
using Game.Slots.Data;
using Game.Tasks;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>One task of a day: its progress and awards, and a button that leads to it or collects it.</summary>
public sealed class WelcomeHomeTaskItem : Component
{
    BaseTask? mTask;

    /// <summary>Many machines have none: the last one if its card promises them, else the first that does.</summary>
    static MachineConfig? FreeSpins => DataConfigManager.GetInstance().slotOrderMachineConfigs.Find(static machine =>
        machine.requiredLevel <= UserProfile.Instance.lv && MachineArt.Of(machine.name).Feature == "FREE SPINS");

    protected override void Created()
    {
        FindButtonAndSetOnClick(Node, "Collect", () =>
        {
            if (mTask is { } task && task.IsTaskCollect())
                BonusViews.Open<WelcomeHomeTaskRewardDialog>(dialog => dialog.CollectTaskReward(task));
        });
        FindButtonAndSetOnClick(Node, "Doing", () =>
        {
            Node.GetAbove<UIDialog>()!.Close();
            if (mTask is PlayFreeSpinTask) TaskGoManager.Instance.GoToScene(FreeSpins?.name);
            // All other kinds are done at any reels.
            else if (mTask?.OnTaskGo() == false) TaskGoManager.Instance.OnTaskGo(TaskGoManager.SpinTime, null);
        });
    }

    public void OnInitTask(BaseTask? task, int day)
    {
        mTask = task;
        Node.ActiveSelf = task != null;
        if (task == null) return;
        FindTextAndSetText(Node, "Text", task.GetTaskDescriptionBySubType());
        FindTextAndSetText(Node, "Slider/Text", Utilities.ToPercentNumber_INT(task.GetTaskProcess()));
        Node.Get<Slider>("Slider")!.Value = task.GetTaskProcess();
        AwardRow.Fill(Node, "AwardPanel", task.GetAwardNodeList());
        FindSceneObjectAndSetActive(Node, "Doing", task.IsTaskDoing());
        FindSceneObjectAndSetActive(Node, "Collect", task.IsTaskCollect());
        FindSceneObjectAndSetActive(Node, "Done", task.IsTaskDone());
        Node.ShowState(task.IsTaskDone() ? "done" : task.IsTaskCollect() ? "collect" : "doing", day);
    }
}
