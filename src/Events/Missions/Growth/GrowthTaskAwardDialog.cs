/*
 * Sums up the milestones waiting to be claimed, claims them through GrowthTaskManager, and then
 * announces each feature among them. Init must run before collecting, because it fills _due, the
 * list that OnCollected works through.
 */
namespace Events.Missions.Growth;

/// <summary>
/// A milestone has been reached: features, awards or the final ones. It tells of all that are due, and claims them.
/// </summary>
public sealed class GrowthTaskAwardDialog : EventRewardDialog
{
    List<GrowthTask> _due = [];

    public void Init(GrowthTask reached)
    {
        // Kept as a snapshot: once the claim has raised the manager's collected level, Due no
        // longer contains these milestones, but OnCollected still needs them.
        _due = GrowthTaskManager.Instance.Due;
        Show(MissionViews.Summed(_due.SelectMany(static task => task.Awards())));
        var doors = _due.FindAll(static task => task.mIsFeature);
        var (title, text) = doors switch
        {
            [] => ($"You have reached level {reached.Level}!", reached.mDesc),
            [var door] => (door.mTitle, door.mDesc),
            _ => ($"{doors.Count} new things to do",
                string.Join('\n', doors.Select(static door => $"{door.mTitle}: {door.mDesc}"))),
        };
        Node.Write("ContentPanel/Text", title);
        Node.Write("ContentPanel/UnlockText", text);
        // With several features the last one gives the picture; with none, the reached milestone
        // does.
        MonoFun.FindImageAndSetTexture(Node, "ContentPanel/Feature", doors.LastOrDefault(reached).Picture);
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
