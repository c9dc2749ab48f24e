namespace Events.Missions;

/// <summary>The pass beside the reels, with the season's clock and the rewards that wait.</summary>
public sealed class SlotMissionPassButton : MissionButton
{
    protected override int Waiting => Pass.GetMyCollectAllRewardList().Count;

    protected override int Level => Pass.levelLimit;

    protected override bool Locked => !Pass.hasPlayerDataFlag;

    protected override void CountDown()
    {
        if (Locked) return;
        CountdownText.Start(Node, "Text", Pass.EndDateTime, Pass.UpdateStatus, form: TimeForm.DaysUpper);
        Node.Get<Slider>("Slider")!.Part = Pass.GetCurrentMissionPassProgress();
    }
}
