/*
 * Shows the daily task in one of three states and collects its reward. Accept sends the claim only
 * when the task is ready, and otherwise leaves the tap to the base class. Paid then books the
 * reply, shows the awards and closes.
 */
using Game.Lobby;

namespace Events.PickAdventure;

/// <summary>The task of the day; its button collects the reward when the goal is reached.</summary>
public sealed class SecPickGameDashDialog : DashDialog
{
    readonly Claim _claim = new();

    /// <summary>Styles of the button.</summary>
    public string doingIma = "accept", doneIma = "cancel", collectIma = "buy";

    static BaseTask? Task => SecPickGameManager.Instance.GetDailyTask();

    public override void InitUI()
    {
        var (done, ready) = (Task?.IsTaskDone() == true, Task?.IsTaskCollect() == true);
        if (done) timeFormat = "REFRESH IN {0}";
        base.InitUI();
        if (Task != null) Node.Switch("ContentPanel/Slider/TaskIcon/" + Task.taskType, true);
        // Ready goes before done, and a missing task counts as neither, so it gets the look of one
        // in progress.
        var style = ready ? collectIma : done ? doneIma : doingIma;
        BtnAccept!.Get<Image>()!.Style = BtnAccept.Node.Get<Label>("Text")!.Style = style;
        if (done) Node.Write("ContentPanel/BtnAccept/Text", "OK");
    }

    protected override void Accept()
    {
        if (Task is not { } task || !task.IsTaskCollect()) base.Accept();
        else _claim.Send(new() { ["taskId"] = task.token, ["taskName"] = task.taskName }, reply => Paid(task, reply));
    }

    /// <summary>
    /// Task is read afresh at each use, so the claimed task is passed in. The dialog may be gone
    /// when the reply comes; the reward is handed over all the same.
    /// </summary>
    void Paid(BaseTask task, Dict reply)
    {
        var manager = SecPickGameManager.Instance;
        task.SetTaskStatue(EProcessStatus.done);
        manager.ParseIndieGameDashTask(reply);
        manager.OnReceiveReward(reply);
        LobbyCarouselAdsMgr.Instance.RemoveCarouselAdEventList("SecPickGameDash");
        Rewards.Fly(BtnAccept!.Node, AwardNodeManager.RewardObjectListToAwardNode(task.rewardObjList), 10);
        if (!Destroyed) Close();
        Rewards.HandOver(reply, "ReceiveDash");
    }
}
