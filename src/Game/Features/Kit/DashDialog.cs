/*
 * Fills the notice from the event's current dash task after the base has set up countdown and
 * button. Without a task it hides the bar and stops after one line of text. A tap passes the
 * base's check for obstacles, then Accept, then closing, and only after that does the base open
 * the screen that opens and part name by then.
 */
using Engine.Graphics;
using Game.Actions.Awards;
using Game.Tasks;

namespace Game.Features.Kit;

/// <summary>
/// An event's task of the day: goal, progress, reward and time. Its button leads to the reward, or into the game.
/// </summary>
public class DashDialog : EventNoticeDialog
{
    /// <summary>The screen that collects the reward, a <see cref="DashRewardDialog"/>.</summary>
    public string settlement = "";

    /// <summary>Of the goal's number.</summary>
    public string goalColour = "FFE600";

    public DashDialog() => (opens, timeFormat) = (EventDoor.Main, "DASH ENDS IN {0}");

    BaseTask? Task => Manager?.Dash.Task;

    /// <summary>
    /// A missing task makes the comparison false, so it gives null just as an expired one does, and
    /// the base then hides the time.
    /// </summary>
    protected override DateTime? End => Task?.endDateTime > ServerTime.Now ? Task.endDateTime : null;
    protected override TimeForm Form => TimeForm.Days;

    public override void InitUI()
    {
        base.InitUI();
        var task = Task;
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Slider", task != null);
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/Done", task?.IsTaskDone() == true);
        Write("Text", task == null ? "There is no dash today." : Manager!.Dash.Describe(goalColour));
        if (task == null) return;
        Node.Get<SmoothBar>("ContentPanel/Slider")?.SetValueSmooth(task.GetTaskProcess());
        Write("Slider/Text", $"{Utilities.AbbreviateNumber(task.curNum)}/{Utilities.AbbreviateNumber(task.targetNum)}");
        AwardRow.Fill(Node, "ContentPanel/AwardPanel",
            AwardNodeManager.RewardObjectListToAwardNode(task.rewardObjList));
        if (task.IsTaskCollect()) MainButton = BtnAccept?.Node;
        if (!task.IsTaskDoing()) Write("BtnAccept/Text", task.IsTaskCollect() ? "COLLECT" : "PLAY ON");
    }

    protected override void Accept()
    {
        // Both must change before the base closes the dialog, because its close handler reads them
        // to open the next screen.
        if (Task?.IsTaskCollect() == true) (opens, part) = (settlement, "DashSettlement");
        base.Accept();
    }

    void Write(string path, string text) => MonoFun.SetText_text(Node.Get<Label>("ContentPanel/" + path), text);
}
