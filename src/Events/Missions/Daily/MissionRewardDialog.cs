/*
 * Passes the awards through MissionViews.Summed before the base dialog shows them.
 */
namespace Events.Missions.Daily;

/// <summary>What missions have paid.</summary>
public class MissionRewardDialog : EventRewardDialog
{
    public override void Show(IReadOnlyList<AwardNode> awards) => base.Show(MissionViews.Summed(awards));
}
