using System.Numerics;
using Engine.Input;
using Engine.Messaging;
using Engine.Objects;

namespace Engine.Controls;

/// <summary>
/// A value between two ends, set by dragging; without <see cref="Control.Interactable"/> it is a progress bar. Its
/// child "Fill" grows with the value and "Handle" rides on it.
/// </summary>
public class Slider : Control, IDraggable
{
    float _value, _min, _max = 1;
    bool _ready;
    float _grip;

    /// <summary>Raised by dragging and by code alike, when the value differs.</summary>
    public Signal<float> Changed { get; set; } = new();

    [Set] public Direction Direction { get; set; }
    [Set] public bool Whole { get; set; }
    [Set] public Node? Fill { get; set; }
    [Set] public Node? Handle { get; set; }

    [Set] public float Min { get => _min; set { _min = value; Place(); } }
    [Set] public float Max { get => _max; set { _max = value; Place(); } }

    [Set]
    public float Value
    {
        get => Clean(_value);
        set
        {
            var old = Value;
            // Before the ends are known, the value waits as it was given.
            _value = _ready ? Clean(value) : value;
            if (Value == old) return;
            Place();
            Changed.Raise(Value);
        }
    }

    /// <summary>The value as a part of the way from <see cref="Min"/> to <see cref="Max"/>.</summary>
    public float Part
    {
        get => _max == _min ? 0 : (Value - _min) / (_max - _min);
        set => Value = _min + (_max - _min) * Math.Clamp(value, 0, 1);
    }

    public void SetQuietly(float value)
    {
        _value = Clean(value);
        Place();
    }

    float Clean(float value)
    {
        if (float.IsNaN(value)) value = _min;
        if (Whole) value = MathF.Round(value);
        return MathF.Max(MathF.Min(value, MathF.Max(_min, _max)), MathF.Min(_min, _max));
    }

    protected override void Created()
    {
        Fill ??= Node.Find("Fill") ?? Node.Find("FillArea/Fill");
        Handle ??= Node.Find("Handle") ?? Node.Find("HandleArea/Handle");
        _ready = true;
        _value = Clean(_value);
        Place();
    }

    void Place()
    {
        if (!_ready) return;
        var part = Part;
        if (Fill.Exists())
        {
            var (min, max) = Direction.Span(0, part);
            Fill.SetAnchors(min, max);
        }
        if (Handle.Exists())
        {
            var (min, max) = Direction.Span(part, part);
            Handle.SetAnchors(min, max);
        }
    }

    bool IDraggable.Draggable => Reacts;
    bool IDraggable.Wants(Vector2 direction) =>
        MathF.Abs(direction.Y) > MathF.Abs(direction.X) == Direction.IsVertical();

    public override void OnPress(Touch touch)
    {
        if (!Reacts) return;
        _grip = 0;
        // Grabbing the handle off its middle must not move it.
        if (Handle.Exists() && Handle.Contains(touch.Position)) _grip = Part - At(touch);
        else Part = At(touch);
    }

    public void OnDrag(Touch touch)
    {
        if (Reacts) Part = At(touch) + _grip;
    }

    float At(Touch touch) => Direction.Along(Handle.Living()?.Parent ?? Fill.Living()?.Parent ?? Node, touch.Position);
}
