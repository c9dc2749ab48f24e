namespace Game.Features.Entry;

/// <summary>
/// A panel left of the reels: shown by "idle" and "in", hidden by "hide" and "out". One shows at a time.
/// </summary>
public class SlotLeftPanelBase : PendantItem
{
    /// <summary>Sent by a panel that opens, with "out" and its own name.</summary>
    public const string SetSlotLeftPanelAniMsg = "SetSlotLeftPanelAniMsg";

    Motion? _turn;

    /// <summary>The one that shows from the start is open too, or the next would lie on it.</summary>
    public bool IsOpen => currentAniTrigger is "in" or "idle";

    protected override void Created() => Listen<string, string>(SetSlotLeftPanelAniMsg, OnSetSlotLeftPanelAniMsg);

    public void OnSetPendantItemAniMsg(string trigger) => PlayAnimation(trigger);

    public virtual void OnSetSlotLeftPanelAniMsg(string trigger, string panelName)
    {
        // Of two that are called at once, the later one comes.
        _turn?.Kill();
        if (IsOpen && panelName != Node.Name) PlayAnimation(trigger);
    }

    /// <summary>Sends the panel that shows away, then comes in.</summary>
    public void TakeTurn()
    {
        if (IsOpen) return;
        Stage.Bus.Send(SetSlotLeftPanelAniMsg, "out", Node.Name);
        _turn = this.After(0.25, () => PlayAnimation("in"));
    }
}
