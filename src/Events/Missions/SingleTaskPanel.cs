namespace Events.Missions;

/// <summary>A face of the panel beside the reels.</summary>
public abstract class SingleTaskPanel : Component
{
    public abstract void RefreshButtonUI();

    protected void Show(BaseTask task, long prize)
    {
        Show(task.GetTaskDescription(), MissionViews.Picture(task), task.IsTaskCollect() ? "Collect"
            : task is not WinInTimeTask ? task.GetTaskProcessText()
            : task.GetMissionText() is "1" ? "1 spin" : $"{task.GetMissionText()} spins", task);
        Node.Write("Prize/Text", prize);
    }

    /// <param name="bar">The words on the bar, which is empty without a task.</param>
    protected void Show(string words, string picture, string bar, BaseTask? task = null)
    {
        Node.Get<CountdownText>("Slider/Text")?.Stop();
        Node.Switch("Prize", task != null);
        Node.Write("Text", words);
        Node.Write("Slider/Text", bar);
        Node.Get<SliderSmoothMgr>("Slider")!.SetValueSmooth(task?.GetTaskProcess() ?? 0);
        MonoFun.FindImageAndSetTexture(Node, "Icon", picture);
    }
}
