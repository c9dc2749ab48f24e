/*
 * Shows the free spins left, without the total.
 */
namespace Themes.Locks;

/// <summary>Tells only how many are left.</summary>
public sealed class DadiVazazaFreespinPanel : CommonFreespinPanel
{
    protected override void Created()
    {
        // DadiVazazaFreespinGame sends this with true on entering; the handler is inherited.
        Listen<bool>(DadiVazazaFreespinGame.OnShowFreespinPanelMsg, OnShowFreespinPanelMsg);
        base.Created();
    }

    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime) =>
        MonoFun.SetText_text(freespinText, $"{leftFreespinTime}");
}
