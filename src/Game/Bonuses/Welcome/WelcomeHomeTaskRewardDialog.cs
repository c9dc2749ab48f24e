/*
 * Shows a finished task's awards and has the task collect them. CollectTaskReward must run first,
 * since Collect returns false without a task that is ready.
 */
using Game.Actions.Awards;
using Game.Features;
using Game.Features.Kit;
using Game.Tasks;

namespace Game.Bonuses.Welcome;

public sealed class WelcomeHomeTaskRewardDialog : EventRewardDialog
{
    BaseTask? _task;

    public void CollectTaskReward(BaseTask task)
    {
        _task = task;
        // The replacement works on the task's own list, so it has to precede the conversion into
        // the nodes shown.
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard(task.rewardObjList);
        Show(AwardNodeManager.RewardObjectListToAwardNode(task.rewardObjList));
    }

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        if (_task?.IsTaskCollect() != true) return false;
        _task.CollectTaskAward((reply, success) =>
        {
            if (success) LiveEvents.Rewarded.Run(reply ?? []);
            if (success) paid(null);
            else failed();
        });
        return true;
    }
}
