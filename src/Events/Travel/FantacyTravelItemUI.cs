using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The travel board's tile in the winner club.</summary>
public sealed class FantacyTravelItemUI : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        var runs = Trip.IsUnlock && Trip.IsGameReady();
        var open = runs && FantacyTravelGameManager.IsMember;
        PlayAnimation(open ? "idle" : "lock");
        Node.Write("Text", runs ? $"SEASON {Trip.season}" : "NEXT SEASON");
        if (runs) CountdownText.Start(Node, "Time", Trip.SeverEndDateTime, form: TimeForm.DaysUpper);
        else Node.Write("Time", "SOON");
        Node.Write("LockPanel/Text", runs ? "BECOME A MEMBER TO TRAVEL" : "THE NEXT TRIP STARTS SOON");
        Node.OnTap("", open ? Enter : ShowLock);
    }

    void Enter()
    {
        Node.GetAbove<UIDialog>()?.Close();
        Trip.OpenIndieGameMainPanelDialog();
    }

    void ShowLock()
    {
        MonoFun.FindAnimatorSetTrigger(Node, "LockPanel", "in");
        this.After(2, () => MonoFun.FindAnimatorSetTrigger(Node, "LockPanel", "hide"));
    }
}
