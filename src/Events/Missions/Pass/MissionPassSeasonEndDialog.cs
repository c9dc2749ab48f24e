namespace Events.Missions.Pass;

/// <summary>What a season has left uncollected. That may be a hundred awards, so it shows one of each kind.</summary>
public sealed class MissionPassSeasonEndDialog : EventRewardDialog
{
    public override void Show(IReadOnlyList<AwardNode> awards) => base.Show(MissionViews.Summed(awards));
}
