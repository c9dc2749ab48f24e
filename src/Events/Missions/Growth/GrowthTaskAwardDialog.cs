namespace Events.Missions.Growth;

/// <summary>A milestone has been reached: a feature, an award or the final ones. It claims all that are due.</summary>
public sealed class GrowthTaskAwardDialog : EventRewardDialog
{
    List<GrowthTask> _due = [];

    public void Init(GrowthTask reached)
    {
        _due = GrowthTaskManager.Instance.Due;
        Show(MissionViews.Summed(_due.SelectMany(static task => task.Awards())));
        Node.Write("ContentPanel/Text", reached.mIsFeature ? reached.mTitle
            : $"You have reached level {reached.Level}!");
        Node.Write("ContentPanel/UnlockText", reached.mDesc);
        MonoFun.FindImageAndSetTexture(Node, "ContentPanel/Feature", reached.Picture);
    }

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        GrowthTaskManager.Instance.CollectLevelAward(reply =>
        {
            if (reply != null) paid(reply);
            else failed();
        });
        return true;
    }

    protected override void OnCollected()
    {
        foreach (var task in _due.Where(static task => task.mIsFeature)) MissionNeighbours.Announced.Run(task.mType);
    }
}
