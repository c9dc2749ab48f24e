namespace Events.ScratchCard;

/// <summary>The scratch cards in the list of events.</summary>
public sealed class ScratchCardNoticeDialog : EventNoticeDialog
{
    protected override void Accept()
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        Close();
        new OpenScratchCardGameDialog([], null).doAction();
    }
}
