/*
 * Its button closes this dialog first and then sends CloseMain, on which BrixaClanEditDialog
 * closes as well.
 */
namespace Events.Clans.Founding;

/// <summary>Closes the edit form with itself.</summary>
public sealed class BrixaClanSaveDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnSave", () =>
        {
            Close();
            Stage.Bus.Send(ClanMsg.CloseMain);
        });
    }
}
