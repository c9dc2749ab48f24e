using System.Numerics;
using Engine.Graphics;
using Engine.Messaging;
using Engine.Objects;

namespace Engine.Input;

/// <summary>
/// Turns pointer, wheel, keys and text into what components hear. The program reports what the player does before each
/// step, and the components react inside those calls.
/// </summary>
public sealed class InputService
{
    /// <summary>Reference pixels that a touch may wander and still be a tap.</summary>
    public const float TapRange = 10;

    /// <summary>Seconds in which taps at one place go together.</summary>
    const double Together = 0.3;

    readonly Stage _stage;
    readonly SceneRenderer _scene;
    readonly List<Touch> _touches = [new(0)];
    readonly HashSet<Key> _held = [];
    Node? _selected;
    bool _seen;
    (Node? Node, Vector2 At, double Time) _tapped;

    InputService(Stage stage)
    {
        _stage = stage;
        _scene = SceneRenderer.Of(stage);
        stage.Settling += EndFrame;
    }

    /// <summary>The input of a stage; it comes into being on first use.</summary>
    public static InputService Of(Stage stage) => stage.Service(() => new InputService(stage));

    /// <summary>The mouse or the first finger.</summary>
    public Touch Pointer => _touches[0];

    /// <summary>
    /// The pointer first, then further fingers while they are down and in the frame in which they end.
    /// </summary>
    public IReadOnlyList<Touch> Touches => _touches;

    /// <summary>Whether anything touches the screen, or did in this frame: a touchpad's tap lasts no longer.</summary>
    public bool Touched => _touches.Exists(t => t.Down || t.Ended);

    /// <summary>Whether the pointer is over something that takes touches, and not over the bare scene.</summary>
    public bool IsOverUI => Pointer.Over.Exists();

    /// <summary>Where copied text goes; the program puts the system's clipboard here.</summary>
    public IClipboard Clipboard { get; set; } = new MemoryClipboard();

    /// <summary>The escape key, unless a control had a use for it.</summary>
    public Signal Back { get; set; } = new();

    /// <summary>A key that no control had a use for is a finger on this, unless something covers it.</summary>
    public Func<Key, Node?> Means { get; set; } = static _ => null;

    /// <summary>What the pointer would press now. A large area that takes taps anywhere is no such thing.</summary>
    public Node? Offered => Presser(Pointer.Over) is { } node && node.Size.X < _stage.Size.X / 3
        && node.Get<Controls.Control>() is not { Reacts: false } ? node : null;

    /// <summary>The object that was touched last and gets the keys; a touch on anything else ends it.</summary>
    public Node? Selected
    {
        get => _selected is { Destroyed: false, Active: true } ? _selected : null;
        set
        {
            if (_selected == value) return;
            var old = _selected;
            _selected = value;
            Tell<ISelectable>(old, static s => s.OnDeselect());
            if (_selected == value) Tell<ISelectable>(value, static s => s.OnSelect());
        }
    }

    public bool IsHeld(Key key) => _held.Contains(key);

    public void Move(Vector2 at, int id = 0)
    {
        _stage.Enter();
        var known = _seen;
        _seen = true;
        var touch = Get(id);
        var step = at - touch.Position;
        if (step == default && known) return;
        touch.Position = at;
        touch.Delta = step;
        if (touch.Down && !touch.Strayed && Vector2.Distance(at, touch.Start) > TapRange)
        {
            touch.Strayed = true;
            BeginDrag(touch);
        }
        if (touch.Dragged is { } dragged)
        {
            if (Lives(dragged)) _stage.Guard(() => dragged.OnDrag(touch), "drag");
            else touch.Dragged = null;
        }
        Hover(touch);
    }

    public void Press(int id = 0)
    {
        _stage.Enter();
        var touch = Get(id);
        if (touch.Down) return;
        (touch.Down, touch.Strayed, touch.Start) = (true, false, touch.Position);
        Hover(touch);
        touch.Hit = touch.Over;
        Selected = Above<ISelectable>(touch.Over);
        var caught = false;
        for (var at = touch.Over; at != null; at = at.Parent) Tell<IDraggable>(at, d => caught |= d.OnHold(touch));
        touch.Pressed = caught ? null : Presser(touch.Over);
        // Who taps twice doesn't mean what the first tap has opened or uncovered there.
        if (_tapped.Node is { } first && first != touch.Pressed && _stage.Clock.Time < _tapped.Time + Together
            && Vector2.Distance(touch.Start, _tapped.At) < TapRange) touch.Pressed = null;
        else _tapped = (touch.Pressed, touch.Start, _stage.Clock.Time);
        Tell<IPressable>(touch.Pressed, p => p.OnPress(touch));
    }

    public void Release(int id = 0)
    {
        _stage.Enter();
        var touch = Get(id);
        if (!touch.Down) return;
        (touch.Down, touch.Ended) = (false, true);
        Hover(touch);
        var pressed = touch.Pressed;
        // The time to a second tap counts from the end of the first, which a slow hand holds for long.
        if (pressed == _tapped.Node) _tapped.Time = _stage.Clock.Time;
        var clicked = pressed.Exists() && touch.Dragged == null
            && (Presser(touch.Over) == pressed || StillNear(touch, pressed));
        if (touch.Dragged is { } dragged)
        {
            Tell<IDropTarget>(Above<IDropTarget>(touch.Over), d => d.OnDrop(touch));
            if (Lives(dragged)) _stage.Guard(() => dragged.OnDragEnd(touch), "drag");
            touch.Dragged = null;
        }
        touch.Pressed = null;
        Tell<IPressable>(pressed, p => p.OnRelease(touch));
        if (clicked) Tell<IPressable>(pressed, p => p.OnClick(touch));
        if (id != 0) Leave(touch);
    }

