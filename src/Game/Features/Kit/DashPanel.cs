namespace Game.Features.Kit;

/// <summary>
/// The door to an event's task of the day, with its progress on "Slider" and a mark while its reward waits.
/// </summary>
public class DashPanel : EventDoor
{
    public DashPanel() => part = "Dash";

    protected override void Created()
    {
        base.Created();
        Listen(DashTask.DashChangedMsg, Show);
        Show();
    }

    void Show()
    {
        var task = LiveEvents.Find(feature)?.Dash.Task;
        var progress = task?.GetTaskProcess() ?? 0;
        Node.Get<SmoothBar>("Slider")?.SetValueSmooth(progress);
        MonoFun.FindTextAndSetText(Node, "Slider/Text", Utilities.GoalPercent(progress));
        MonoFun.FindSceneObjectAndSetActive(Node, "Badge", task?.IsTaskCollect() == true);
    }
}
