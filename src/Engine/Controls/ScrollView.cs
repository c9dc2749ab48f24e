using System.Numerics;
using Engine.Graphics;
using Engine.Input;
using Engine.Messaging;
using Engine.Objects;
using Engine.Timing;

namespace Engine.Controls;

/// <summary>What happens at the ends of the content.</summary>
public enum ScrollEnd
{
    /// <summary>It can be pulled further, and comes back.</summary>
    Elastic,
    Clamped,
    Free,
}

/// <summary>
/// A window on something larger: its child "Viewport/Content". Drags, the wheel, scrollbars and code all move the
/// content's place between its anchors, so a tween on that does as well.
/// </summary>
public class ScrollView : Component, IDraggable, IWheelTarget
{
    /// <summary>What is left of the speed after a second.</summary>
    const float Friction = 0.135f;
    const float ElasticTime = 0.1f;

    const float Notch = 80;

    /// <summary>Pixels a second from which on nobody aims at what slides by.</summary>
    const float Fast = 150;

    Vector2 _grip, _gripPlace, _placed, _seen = new(float.NaN), _seenPlace, _seenSize, _wheel;
    bool _prepared, _syncing, _flicked;

    /// <summary>The normalised position, whenever the content has moved.</summary>
    public Signal<Vector2> Scrolled { get; set; } = new();

    public Signal<Touch> DragBegan { get; set; } = new();
    public Signal<Touch> Dragged { get; set; } = new();
    public Signal<Touch> DragEnded { get; set; } = new();

    /// <summary>The wheel turns on at an end: what a pull beyond that end would be for a finger.</summary>
    public Signal<Vector2> TurnedOn { get; set; } = new();

    [Set] public bool Horizontal { get; set; }
    [Set] public bool Vertical { get; set; } = true;
    [Set] public ScrollEnd Ends { get; set; }
    [Set] public bool Inertia { get; set; } = true;

    /// <summary>Off, only code, the wheel and the scrollbars move it.</summary>
    [Set] public bool CanDrag { get; set; } = true;

    /// <summary>Pixels for a notch of the wheel; 0 ignores it.</summary>
    [Set] public float WheelStep { get; set; } = Notch;

    [Set] public Node? Viewport { get; set; }
    [Set] public Node? Content { get; set; }
    [Set] public Scrollbar? HorizontalBar { get; set; }
    [Set] public Scrollbar? VerticalBar { get; set; }

    /// <summary>Of the content, in pixels a second, y up.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>
    /// After a flick it still runs so fast that a touch only stops it. Closing up where a row has gone isn't running.
    /// </summary>
    public bool RunsOn => _flicked && Velocity.LengthSquared() > Fast * Fast;

    /// <summary>0, 0 shows the content's lower left corner, 1, 1 its upper right one.</summary>
    public Vector2 NormalisedPosition
    {
        get
        {
            var (low, high) = Bounds();
            var view = ViewSize;
            var spare = high - low - view;
            return new(spare.X > 0.01f ? -low.X / spare.X : 0, spare.Y > 0.01f ? -low.Y / spare.Y : 1);
        }
        set
        {
            if (!Content.Exists()) return;
            var (low, high) = Bounds();
            var spare = Vector2.Max(high - low - ViewSize, default);
            Content.AnchoredPosition += new Vector2(spare.X > 0.01f ? -low.X - value.X * spare.X : 0,
                spare.Y > 0.01f ? -low.Y - value.Y * spare.Y : 0);
            Velocity = _wheel = default;
        }
    }

    public Vector2 ViewSize => (Viewport ?? Node).Size;

    public void Stop()
    {
        Velocity = _wheel = default;
        _flicked = false;
    }

    protected override void Created() => Prepare();

    /// <summary>Finds or makes the parts; code that fills a hidden view needs them before it is created.</summary>
    protected void Prepare()
    {
        if (_prepared) return;
        _prepared = true;
        Build();
    }

    protected virtual void Build()
    {
        Viewport ??= Node.Find("Viewport");
        if (Viewport == null)
        {
            Viewport = Node;
            if (Node.Get<Mask>() == null) Node.Add<Mask>();
        }
        Content ??= Viewport.Find("Content") ?? Viewport.Add("Content").Stretch();
        HangAtStart(Content);
        // Gaps between the rows must take hold of it too.
        if (Viewport.Get<Graphic>() == null) Viewport.Add<TouchArea>();
        Bind(HorizontalBar, vertical: false);
        Bind(VerticalBar, vertical: true);
        _placed = Content.AnchoredPosition;
    }

