/*
 * Shows the steps of the point track and claims them on a tap. Fill gives the items of a row their
 * steps in order, and AwardItemUIRefresh redraws an item from its step. The same row serves the
 * missions window and the tip of the power mission, so Collect finds out where it stands before
 * handing over the reward.
 */
using Events.Missions.Pass;

namespace Events.Missions.Daily;

/// <summary>One step of the track of mission points.</summary>
public sealed class MissionPointAwardItemUI : Component
{
    MissionPointTask? _step;
    bool _collecting;

    /// <summary>Shows the track in a row of steps.</summary>
    public static void Fill(Node row)
    {
        var steps = DailyMissionManager.Instance.GetMissionPointList();
        foreach (var (i, item) in row.Children.Index())
        {
            // Items without a step are hidden: of five items and three steps, the last two vanish
            // and the item at index 2 is the final one.
            item.ActiveSelf = i < steps.Count;
            if (i < steps.Count)
                item.Get<MissionPointAwardItemUI>()!.AwardItemUIRefresh(steps[i], i == steps.Count - 1);
        }
    }

    protected override void Created() => Node.OnTap("", Collect);

    public void AwardItemUIRefresh(MissionPointTask step, bool isFinal)
    {
        _step = step;
        if (step.GetFirstAwardNode() is { } award) Node.ShowAward(award);
        if (isFinal) MonoFun.FindImageAndSetTexture(Node, "Icon", "chest-royal");
        Node.Get<Image>("Card")!.Style = step.IsTaskCollect() ? "cellReady" : step.IsTaskDone()
            ? "cellTaken" : "cellFree";
        // The dot lights up as soon as the points are reached, whether or not the reward has been
        // taken.
        Node.Get<Image>("Dot")!.Style = step.IsTaskDoing() ? "stepOff" : "stepOn";
        Node.Get<Label>("Dot/Text")!.Style = step.IsTaskDoing() ? "num" : "dark";
        Node.Write("Dot/Text", step.GetTargetPointNum());
        Node.Switch("Done", step.IsTaskDone());
        Node.Switch("Ready", step.IsTaskCollect());
        Node.ShowState(step.State());
        Node.Switch("Bonus",
            isFinal && BuffDataManager.Instance.CheckBuffExistByKey(DailyMissionChallengeManager.WinBuff));
    }

    void Collect()
    {
        if (_step == null || _collecting) return;
        // A step that cannot be claimed, be it too early or already taken, tells what it holds
        // instead.
        if (!_step.IsTaskCollect())
        {
            MissionPassLvAwardTipPanel.ShowAt(Node, MissionViews.InWords(_step.GetAwardNodeList()));
            return;
        }
        _collecting = true;
        // Looked up before the request, while the item is surely still in its dialog; the reply
        // may come after that has closed.
        var announced = Node.GetAbove<PowerMissionTipDialog>() != null;
        _step.CollectTaskAward((reply, success) =>
        {
            _collecting = false;
            if (!success) return;
            // Makes the track redraw, so the claimed step no longer looks ready.
            Stage.Current.Bus.Send(MissionMsg.Points);
            if (announced) Rewards.HandOverAfter<PowerMissionTipDialog>(0, reply, BaseTask.CollectTaskAward_Key);
            else Rewards.HandOverAfter<MissionMainPanelDialog>(0, reply, BaseTask.CollectTaskAward_Key);
        }, isCreateEvent: false);
    }
}
