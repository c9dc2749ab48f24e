/*
 * Leads to the dash dialog from the door itself or its collect button, and redraws step, progress
 * and animation on creation and at each CookingMsg.Dash.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>The door to the dash, with its step and progress.</summary>
public sealed class CookingMasterBtnDash : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        foreach (var path in new[] { "", "BtnCollect" })
            Node.OnTap(path, static () => Kitchen.Open<CookingMasterDashDialog>());
        Listen(CookingMsg.Dash, RefreshDashTask);
        RefreshDashTask();
    }

    public void RefreshDashTask()
    {
        // Without a task the door keeps what it showed before.
        if (Kitchen.DashTask is not { } task) return;
        Node.Get<SmoothBar>("Slider")!.SetValueSmooth(task.GetTaskProcess());
        Node.Write("Text", task.index switch { 0 => "1st", 1 => "2nd", 2 => "3rd", _ => "" });
        // Done is asked before collect, so it wins if both hold.
        PlayAnimation(task.IsTaskDone() ? "done" : task.IsTaskCollect() ? "collect" : "doing");
    }
}