    /// <summary>
    /// Content grows away from its start, and its anchored place is 0 there. Where the screen has put it stays the
    /// same.
    /// </summary>
    void HangAtStart(Node content)
    {
        if (content.Parent is not { } parent) return;
        Vector2 size = content.Size, low = content.LocalPosition - size * content.Pivot - parent.Corner,
            high = low + size - parent.Size;
        Vector2 min = content.AnchorMin, max = content.AnchorMax, from = content.OffsetMin, to = content.OffsetMax,
            pivot = content.Pivot;
        if (Horizontal) (min.X, max.X, pivot.X, from.X, to.X) = (0, 0, 0, low.X, low.X + size.X);
        if (Vertical) (min.Y, max.Y, pivot.Y, from.Y, to.Y) = (1, 1, 1, high.Y - size.Y, high.Y);
        content.SetAnchors(min, max);
        (content.OffsetMin, content.OffsetMax, content.Pivot) = (from, to, pivot);
    }

    void Bind(Scrollbar? bar, bool vertical)
    {
        if (bar == null) return;
        if (vertical) bar.Direction = Direction.Up;
        bar.Changed += value =>
        {
            if (_syncing) return;
            var at = NormalisedPosition;
            NormalisedPosition = vertical ? at with { Y = value } : at with { X = value };
        };
    }

    protected override void Hidden()
    {
        IsDragging = false;
        Stop();
    }

    /// <summary>
    /// The content's box seen from the viewport's lower left corner, grown to the viewport's size if it is smaller.
    /// </summary>
    protected virtual (Vector2 Low, Vector2 High) Bounds()
    {
        if (!Content.Exists()) return default;
        Vector2 size = Content.Size * Content.Scale, view = ViewSize, pivot = Content.Pivot;
        var low = Content.LocalPosition - (Viewport ?? Node).Corner - size * pivot;
        var missing = Vector2.Max(view - size, default);
        return (low - missing * pivot, low + size + missing * (Vector2.One - pivot));
    }

    protected virtual bool HasEnds => Ends != ScrollEnd.Free;

    /// <summary>How far the content has to go to show no emptiness.</summary>
    Vector2 WayBack()
    {
        if (!HasEnds) return default;
        var (low, high) = Bounds();
        var view = ViewSize;
        return new(Axis(low.X, high.X, view.X), Axis(low.Y, high.Y, view.Y));

        static float Axis(float low, float high, float view) =>
            low > 0.001f ? -low : high < view - 0.001f ? view - high : 0;
    }

    Vector2 Allowed(Vector2 move) => new(Horizontal ? move.X : 0, Vertical ? move.Y : 0);

    /// <summary>Moves the content without this being seen as scrolling: a drag and its speed go on.</summary>
    protected void Shift(Vector2 by)
    {
        if (Content == null) return;
        Content.AnchoredPosition += by;
        _placed += by;
        _gripPlace += by;
    }

    bool IDraggable.Draggable => CanDrag && Content.Exists();

    bool IDraggable.Wants(Vector2 direction) =>
        Horizontal && Vertical || Vertical == MathF.Abs(direction.Y) >= MathF.Abs(direction.X);

    bool IDraggable.OnHold(Touch touch)
    {
        var ran = RunsOn;
        Stop();
        return ran;
    }

    public virtual void OnDragBegin(Touch touch)
    {
        IsDragging = true;
        // A quick pointer is far beyond what made it a drag, and would leave the content behind.
        _grip = (Viewport ?? Node).ToLocal(
            touch.Start + Vector2.Normalize(touch.Position - touch.Start) * InputService.TapRange);
        _gripPlace = _placed = Content!.AnchoredPosition;
        Stop();
        DragBegan.Raise(touch);
    }

    public virtual void OnDrag(Touch touch)
    {
        if (!IsDragging || !Content.Exists()) return;
        var place = _gripPlace + Allowed((Viewport ?? Node).ToLocal(touch.Position) - _grip);
        Content.AnchoredPosition = place;
        var back = Allowed(WayBack());
        if (Ends == ScrollEnd.Clamped) Content.AnchoredPosition = place + back;
        else if (back != default)
            Content.AnchoredPosition = place
                + back - new Vector2(Stretched(back.X, ViewSize.X), Stretched(back.Y, ViewSize.Y));
        Dragged.Raise(touch);

        // The further it is pulled, the harder it goes.
        static float Stretched(float over, float view) =>
            over == 0 || view <= 0 ? 0 : MathF.Sign(over) * view * (1 - 1 / (MathF.Abs(over) * 0.55f / view + 1));
    }

