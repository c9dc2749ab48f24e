/*
 * Replaces the fading of the base panel with the clips "in" and "out", so the nodes in
 * mGameObjList are left alone. The base's show message and the machine's own one both end in the
 * same override, which base.Created also calls once to start hidden.
 */
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Comes and goes by its clips.</summary>
public class CommonFreespinAnimatorPanel : CommonFreespinPanel
{
    /// <summary>Shows those of the whole run too.</summary>
    public bool IsNeedTotal = true;

    protected override void Created()
    {
        base.Created();
        Listen<bool>(SlotControllerConstants.ShowMachineFreespinPanelMsg, OnShowFreespinPanelMsg);
    }

    public override void OnShowFreespinPanelMsg(bool flag) => PlayAnimation(flag ? "in" : "out");

    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime)
    {
        // With 3 of 10 spins left the base writes "3/10", the other branch "3".
        if (IsNeedTotal) base.OnFreespinTimesChangedMsg(leftFreespinTime, totalFreespinTime);
        else MonoFun.SetText_text(freespinText, $"{leftFreespinTime}");
    }
}
