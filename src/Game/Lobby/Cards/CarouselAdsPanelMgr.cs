using System.Numerics;
using Engine.Input;

namespace Game.Lobby;

/// <summary>The lobby's main carousel, at the head of the list: its banners can be swiped too.</summary>
public sealed class CarouselAdsPanelMgr : CarouselAdUnitItem, IDraggable
{
    public const int Position = 0;

    /// <summary>The part of a banner's width from which a swipe turns to the next one.</summary>
    const float Enough = 0.12f;

    float _start;

    bool IDraggable.Draggable => Count > 1;

    bool IDraggable.Wants(Vector2 direction) => MathF.Abs(direction.X) > MathF.Abs(direction.Y);

    void IDraggable.OnDragBegin(Touch touch) => (Held, _start) = (true, Place);

    void IDraggable.OnDrag(Touch touch) => ModifyPosition(_start + Swiped(touch));

    void IDraggable.OnDragEnd(Touch touch)
    {
        Held = false;
        var swiped = Swiped(touch);
        SlideTo(MathF.Round(_start) + (MathF.Abs(swiped) < Enough ? 0 : MathF.Sign(swiped)));
    }

    protected override void Hidden() => Held = false;

    float Swiped(Touch touch) => Math.Clamp((touch.Start.X - touch.Position.X) / adItemUIParent.Size.X, -1, 1);
}
