namespace Events.Contests;

/// <summary>A competition's panel left of the reels. Its switch brings back the panel that showed first.</summary>
public abstract class SidePanel : SlotCollectPanelBase
{
    /// <summary>The message by which its button on the rail calls it in.</summary>
    protected abstract string CalledBy { get; }

    protected override void Created()
    {
        base.Created();
        Listen(CalledBy, () =>
        {
            // Called once more, it leads on as a tap on it does.
            if (IsOpen) Node.Get<Button>("Panel/Frame")!.Clicked.Raise();
            else TakeTurn();
        });
        Node.OnTap("Panel/BtnSwitch", GiveWay);
    }
}
