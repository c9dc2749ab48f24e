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
        Node.OnTap("OpenBtn", () => Trip.OpenFreeBox(_ =>
        {
            if (!Destroyed) IniFreeBoxStatus();
            // Spins may bring others before it is told.
            var box = Trip.newBox;
            BetweenSpins.RunOver<FantacyTravelGameMainDialog>(() => Trip.OpenCollectBoxDialog(box: box));
        }));
    }

    public void IniFreeBoxStatus()
    {
        var waits = Trip.freeBoxDateTime > ServerTime.Now;
        PlayAnimation(waits ? "hide" : "open");
        Node.Switch("OpenBtn", !waits);
        Node.Switch("Text", waits);
        if (waits) CountdownText.Start(Node, "Text", Trip.freeBoxDateTime, IniFreeBoxStatus, form: TimeForm.DaysUpper);
    }
}
