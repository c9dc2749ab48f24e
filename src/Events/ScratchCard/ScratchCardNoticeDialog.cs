/*
 * Lists the scratch cards as an event, with other words once today's free card is gone, and starts
 * the card action when accepted.
 */
namespace Events.ScratchCard;

/// <summary>The scratch cards in the list of events.</summary>
public sealed class ScratchCardNoticeDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (OpenScratchCardGameDialog.IsReady) return;
        Node.Write("ContentPanel/Text", "You have had today's free card.\nThe golden one wins much more!");
        Node.Write("ContentPanel/BtnAccept/Text", "GOLDEN CARD");
    }

    protected override void Accept()
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        Close();
        // The end is checked at the tap, as the event may have run out while the dialog stood
        // open.
        if (End > ServerTime.Now) new OpenScratchCardGameDialog([], null).doAction();
        else INotices.Current.OpenTimeIsUp();
    }
}
