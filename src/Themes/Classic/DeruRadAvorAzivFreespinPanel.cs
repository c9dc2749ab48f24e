/*
 * Listens for two messages: the one from DeruRadAvorAzivFreespinGame moves the panel in or out,
 * and the one about changed spin counts rewrites its text.
 */
namespace Themes.Classic;

/// <summary>Counts the free spins that are left, from the machine's own announcement on.</summary>
public class DeruRadAvorAzivFreespinPanel : CommonFreespinPanel
{
    protected override void Created()
    {
        Listen<bool>(SlotControllerConstants.ShowMachineFreespinPanelMsg, OnShowFreespinPanelMsg);
        Listen<int, int>(SlotControllerConstants.OnFreespinTimesChanged, OnFreespinTimesChangedMsg);
    }

    public override void OnShowFreespinPanelMsg(bool flag) =>
        MonoFun.FindAnimatorSetTrigger(freespinPanel, "", flag ? "in" : "out");

    /// <summary>
    /// The total is ignored; the text is the number left alone.
    /// </summary>
    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime) =>
        MonoFun.SetText_text(freespinText, $"{leftFreespinTime}");
}
