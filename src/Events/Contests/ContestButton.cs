using Game.Slots.Runtime;

namespace Events.Contests;

/// <summary>
/// A competition on the machine's rail: one line of state and a bar, renewed when a spin has been shown.
/// </summary>
public abstract class ContestButton : BackLoadButton
{
    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, OnSpinEnd);
        Refresh();
    }

    protected abstract void Refresh();

    protected virtual void OnSpinEnd() => Refresh();

    /// <summary>Follows a message, but gives nothing away while the reels turn.</summary>
    protected void Follow(string message) => Listen(message, () =>
    {
        if (BetweenSpins.Now) Refresh();
    });

    protected void Show(string text, float part, int waiting = 0)
    {
        Node.Write("Text", text);
        Node.Get<SmoothBar>("Slider")!.SetValueSmooth(Math.Clamp(part, 0, 1));
        Node.Get<RedPointUI>("RedPoint")?.RefreshUI(waiting);
    }
}
