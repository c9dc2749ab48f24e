using Game.Lobby;
using Game.Tasks;

namespace Game.Features.Kit;

/// <summary>A banner with the progress of an event's task of the day on "Slider", and the time left for it.</summary>
public sealed class AdDashUI : AdItemUI
{
    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it.</summary>
    public string feature = "";

    BaseTask? Task => LiveEvents.Find(feature)?.Dash.Task;

    protected override DateTime End => Task?.endDateTime > ServerTime.Now ? Task.endDateTime : DateTime.MaxValue;

    protected override void Created()
    {
        base.Created();
        Listen(DashTask.DashChangedMsg, Show);
        Show();
    }

    void Show()
    {
        Node.Get<SmoothBar>("Slider")?.SetValue(Task?.GetTaskProcess() ?? 0);
        MonoFun.FindTextAndSetText(Node, "Slider/Text", Task?.GetTaskProcessText());
        StartSetDown();
    }
}
