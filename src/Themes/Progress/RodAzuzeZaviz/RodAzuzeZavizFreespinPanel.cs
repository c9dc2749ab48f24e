/*
 * Shows the free spins left and keeps that number in _left, so that a message with a higher count
 * can be shown as a gain.
 */
namespace Themes.Progress.RodAzuzeZaviz;

/// <summary>Tells how many are left, and how many a devil has added.</summary>
public sealed class RodAzuzeZavizFreespinPanel : CommonFreespinPanel
{
    public const string RodAzuzeZavizFreespinChangedMsg = "RodAzuzeZavizFreespinChangedMsg",
        OnRodAzuzeZavizFreespinActive = "OnRodAzuzeZavizFreespinActive";

    int _left;

    protected override void Created()
    {
        base.Created();
        Listen<int>(RodAzuzeZavizFreespinChangedMsg, RodAzuzeZavizFreespinChanged);
        Listen<bool>(OnRodAzuzeZavizFreespinActive, OnShowFreespinPanelMsg);
    }

    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime) =>
        MonoFun.SetText_text(freespinText, $"{_left = leftFreespinTime}");

    void RodAzuzeZavizFreespinChanged(int f)
    {
        // With 3 left, a message of 5 shows +2 and then stores 5, so the same message again adds
        // nothing. The 0 passed below as the total is not used.
        if (f <= _left) return;
        MonoFun.FindTextAndSetText(Node, "AddText/Text", $"+{f - _left}");
        Node.Find("AddText").Replay();
        Shows.Sound("AddFreespinCount");
        OnFreespinTimesChangedMsg(f, 0);
    }
}
