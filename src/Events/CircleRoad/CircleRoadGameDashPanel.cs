using System.Collections;

namespace Events.CircleRoad;

/// <summary>
/// The task of the day. It counts when the flag of a finished circle arrives, and then offers its reward.
/// </summary>
public sealed class CircleRoadGameDashPanel : PlayAnimatorMono
{
    [Child("Slider")] SmoothBar mSliderSmoothMgr = null!;
    [Child("GameDashAwardPanel")] CommonAwardPanel awards = null!;

    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    public bool IsDue => Town.Dash.Task?.IsTaskCollect() == true;

    protected override void Created()
    {
        base.Created();
        Listen(RoadMsg.Dash, Refresh);
        Listen(RoadMsg.Status, Refresh);
        Listen<string>(RoadMsg.Flag, clip => PlayAnimation(clip));
        Refresh();
    }

    void Refresh()
    {
        if (Town.Dash.Task is not { } task) return;
        Node.Write("Title", task.IsTaskDone() ? "DONE FOR TODAY" : Town.Dash.Describe("FFE27A"));
        mSliderSmoothMgr.SetValueSmooth(task.GetTaskProcess());
        Node.Write("Slider/Text", task.GetTaskProcessText());
        awards.Fill(task.GetAwardNodeList());
    }

    /// <summary>A routine that ends when a reward that was due has been offered.</summary>
    public IEnumerator CheckRefreshDashProgress()
    {
        Stage.Bus.Send(RoadMsg.Dash);
        if (!IsDue) yield break;
        yield return Wait.Seconds(1);
        var middle = Node.GetAbove<UIDialog>()!.Node;
        yield return Flight.Of("gift", Node, middle);
        var closed = false;
        Town.PlaySound("Dash_Finish");
        Town.OpenCircleRoadGameDashAwardDialog(() => closed = true);
        yield return Wait.Until(() => closed);
        yield return Flight.Of("done", middle, Node);
        Stage.Bus.Send(RoadMsg.Dash);
    }
}
