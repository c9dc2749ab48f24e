/*
 * Draws one machine of the trail and its box from the manager's task at mMachineIndex, and lets
 * the player enter it. The main dialog calls InitTask again at each redraw.
 */
using Events.Quests;
using Game.Slots.Data;

namespace Events.MachineQuest;

/// <summary>A machine on the trail: locked, to be played, or done.</summary>
public sealed class BrixaQuestMachineItem : PlayAnimatorMono
{
    BrixaQuestMainDialog? _trail;

    public int mMachineIndex;
    public BrixaQuestMachineBoxItem mMachineBox = null!;

    static BrixaQuestManager Quest => BrixaQuestManager.Instance;
    BaseTask? baseTask => Quest.GetMachineTaskByIndex(mMachineIndex);

    public void InitTask(BrixaQuestMainDialog trail)
    {
        // The trail is null only the first time, so redrawing doesn't add a second tap handler.
        if (_trail == null) Node.OnTap("BtnSpin", OnSpin);
        _trail = trail;
        // With fewer tasks than places, the spare machine and its box are hidden.
        if (!(Node.ActiveSelf = mMachineBox.Node.ActiveSelf = baseTask != null)) return;
        var task = baseTask!;
        Node.ShowMachine("Card/Machine", task.machineName);
        PlayAnimation(task.status.ToString());
        mMachineBox.InitMachineReward(BrixaQuestManager.Box(task));
        // A machine just finished is still the present task, so its box stays shut until the trail
        // has celebrated it.
        mMachineBox.ShowOpened(task.IsTaskDone() && task != Quest.GetNowTask());
    }

    void OnSpin()
    {
        var name = baseTask?.machineName;
        if (DataConfigManager.GetInstance().GetSlotMachineConfigByName(name) is not { } machine)
            CloudReport.LogCodeException($"BrixaQuest  can't find machineConfig :{name} ");
        else if (Quest.CheckNowTaskVaild(mMachineIndex)) _trail!.LeaveFor(machine, static () =>
        {
            if (!Quest.IsDoingBrixaQuestTask) Quest.EnterMachine();
        });
    }
}
