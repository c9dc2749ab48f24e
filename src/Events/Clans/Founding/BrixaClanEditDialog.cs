/*
 * Frames the edit form and closes when CloseMain is sent.
 */
namespace Events.Clans.Founding;

public sealed class BrixaClanEditDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Listen(ClanMsg.CloseMain, ForceClose);
    }
}
