namespace Events.Missions.Daily;

/// <summary>What missions have paid. The club's points are told only to its members: others earn none.</summary>
public class MissionRewardDialog : EventRewardDialog
{
    public static bool Pays(AwardNode award) => award.Type != "BrixaClanPoint" || MissionNeighbours.IsInClan();

    public override void Show(IReadOnlyList<AwardNode> awards) =>
        base.Show(MissionViews.Summed(awards.Where(Pays)));
}