    /// <summary>Turns the wheel by notches; up and right are positive.</summary>
    public void Turn(Vector2 notches)
    {
        _stage.Enter();
        Hover(Pointer);
        for (var at = Pointer.Over; at != null; at = at.Parent)
        {
            if (at.Get<IWheelTarget>() is not { } target || !Lives(target)) continue;
            var taken = false;
            _stage.Guard(() => taken = target.OnWheel(notches), "wheel");
            if (taken) return;
        }
    }

    /// <summary>A key went down, or repeats while it is held.</summary>
    public void KeyDown(Key key)
    {
        _stage.Enter();
        var repeats = !_held.Add(key);
        var used = false;
        Tell<ISelectable>(Selected, s => used |= s.OnKey(key));
        // A held key writes on and on, but presses a button and goes back only once.
        if (used || repeats) return;
        if (key == Key.Escape) Back.Raise();
        else if (key == Key.Enter && Selected is { } selected && IsInFront(selected))
            Tell<ISelectable>(selected, static s => s.OnSubmit());
        else if (Means(key) is { } node && IsInFront(node))
        {
            Move(Middle(node), Finger(key));
            Press(Finger(key));
        }
    }

    public void KeyUp(Key key)
    {
        if (_held.Remove(key)) Release(Finger(key));
    }

    /// <summary>Beyond those of a hand.</summary>
    static int Finger(Key key) => 100 + (int)key;

    public void Type(string text)
    {
        _stage.Enter();
        Tell<ISelectable>(Selected, s => s.OnText(text));
    }

    void BeginDrag(Touch touch)
    {
        IDraggable? nearest = null, willing = null;
        for (var at = touch.Hit.Living(); at != null && willing == null; at = at.Parent)
        {
            foreach (var component in at.Components)
            {
                if (component is not IDraggable { Draggable: true } found || !component.Running) continue;
                nearest ??= found;
                if (willing == null && found.Wants(touch.Position - touch.Start)) willing = found;
            }
        }
        if ((willing ?? nearest) is not { } target) return;
        touch.Dragged = target;
        if (touch.Pressed is { } pressed && pressed != (target as Component)?.Node)
        {
            touch.Pressed = null;
            Tell<IPressable>(pressed, p => p.OnRelease(touch));
        }
        _stage.Guard(() => target.OnDragBegin(touch), "drag");
    }

    /// <summary>A tap counts although the node gave way a little, as buttons do when they are pressed.</summary>
    static bool StillNear(Touch touch, Node pressed)
    {
        if (touch.Strayed || !pressed.Active) return false;
        var at = pressed.ToLocal(touch.Position) - pressed.Corner;
        return at.X >= -TapRange && at.Y >= -TapRange && at.X <= pressed.Size.X + TapRange
            && at.Y <= pressed.Size.Y + TapRange;
    }

    void Hover(Touch touch)
    {
        var over = _scene.Pick(touch.Position)?.Node;
        if (over == touch.Over && (over == null || touch.Entered.Count == 0 || over.Active)) return;
        touch.Over = over;
        for (var i = touch.Entered.Count - 1; i >= 0; i--)
        {
            var node = touch.Entered[i];
            if (over != null && over.IsUnder(node)) continue;
            touch.Entered.RemoveAt(i);
            Tell<IHoverable>(node, h => h.OnLeave(touch));
        }
        for (var at = over; at != null; at = at.Parent)
        {
            if (at.Get<IHoverable>() == null || touch.Entered.Contains(at)) continue;
            touch.Entered.Add(at);
            Tell<IHoverable>(at, h => h.OnEnter(touch));
        }
    }

    void Leave(Touch touch)
    {
        touch.Over = null;
        foreach (var node in touch.Entered.ToArray()) Tell<IHoverable>(node, h => h.OnLeave(touch));
        touch.Entered.Clear();
    }

    void EndFrame()
    {
        for (var i = _touches.Count - 1; i >= 0; i--)
        {
            var touch = _touches[i];
            (touch.Ended, touch.Delta) = (false, default);
            if (i > 0 && !touch.Down) _touches.RemoveAt(i);
        }
        if (_selected != null && Selected == null) Selected = null;
        // Things also move under a pointer that stands still.
        if (_seen && _stage.Clock.Frame % 6 == 0) Hover(Pointer);
    }

    Touch Get(int id)
    {
        foreach (var touch in _touches)
            if (touch.Id == id) return touch;
        var made = new Touch(id);
        _touches.Add(made);
        return made;
    }

    /// <summary>
    /// The nearest node that takes presses, also with a component that is switched off: it keeps them to itself.
    /// </summary>
    internal static Node? Presser(Node? at)
    {
        for (; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (component is IPressable { Pressable: true } && !component.Destroyed) return at;
        return null;
    }

    static Node? Above<T>(Node? at) where T : class
    {
        for (; at != null; at = at.Parent)
            if (at.Get<T>() != null) return at;
        return null;
    }

    /// <summary>Nothing lies above its middle: what a dialog covers is out of the keys' reach too.</summary>
    bool IsInFront(Node node) => _scene.Pick(Middle(node))?.Node.IsUnder(node) == true;

    internal static Vector2 Middle(Node node) => node.ToWorld(node.Corner + node.Size / 2);

    static bool Lives(object reaction) => reaction is not Component component || component.Running;

    void Tell<T>(Node? node, Action<T> what) where T : class
    {
        if (node == null || node.Destroyed) return;
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is T reaction && Lives(reaction))
                _stage.Guard(() => what(reaction), $"{typeof(T).Name} on '{node}'");
    }
}
