using Engine.Input;
using Engine.Messaging;
using Engine.Objects;

namespace Engine.Controls;

/// <summary>
/// Passes on what touches do to any object. It takes only what someone listens to; drags, say, go on to a list around
/// it.
/// </summary>
public class PointerRelay : Component, IPressable, IHoverable, IDraggable, IDropTarget, ISelectable
{
    public Signal<Touch> Pressed { get; set; } = new();
    public Signal<Touch> Released { get; set; } = new();
    public Signal<Touch> Clicked { get; set; } = new();
    public Signal<Touch> Entered { get; set; } = new();
    public Signal<Touch> Left { get; set; } = new();
    public Signal<Touch> DragBegan { get; set; } = new();
    public Signal<Touch> Dragged { get; set; } = new();
    public Signal<Touch> DragEnded { get; set; } = new();

    /// <summary>Something else was dragged here and let go.</summary>
    public Signal<Touch> Dropped { get; set; } = new();
    public Signal Selected { get; set; } = new();
    public Signal Deselected { get; set; } = new();
    public Signal Submitted { get; set; } = new();

    /// <summary>The relay of a node, added if it has none.</summary>
    public static PointerRelay Of(Node node) => node.GetOrAdd<PointerRelay>();

    bool IPressable.Pressable => TakesPresses;
    bool IDraggable.Draggable => TakesDrags;

    /// <summary>Derived classes do: that is what they are made for.</summary>
    protected virtual bool TakesPresses =>
        GetType() != typeof(PointerRelay) || Pressed.Count + Released.Count + Clicked.Count > 0;

    /// <summary>
    /// A derived class that overrides the drag's steps says so here; otherwise drags go on to a list around it.
    /// </summary>
    protected virtual bool TakesDrags => DragBegan.Count + Dragged.Count + DragEnded.Count > 0;

    public virtual void OnPress(Touch touch) => Pressed.Raise(touch);
    public virtual void OnRelease(Touch touch) => Released.Raise(touch);
    public virtual void OnClick(Touch touch) => Clicked.Raise(touch);
    public virtual void OnEnter(Touch touch) => Entered.Raise(touch);
    public virtual void OnLeave(Touch touch) => Left.Raise(touch);
    public virtual void OnDragBegin(Touch touch) => DragBegan.Raise(touch);
    public virtual void OnDrag(Touch touch) => Dragged.Raise(touch);
    public virtual void OnDragEnd(Touch touch) => DragEnded.Raise(touch);
    public virtual void OnDrop(Touch touch) => Dropped.Raise(touch);
    public virtual void OnSelect() => Selected.Raise();
    public virtual void OnDeselect() => Deselected.Raise();
    public virtual void OnSubmit() => Submitted.Raise();
}