    public virtual void OnDragEnd(Touch touch)
    {
        if (!IsDragging) return;
        IsDragging = false;
        _flicked = true;
        // A mouse still moves as it lets go, a quick one by most of its way; only moves by code stop the content.
        if (Content!.AnchoredPosition != _placed) Measure();
        _placed = Content.AnchoredPosition;
        DragEnded.Raise(touch);
    }

    public virtual bool OnWheel(Vector2 turn)
    {
        if (WheelStep == 0 || !Content.Exists()) return false;
        // A wheel that only turns one way also moves what only moves the other way.
        var move = Vertical ? Allowed(-turn) : new Vector2(turn.Y - turn.X, 0);
        var (low, high) = Bounds();
        var view = ViewSize;
        // A touchpad turns by parts of a notch, and often: by whole columns it would throw the list to its end.
        move *= turn == Vector2.Round(turn) ? WheelStep : Math.Min(WheelStep, Notch);
        if (HasEnds)
            move = Vector2.Min(Vector2.Max(_wheel + move, Vector2.Min(view - high, default)),
                Vector2.Max(-low, default)) - _wheel;
        if (move.LengthSquared() < 0.01f)
        {
            if (_wheel == default) TurnedOn.Raise(turn);
            return false;
        }
        Velocity = default;
        _wheel += move;
        return true;
    }

    protected override void LateUpdate()
    {
        if (!Content.Exists()) return;
        if (IsDragging) Measure();
        else
        {
            // Moved by code, it must not run on by itself.
            if (Vector2.DistanceSquared(Content.AnchoredPosition, _placed) > 0.01f) Stop();
            if (_wheel != default)
            {
                var step = _wheel.LengthSquared() < 1 ? _wheel : _wheel * 0.25f;
                Content.AnchoredPosition += step;
                _wheel -= step;
            }
            else Glide(Clock.Step);
            _flicked &= Velocity != default;
        }
        Settle();
        _placed = Content.AnchoredPosition;
        Tell();
    }

    void Measure() => Velocity += ((Content!.AnchoredPosition - _placed) / Clock.Step - Velocity) * 0.25f;

    /// <summary>Runs every frame when the content has its place, before listeners hear of it.</summary>
    protected virtual void Settle() { }

    /// <summary>Moves the content on by itself, while nobody holds it.</summary>
    protected virtual void Glide(float step)
    {
        var back = Allowed(WayBack());
        if (Velocity == default && back == default) return;
        Vector2 place = Content!.AnchoredPosition, speed = Velocity;
        place.X = Axis(place.X, ref speed.X, back.X);
        place.Y = Axis(place.Y, ref speed.Y, back.Y);
        Content.AnchoredPosition = place;
        if (Ends == ScrollEnd.Clamped && Allowed(WayBack()) is var over && over != default)
        {
            Content.AnchoredPosition += over;
            speed = new(over.X == 0 ? speed.X : 0, over.Y == 0 ? speed.Y : 0);
        }
        Velocity = speed;

        float Axis(float at, ref float speed, float back)
        {
            if (back != 0 && Ends == ScrollEnd.Elastic)
            {
                var end = at + back;
                at = Spring.Step(at, ref speed, end, ElasticTime, step);
                if (MathF.Abs(at - end) > 0.1f || MathF.Abs(speed) > 10) return at;
                speed = 0;
                return end;
            }
            speed = Inertia ? speed * MathF.Pow(Friction, step) : 0;
            if (MathF.Abs(speed) < 1) speed = 0;
            return at + speed * step;
        }
    }

    void Tell()
    {
        var at = NormalisedPosition;
        if (at == _seen && _placed == _seenPlace && Content!.Size == _seenSize) return;
        (_seen, _seenPlace, _seenSize) = (at, _placed, Content!.Size);
        _syncing = true;
        var (low, high) = Bounds();
        Show(HorizontalBar, at.X, ViewSize.X / (high.X - low.X));
        Show(VerticalBar, at.Y, ViewSize.Y / (high.Y - low.Y));
        _syncing = false;
        Scrolled.Raise(at);

        static void Show(Scrollbar? bar, float at, float part)
        {
            if (!bar.Exists()) return;
            // With all in view there is nothing to show.
            bar.Node.ActiveSelf = part < 0.999f;
            bar.HandleSize = Math.Clamp(part, 0.08f, 1);
            bar.Value = at;
        }
    }
}
