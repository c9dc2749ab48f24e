/*
 * Draws the task list once, when the dialog is set up: InitTask fills the column of each task,
 * then the leading finished tasks and the progress of the next one set the bar through Fill.
 */
namespace Events.WinnerClub;

/// <summary>The day's five tasks on a track, each with its three rewards above it.</summary>
public sealed class WinnerClubTaskDialog : UIDialog
{
    /// <summary>How full the track is when each task is done: where the screen has its stops.</summary>
    static readonly float[] slider = [0.095f, 0.317f, 0.54f, 0.762f, 1];

    public override void InitUI()
    {
        base.InitUI();
        var tasks = WinnerClubManager.Instance.GetTaskList();
        foreach (var (i, task) in tasks.Index()) InitTask(i + 1, task);
        // Counting stops at the first unfinished task, so a later one that is done doesn't move
        // the bar; the cap keeps the index within the stops.
        var done = Math.Min(tasks.TakeWhile(static task => task.IsTaskDone()).Count(), slider.Length);
        var next = tasks.ElementAtOrDefault(done);
        Node.Get<Slider>("ContentPanel/BottomPanel/Slider")!.Value = Fill(done, next?.GetTaskProcess() ?? 0);
        Node.Write("ContentPanel/Text", next == null ? "All done. New tasks come tomorrow!"
            : $"Spin in the club's machines: {next.GetTaskProcessText()}");
        if (tasks.Count > 0) CountdownText.Start(Node, "ContentPanel/BottomPanel/TimeText/Text", tasks[0].endDateTime);
    }

    /// <summary>
    /// Goes from the last stop reached towards the next by that task's progress: two done and the
    /// third at 0.5 give 0.4285, midway between 0.317 and 0.54.
    /// </summary>
    static float Fill(int done, float next) => done >= slider.Length ? 1
        : float.Lerp(done == 0 ? 0 : slider[done - 1], slider[done], next);

    void InitTask(int number, BaseTask task)
    {
        foreach (var (row, award) in task.GetAwardNodeList().Index())
        {
            if (Node.Find($"ContentPanel/TaskPanel{row + 1}/Task{number}") is not { } cell) continue;
            if (award.Type is "LevelUpFaster" or "DailyRewardBooster")
            {
                // The multiplier is read from the raw reward at the same row, so both lists must
                // keep the same order.
                var entry = task.rewardObjList![row] as Dict;
                var factor = DictionaryUtil.GetFloatValue(entry, 0, "ExtraData", "Multiplier");
                cell.Write("Text", FormattableString.Invariant($"{factor}X"));
            }
            else cell.GetOrAdd<GoodsIconUI>().Init(award);
            cell.Switch("Done", task.IsTaskDone());
        }
        Node.Switch($"ContentPanel/BottomPanel/Task{number}/Done", task.IsTaskDone());
        Node.Write($"ContentPanel/BottomPanel/Task{number}/Text", $"{task.targetx} SPINS");
    }
}
