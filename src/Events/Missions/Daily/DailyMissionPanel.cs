namespace Events.Missions.Daily;

/// <summary>The daily missions in a dialog of their own, without the other tabs.</summary>
public sealed class DailyMissionPanel : DailyMissionMainPanel
{
    protected override TimeForm Form => default;

    protected override void Gone()
    {
        base.Gone();
        if (!Stage.Root.Destroyed) SlotEventPoint.OnCheckNewCardPackage();
    }
}
