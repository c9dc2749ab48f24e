/*
 * Writes the number of free spins left whenever it changes, and follows OnShowFreespinPanelMsg to
 * appear and go.
 */
namespace Themes.Progress.VizivaViravoz;

/// <summary>Tells only how many are left.</summary>
public sealed class VizivaViravozFreespinPanel : CommonFreespinPanel
{
    protected override void Created()
    {
        Listen<bool>(VizivaViravozFreespinGame.OnShowFreespinPanelMsg, OnShowFreespinPanelMsg);
        Listen<int, int>(SlotControllerConstants.OnFreespinTimesChanged, OnFreespinTimesChangedMsg);
        // Begins hidden, as no message may come before the first free spins.
        OnShowFreespinPanelMsg(false);
    }

    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime) =>
        MonoFun.SetText_text(freespinText, $"{leftFreespinTime}");
}
