/*
 * Shows what the stage at taskIndex asks for and gives. It reads the mission once, at creation,
 * and leaves the node as it is when there is none.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Mission;

/// <summary>One stage's target and rewards.</summary>
public sealed class BrixaClanMissionTaskItem : Component
{
    public int taskIndex;

    protected override void Created()
    {
        if (Clan.mBrixaClanMission is not { } mission) return;
        Node.Get<CommonAwardPanel>("AwardPanel")!
            .RefreshUI(AwardNodeManager.RewardObjectListToAwardNode(mission.GetRewardListByIndex(taskIndex)));
        Node.Write("Text", mission.GetTarget(taskIndex));
        // The index counts finished stages: at 1, stage 0 is done and stage 1 is not.
        Node.Switch("Done", mission.index > taskIndex);
    }
}
