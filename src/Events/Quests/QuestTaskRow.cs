namespace Events.Quests;

/// <summary>One goal in a <see cref="QuestPanel"/>: its kind, a bar, and a tip with its words.</summary>
public abstract class QuestTaskRow : PlayAnimatorMono
{
    public const string TriggerQuestSingleTaskTipMsg = "TriggerQuestSingleTaskTipMsg";

    [Child("Slider")] SmoothBar mSlider = null!;
    [Child("SingleTaskTip")] QuestTaskTip questTaskTip = null!;
    EProcessStatus backUpEProcessStatus;

    /// <summary>It stays the row's when the quest has moved on, so that the row can show it done.</summary>
    BaseTask? _goal;

    /// <summary>Which of the present machine's goals.</summary>
    public int mIndex;

    protected abstract BaseTask? Goal { get; }

    /// <summary>Sent with "in" when the goal is met.</summary>
    protected abstract string DoneMessage { get; }

    protected override void Created()
    {
        base.Created();
        Listen("DoSpinUpdateMsg", questTaskTip.OnTipPanelClose1);
        Listen(TriggerQuestSingleTaskTipMsg, questTaskTip.OnShowSingleTipPanel);
        Node.OnCalmTap("", () => Stage.Bus.Send(TriggerQuestSingleTaskTipMsg));
    }

    public void InitTask()
    {
        Node.ShowGoal(_goal = Goal);
        if (_goal == null) return;
        Node.Write("SingleTaskTip/Animation/Text", _goal.GetTaskDescription());
        Node.Write("Slider/Text", _goal.GetTaskProcessText());
        mSlider.SetValue(_goal.GetTaskProcess());
        PlayAnimation((backUpEProcessStatus = _goal.status).ToString());
        questTaskTip.OpenTipPanel();
    }

    public void RefreshSlider()
    {
        if (_goal is not { } goal) return;
        // The reply that finishes a node has only the tasks of the next.
        if (goal.IsTaskDone()) goal.curNum = (long)MathF.Ceiling(goal.targetNum);
        Node.Write("Slider/Text", goal.GetTaskProcessText());
        mSlider.SetValueSmooth(goal.GetTaskProcess(), null, () =>
        {
            if (goal.status == backUpEProcessStatus) return;
            backUpEProcessStatus = goal.status;
            PlayAnimation(goal.IsTaskDone() ? "playdone" : goal.status.ToString());
            if (!goal.IsTaskDone()) return;
            AudioEntity.Instance.PlayEffect("collect");
            Stage.Bus.Send(DoneMessage, "in");
        });
    }
}
