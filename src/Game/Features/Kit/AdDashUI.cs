using Game.Lobby;

namespace Game.Features.Kit;

/// <summary>A banner with the progress of an event's task of the day on "Slider".</summary>
public sealed class AdDashUI : AdItemUI
{
    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it.</summary>
    public string feature = "";

    protected override void Created()
    {
        base.Created();
        Listen(DashTask.DashChangedMsg, Show);
        Show();
    }

    void Show()
    {
        var task = LiveEvents.Find(feature)?.Dash.Task;
        Node.Get<SmoothBar>("Slider")?.SetValue(task?.GetTaskProcess() ?? 0);
        MonoFun.FindTextAndSetText(Node, "Slider/Text", task?.GetTaskProcessText());
    }
}
