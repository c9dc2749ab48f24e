namespace Game.Features.Entry;

/// <summary>The side panel of a feature that collects something from spins.</summary>
public class SlotCollectPanelBase : SlotLeftPanelBase
{
    public const string SetCollectPanelOutAniMsg = "SetCollectPanelOutAniMsg";

    protected override void Created()
    {
        base.Created();
        Listen<string>(SetCollectPanelOutAniMsg, SetCollectPanelAnimation);
    }

    public virtual void SetCollectPanelAnimation(string trigger)
    {
        if (IsOpen) PlayAnimation(trigger);
    }

    /// <summary>Brings back the panel that showed first.</summary>
    protected void GiveWay()
    {
        if (!IsOpen) return;
        Node.Parent?.Children.Select(static child => child.Get<SlotLeftPanelBase>())
            .FirstOrDefault(panel => panel != null && panel != this)?.TakeTurn();
    }
}
