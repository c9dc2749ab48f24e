/*
 * Links a button to the info dialog and checks at each update whether the promotion is still on.
 */
namespace Events.CashBack;

/// <summary>The promotion's notice, which goes when the promotion does.</summary>
public sealed class CashBackDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnEsc",
            () => MonoFun.GetActionAndDoIt("OpenCashBackInfoDialog", Node, "BtnEsc"));
    }

    protected override void Update()
    {
        base.Update();
        // Waiting for the Normal state keeps Close from being called again while the dialog is
        // already leaving.
        if (MUIDisplayState == UIDisplayState.Normal && !Registration.CashBack.IsOn) Close();
    }
}
