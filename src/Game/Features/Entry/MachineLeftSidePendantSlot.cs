namespace Game.Features.Entry;

/// <summary>
/// The stack of panels left of the reels. The one of the highest type shows first; later ones come hidden.
/// </summary>
public sealed class MachineLeftSidePendantSlot : PendantSlot
{
    public MachineLeftSidePendantSlot() => ePendantType = EPendantType.MachineLeftSide;

    public override void OnRefreshMyParentPendantMsg(string type) { }

    protected override void Place()
    {
        foreach (var panel in pendantItemList.OfType<SlotLeftPanelBase>().Reverse())
        {
            if (panel.Node.Parent == Node) continue;
            var first = Node.GetBelow<SlotLeftPanelBase>() == null;
            panel.SetMyParent(Node);
            panel.OnSetPendantItemAniMsg(first ? "idle" : "hide");
        }
    }
}
