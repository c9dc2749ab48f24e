using Game.Slots.Runtime;
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The chest that comes by itself every few hours.</summary>
public sealed class FantacyTravelGameFreeBoxItemUI : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        IniFreeBoxStatus();
        Listen(TravelMsg.Status, IniFreeBoxStatus);
        Node.OnTap("OpenBtn", Open);
    }

    void Open()
    {
        // The club's card may have run out over the open board.
        if (!FantacyTravelGameManager.IsMember)
        {
            IniFreeBoxStatus();
            return;
        }
        Trip.OpenFreeBox(_ =>
        {
            if (!Destroyed) IniFreeBoxStatus();
            // Spins may bring others before it is told.
            var box = Trip.newBox;
            BetweenSpins.RunOver<FantacyTravelGameMainDialog>(() => Trip.OpenCollectBoxDialog(box: box));
        });
    }

    public void IniFreeBoxStatus()
    {
        var waits = Trip.freeBoxDateTime > ServerTime.Now;
        var ready = !waits && FantacyTravelGameManager.IsMember;
        PlayAnimation(ready ? "open" : "hide");
        Node.Switch("OpenBtn", ready);
        Node.Switch("Text", !ready);
        Node.Write("Text", "MEMBERS");
        if (waits) CountdownText.Start(Node, "Text", Trip.freeBoxDateTime, IniFreeBoxStatus, form: TimeForm.DaysUpper);
    }
}
