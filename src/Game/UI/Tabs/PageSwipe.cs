using Engine.Controls;
using Engine.Input;
using Game.Slots.Panels;

namespace Game.UI.Tabs;

/// <summary>Turns the pages of a <see cref="PaytableDialog"/> by a swipe, one page for each.</summary>
public sealed class PageSwipe : PointerRelay
{
    const float Least = 60;

    float _way;
    bool _turned;

    protected override bool TakesDrags => true;

    public override void OnPress(Touch touch) => (_way, _turned) = (0, false);

    public override void OnDrag(Touch touch)
    {
        _way += touch.Delta.X;
        if (_turned || Math.Abs(_way) < Least) return;
        _turned = true;
        Node.GetAbove<PaytableDialog>()?.OnTouch(Math.Sign(_way), 0);
    }
}
