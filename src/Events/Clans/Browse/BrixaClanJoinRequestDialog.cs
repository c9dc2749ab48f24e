namespace Events.Clans.Browse;

/// <summary>Says for two seconds that a private club has been asked.</summary>
public sealed class BrixaClanJoinRequestDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        this.After(2, Close);
    }
}
