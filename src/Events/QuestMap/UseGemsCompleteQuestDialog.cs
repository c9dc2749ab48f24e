using Events.Missions;

namespace Events.QuestMap;

/// <summary>Finishes the present node for gems.</summary>
public sealed class UseGemsCompleteQuestDialog : UseGemsCommonDialog
{
    public void CompleteTask(long gems, BaseTask task) => Offer(gems, done =>
    {
        var quest = QuestGameManager.Instance;
        // A spin may have finished it while the question stood.
        if (task != quest.GetNowNodeTask())
        {
            done(true);
            return;
        }
        quest.UseGemsComplete(gems, task, (reply, success) =>
        {
            done(success);
            if (!success) return;
            quest.OnUseGemsResponse(reply);
            Engine.Objects.Stage.Current.Bus.Send(QuestMsg.Progress);
            Later.After(1, quest.SettleNode);
        }, new() { ["themeName"] = task.machineName });
    });
}
