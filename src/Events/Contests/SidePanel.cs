namespace Events.Contests;

/// <summary>A competition's panel left of the reels. Its switch brings back the panel that showed first.</summary>
public abstract class SidePanel : SlotCollectPanelBase
{
    /// <summary>The message by which its button on the rail calls it in.</summary>
    protected abstract string CalledBy { get; }

    protected override void Created()
    {
        base.Created();
        Listen(CalledBy, TakeTurn);
        Node.OnTap("Panel/BtnSwitch", GiveWay);
    }
}
