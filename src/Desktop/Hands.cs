using System.Numerics;
using Engine.Input;
using Raylib_cs;

namespace Desktop;

/// <summary>Tells the game's input what mouse, fingers and keys did since the last frame.</summary>
sealed class Hands(InputService input, Func<Vector2, Vector2> toStage)
{
    static readonly (KeyboardKey From, Key To)[] Keys =
    [
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Back, Key.Escape), (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Space, Key.Space), (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Up, Key.Up),
        (KeyboardKey.Down, Key.Down), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
        (KeyboardKey.PageUp, Key.PageUp),
        (KeyboardKey.PageDown, Key.PageDown), (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift),
        (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.RightControl, Key.Control),
        (KeyboardKey.A, Key.A), (KeyboardKey.C, Key.C), (KeyboardKey.V, Key.V), (KeyboardKey.X, Key.X),
        // Elsewhere that key is the desktop's, which may keep to itself that it was let go.
        .. OperatingSystem.IsMacOS()
            ? [(KeyboardKey.LeftSuper, Key.Control), (KeyboardKey.RightSuper, Key.Control)]
            : Array.Empty<(KeyboardKey, Key)>(),
    ];

    readonly Dictionary<int, int> _fingers = [];
    readonly List<Key> _tapped = [];

    /// <summary>
    /// Presses that the system has counted less those that the window has shown, and for how many frames there have
    /// been any.
    /// </summary>
    int _unseen, _unseenFor;

    /// <summary>Where the pointer was when each of them was counted.</summary>
    readonly Queue<Vector2> _unseenAt = [];

    /// <summary>What the system told a frame ago: the window may show a press or release only now.</summary>
    Vector2? _placeBefore;

    /// <summary>The player did anything at all since the report before.</summary>
    public bool Touched { get; private set; }

    public void Report()
    {
        Touched = Raylib.GetTouchPointCount() > 0 || Raylib.GetMouseDelta() != default
            || Raylib.GetMouseWheelMoveV() != default || Raylib.IsMouseButtonDown(MouseButton.Left);
        if (Raylib.GetTouchPointCount() > 0 || _fingers.Count > 0) ReportFingers();
        else ReportMouse();
        // When shift was let go within a slow frame, nobody tells. Held for too long, it would let the next key select
        // what was typed, and the next letter replace it.
        if (!HoldsShift) input.KeyUp(Key.Shift);
        // The queue also has the keys that were pressed and let go within one frame.
        for (KeyboardKey key; (key = (KeyboardKey)Raylib.GetKeyPressed()) != KeyboardKey.Null;)
        {
            Touched = true;
            if (key == KeyboardKey.F11 || key == KeyboardKey.Enter && Raylib.IsKeyDown(KeyboardKey.LeftAlt))
            {
                FullScreen.Toggle();
                continue;
            }
            // Letters have a queue of their own. In a slow frame, those typed before the enter key must get in first.
            if (Writes(key))
            {
                TypeNext();
                input.KeyUp(Key.Shift);
            }
            var meant = input.IsHeld(Key.Control) ? Letters.On(key) : key;
            foreach (var (from, to) in Keys)
            {
                if (from != meant) continue;
                // Pressed anew, though the frame may have been too long to show that it was let go.
                input.KeyUp(to);
                input.KeyDown(to);
                if (!Raylib.IsKeyDown(from)) _tapped.Add(to);
            }
        }
        foreach (var key in _tapped) input.KeyUp(key);
        _tapped.Clear();
        foreach (var (from, to) in Keys)
        {
            if (Raylib.IsKeyPressedRepeat(from)) input.KeyDown(to);
            if (Raylib.IsKeyReleased(from)) input.KeyUp(to);
        }
        while (TypeNext())
        {
        }
        if (HoldsShift && !input.IsHeld(Key.Shift)) input.KeyDown(Key.Shift);
    }

    static bool HoldsShift => Raylib.IsKeyDown(KeyboardKey.LeftShift) || Raylib.IsKeyDown(KeyboardKey.RightShift);

    /// <summary>Keys that write a letter, unless they are part of a command.</summary>
    bool Writes(KeyboardKey key) => !input.IsHeld(Key.Control)
        && key is >= KeyboardKey.Space and <= KeyboardKey.Grave or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    bool TypeNext()
    {
        if (Raylib.GetCharPressed() is not (> 0 and var letter)) return false;
        input.Type(char.ConvertFromUtf32(letter));
        return true;
    }

    /// <summary>
    /// While the window is minimised, the system counts what the player clicks elsewhere, and nobody tells of the keys
    /// that he lets go: a command key that minimised it would make commands of what he types next.
    /// </summary>
    public void Rest()
    {
        foreach (var (_, key) in Keys) input.KeyUp(key);
        Presses.Take();
        Presses.TakeTurn();
        _unseen = 0;
    }

    void ReportMouse()
    {
        var (isPress, isRelease) = (Raylib.IsMouseButtonPressed(MouseButton.Left),
            Raylib.IsMouseButtonReleased(MouseButton.Left));
        var place = Presses.TakePlace();
        input.Move(toStage((isPress || isRelease ? place ?? _placeBefore : null) ?? Raylib.GetMousePosition()));
        _placeBefore = place;
        if (isPress) input.Press();
        if (isRelease) input.Release();
        ReportTaps(place);
        var turn = Presses.TakeTurn() ?? Raylib.GetMouseWheelMoveV();
        // Sideways the window library counts the other way: to the left is positive.
        if (turn != default && Raylib.IsCursorOnScreen()) input.Turn(turn with { X = -turn.X });
    }

    /// <summary>
    /// System and window may learn of one press a frame apart, so only a difference that lasts is a tap that was
    /// missed.
    /// </summary>
    void ReportTaps(Vector2? place)
    {
        var change = Presses.Take() - (Raylib.IsMouseButtonPressed(MouseButton.Left) ? 1 : 0);
        (_unseen, _unseenFor) = (_unseen + change, _unseen == 0 ? 0 : _unseenFor + 1);
        for (var i = 0; i < change; i++) _unseenAt.Enqueue(place is { } at ? toStage(at) : input.Pointer.Position);
        while (_unseenAt.Count > Math.Max(0, _unseen)) _unseenAt.Dequeue();
        // A missed tap waits until the one after it has ended.
        if (_unseen == 0 || _unseenFor < 2 || _unseen > 0 && Raylib.IsMouseButtonDown(MouseButton.Left)) return;
        if (_unseen > 0)
        {
            // In slow frames the pointer has long gone on.
            input.Move(_unseenAt.Dequeue());
            input.Press();
            input.Release();
        }
        _unseen = Math.Max(0, _unseen - 1);
    }

    /// <summary>
    /// The system's finger numbers become the smallest free ones, so that the first finger is the game's pointer.
    /// </summary>
    void ReportFingers()
    {
        var count = Raylib.GetTouchPointCount();
        var here = new HashSet<int>();
        for (var i = 0; i < count; i++)
        {
            var finger = Raylib.GetTouchPointId(i);
            here.Add(finger);
            var fresh = !_fingers.TryGetValue(finger, out var id);
            if (fresh)
            {
                while (_fingers.ContainsValue(id)) id++;
                _fingers[finger] = id;
            }
            input.Move(toStage(Raylib.GetTouchPosition(i)), id);
            if (fresh) input.Press(id);
        }
        foreach (var (finger, id) in _fingers.ToArray())
            if (!here.Contains(finger))
            {
                _fingers.Remove(finger);
                input.Release(id);
            }
    }
}
