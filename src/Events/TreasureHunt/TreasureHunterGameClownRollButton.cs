/*
 * Sends a roll and holds IsRolling until ClownReady or a failure clears it, so taps in between do
 * nothing. OnRollEnd passes the value on as ClownRolled for the numbers to judge.
 */
namespace Events.TreasureHunt;

/// <summary>Rolls against the clown's number, and rests until that roll has been judged.</summary>
public sealed class TreasureHunterGameClownRollButton : TreasureHunterGameDicePanel
{
    public bool IsRolling { get; private set; }

    protected override void Created()
    {
        base.Created();
        Listen(HuntMsg.ClownReady, () => IsRolling = false);
    }

    protected override void OnClick()
    {
        // The request stands last, so it goes out only when the other checks have passed.
        if (IsRolling || !Hunt.CheckClownRoll() || !HasDie() || !Hunt.DoClownRollRequest(OnRollResponse, OnRollFailed))
            return;
        IsRolling = true;
        OnRollStart();
    }

    public override void OnRollResponse(int value)
    {
        // The answer may come after the button is gone.
        if (!Destroyed) base.OnRollResponse(value);
    }

    public override void OnRollEnd(int value) => Stage.Bus.Send(HuntMsg.ClownRolled, value);

    public override void OnRollFailed()
    {
        IsRolling = false;
        if (!Destroyed) base.OnRollFailed();
    }
}
