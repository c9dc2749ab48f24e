/*
 * Claims the finished dash task by its token and name while the base class shows the awards, then
 * feeds the reply to the task and to the event.
 */
using Game.Actions.Awards;

namespace Game.Features.Kit;

/// <summary>Collects the reward of an event's task of the day. The balance is that of the server's reply.</summary>
public class DashRewardDialog : EventRewardDialog
{
    readonly Claim _claim = new();

    public DashRewardDialog() => point = "ReceiveDash";

    IndieGameBase? Manager => LiveEvents.Find(feature);

    public override void InitUI()
    {
        base.InitUI();
        Show(AwardNodeManager.RewardObjectListToAwardNode(Manager?.Dash.Task?.rewardObjList));
        // The screen speaks of tomorrow's.
        if (Manager is not { Dash.Task: { } task }) return;
        if (task.endDateTime <= ServerTime.Now) Node.Write("ContentPanel/Text", "Today's dash starts now.");
        else if (task.endDateTime >= Manager.GetExpireDateTime())
            Node.Write("ContentPanel/Text", "That was the last dash of this event.");
    }

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        if (Manager?.Dash.Task is { } task && task.IsTaskCollect())
            return _claim.Send(new() { ["taskId"] = task.token, ["taskName"] = task.taskName }, paid, failed);
        // Returning true keeps the base from running its failure handler, which would enable the
        // button again.
        ForceClose();
        return true;
    }

    protected override void OnPaid(Dict? reply)
    {
        // Must come before Read, which replaces a task that the reply still lists only once that
        // task is done.
        Manager?.Dash.Task?.SetTaskStatue(Tasks.EProcessStatus.done);
        Manager?.Dash.Read(reply);
        Manager?.OnReceiveReward(reply);
    }
}
