using Engine.Input;
using Engine.Messaging;
using Engine.Objects;

namespace Engine.Controls;

/// <summary>
/// Shows and sets which part of something long is in view. Its child "Handle" is as long as that part.
/// </summary>
public class Scrollbar : Control, IDraggable
{
    float _value, _size = 0.2f;
    float _grip;

    /// <summary>Raised by dragging and by code alike, when the value differs.</summary>
    public Signal<float> Changed { get; set; } = new();

    [Set] public Direction Direction { get; set; }
    [Set] public Node? Handle { get; set; }

    /// <summary>0 to 1.</summary>
    [Set]
    public float Value
    {
        get => _value;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (value == _value) return;
            _value = value;
            Place();
            Changed.Raise(value);
        }
    }

    /// <summary>The handle's length as a part of the bar's.</summary>
    [Set]
    public float HandleSize
    {
        get => _size;
        set
        {
            _size = float.IsNaN(value) ? 1 : Math.Clamp(value, 0, 1);
            Place();
        }
    }

    protected override void Created()
    {
        Handle ??= Node.Find("Handle") ?? Node.Find("HandleArea/Handle");
        Place();
    }

    void Place()
    {
        if (!Handle.Exists()) return;
        var from = _value * (1 - _size);
        var (min, max) = Direction.Span(from, from + _size);
        Handle.SetAnchors(min, max);
    }

    bool IDraggable.Draggable => Reacts;

    public override void OnPress(Touch touch)
    {
        if (!Reacts) return;
        _grip = _size / 2;
        if (Handle.Exists() && Handle.Contains(touch.Position)) _grip = At(touch) - _value * (1 - _size);
        else OnDrag(touch);
    }

    public void OnDrag(Touch touch)
    {
        if (Reacts && _size < 1) Value = (At(touch) - _grip) / (1 - _size);
    }

    float At(Touch touch) => Direction.Along(Handle.Living()?.Parent ?? Node, touch.Position);
}
