using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Rests where the bet can't go on its way.</summary>
public abstract class BetStepButton : ButtonActiveOnMessage
{
    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.OnBetChange, Refresh);
        Listen(SlotControllerConstants.OnInitBet, Refresh);
    }

    protected override void Started() => Refresh();
}
