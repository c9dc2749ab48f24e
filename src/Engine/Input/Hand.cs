using System.Numerics;
using Engine.Objects;

namespace Engine.Input;

/// <summary>
/// Plays for tests and tools: real touches on objects that are named by node or by any trailing part of their path.
/// What a player could not do, such as tapping something covered, is an error that says why.
/// </summary>
public static class Hand
{
    public static void Click(this InputService input, Node node)
    {
        input.Press(node);
        input.Release();
    }

    public static void Click(this InputService input, string path) => input.Click(Find(path));

    public static void Press(this InputService input, Node node)
    {
        input.Move(InputService.Middle(node));
        if (input.Pointer.Over is not { } over)
            throw new InvalidOperationException($"'{node}' takes no touches where it is");
        if (!over.IsUnder(node) && InputService.Presser(over) != InputService.Presser(node))
            throw new InvalidOperationException($"'{node}' is covered by '{over}'");
        input.Press();
    }

    /// <summary>Presses, moves evenly over some frames, and lets go.</summary>
    public static void Drag(this InputService input, Node node, Vector2 by, double seconds = 0.2)
    {
        input.Press(node);
        var stage = Stage.Current;
        var from = input.Pointer.Position;
        var steps = Math.Max(1, (int)Math.Round(seconds * 60));
        for (var i = 1; i <= steps; i++)
        {
            input.Move(from + by * i / steps);
            stage.Step();
        }
        input.Release();
    }

    public static void Drag(this InputService input, string path, Vector2 by, double seconds = 0.2) =>
        input.Drag(Find(path), by, seconds);

    /// <summary>Taps a field and types into it.</summary>
    public static void Type(this InputService input, Node field, string text)
    {
        input.Click(field);
        input.Type(text);
    }

    public static void Type(this InputService input, string path, string text) => input.Type(Find(path), text);

    /// <summary>A key pressed and let go, with others held meanwhile.</summary>
    public static void Tap(this InputService input, Key key, params ReadOnlySpan<Key> held)
    {
        foreach (var other in held) input.KeyDown(other);
        input.KeyDown(key);
        input.KeyUp(key);
        foreach (var other in held) input.KeyUp(other);
    }

    /// <summary>The last shown object in drawing order whose path ends so: the one in front.</summary>
    public static Node Find(string path)
    {
        Node? found = null;
        foreach (var node in Stage.Current.Root.Tree())
            if (node.Active && node.Find(path) is { Active: true } match && match != node) found = match;
        return found ?? throw new InvalidOperationException($"Nothing shown is called '{path}'");
    }
}
