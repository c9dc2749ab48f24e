using Engine.Controls;
using Game.UI.Flights;

namespace Game.Features.Entry;

/// <summary>
/// The column of event buttons left of the reels. It is as long as they need, and scrolls beyond four.
/// </summary>
public class MachineLeftButtonPanel : PendantSlot, IFlightStop
{
    [Child("ScrollView/Viewport/Content")] Node mItemParent1 = null!;
    [Child("ScrollView")] ScrollView scroll = null!;
    [Child("Rail")] Node? rail = null;
    [Child("BtnBottom")] Button? more = null;

    public int maxItemShowCount = 4;

    /// <summary>Of one button, and what the rail takes besides.</summary>
    public float itemHeight = 84, rim = 14;

    public MachineLeftButtonPanel() => ePendantType = EPendantType.MachineLeftButton;

    /// <summary>All its buttons are in sight.</summary>
    public bool isUp => Count <= maxItemShowCount;

    /// <summary>The way to a button out of sight is the one that shows more.</summary>
    public Node StopFor(Node target) =>
        isUp || more == null || scroll.Node.Contains(target.WorldPosition) ? target : more.Node;

    /// <summary>A button that hides itself takes no room.</summary>
    int Count => pendantItemList.Count(static item => item.Node.ActiveSelf);

    protected override void Created()
    {
        more?.Clicked.Add(ShowMore);
        base.Created();
    }

    protected virtual void SortPendantItemList() { }

    protected override void Place()
    {
        SortPendantItemList();
        Put(mItemParent1);
        var shown = Math.Min(Count, maxItemShowCount);
        var top = Node.OffsetMax.Y;
        Node.OffsetMin = Node.OffsetMin with { Y = top - shown * itemHeight - rim };
        rail?.ActiveSelf = shown > 0;
        scroll.Node.ActiveSelf = shown > 0;
        // While nothing scrolls, lights and badges may reach beyond the rail.
        mItemParent1.Parent!.Get<Engine.Graphics.Mask>()?.Enabled = !isUp;
        more?.Node.ActiveSelf = !isUp;
    }

    /// <summary>A page further, and from the end back to the top.</summary>
    void ShowMore()
    {
        var (at, end) = (mItemParent1.AnchoredPosition.Y, (Count - maxItemShowCount) * itemHeight);
        var to = at >= end - 1 ? 0 : Math.Min(end, at + maxItemShowCount * itemHeight);
        MonoFun.TweenRectTransformPosY(mItemParent1, to, 0.25f);
    }
}
