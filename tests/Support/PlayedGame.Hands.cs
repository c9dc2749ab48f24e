using System.Globalization;
using System.Numerics;

namespace Support;

// Objects are named by any trailing part of their path; of several, the one in front counts.
public sealed partial class PlayedGame
{
    public InputService Input => InputService.Of(Stage);

    /// <summary>The frame of the player's last tap.</summary>
    public long Tapped { get; private set; }

    public bool Shows(string path) => Shown(path) != null;

    /// <summary>Waits until it shows.</summary>
    public Node Find(string path)
    {
        Node? found = null;
        Until(() => (found = Shown(path)) != null, what: $"'{path}' shows");
        return found!;
    }

    /// <summary>What is written there or below it, as soon as it shows.</summary>
    public string Text(string path) =>
        Find(path).GetBelow<Label>(hidden: false)?.Text ?? throw Failure($"'{path}' has no text");

    /// <summary>The digits of a text, once it has stopped rolling.</summary>
    public long Number(string path)
    {
        var (text, since) = (Text(path), 0);
        Until(() => (since = text == (text = Text(path)) ? since + 1 : 0) > 30, what: $"'{path}' rests");
        return long.TryParse(string.Concat(text.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture, out var number)
            ? number : throw Failure($"'{path}' says '{text}', which is no number");
    }

    /// <summary>
    /// Taps it as soon as it is there, switched on and covered by nothing; then waits for the server.
    /// </summary>
    public void Click(string path) => Click(() => Shown(path), path);

    /// <inheritdoc cref="Click(string)"/>
    public void Click(Node node) => Click(() => node.Living() is { Active: true } ? node : null, node.Path);

    public void Type(string path, string text)
    {
        Click(path);
        Input.Type(text);
        Step();
    }

    public void Drag(string path, Vector2 by)
    {
        Input.Drag(Find(path), by);
        Settle();
    }

    /// <summary>What a player could tap now.</summary>
    public List<Node> Offered() =>
        [.. Stage.Root.GetAllBelow<IPressable>(hidden: false)
            .Where(static control => control.Pressable).OfType<Component>()
            .Where(static control => control.Enabled && control is not Control { Interactable: false }
                and not Toggle { IsOn: true, Group.AllowNone: false })
            .Select(static control => control.Node).Where(Reaches)
            // A list that scrolls goes on outside the window.
            .Where(node =>
                new Area(-Stage.Size / 2, Stage.Size).Contains(node.ToWorld(node.Corner + node.Size / 2)))];

    /// <summary>Moves the pointer there; false when something else lies above it.</summary>
    public bool Reaches(Node node)
    {
        // What is shrunk to nothing waits to be shown.
        if (MathF.Abs(node.World.GetDeterminant()) < 0.01f) return false;
        Input.Move(node.ToWorld(node.Corner + node.Size / 2));
        return Input.Pointer.Over?.IsUnder(node) == true;
    }

    /// <summary>The back key.</summary>
    public void Back()
    {
        Until(() => AtRest);
        Input.Tap(Key.Escape);
        Settle();
    }

    void Click(Func<Node?> find, string name)
    {
        var why = "";
        // Looking through the whole tree costs more than a frame does.
        for (var end = Stage.Clock.Time
            + Patience; (why = AtRest ? Tap(find(), name) : "Dialogs never rest") != ""; Wait(0.1))
            if (Stage.Clock.Time > end) throw Failure(why);
        Settle();
    }

    /// <summary>Empty when it was tapped, else why it can't be.</summary>
    string Tap(Node? node, string name)
    {
        if (node == null) return $"Nothing shown is called '{name}'";
        if (node.Get<Control>() is { Interactable: false } or { Enabled: false }) return $"'{name}' is switched off";
        if (node.GetAbove<ScrollView>() is { RunsOn: true }) return $"'{name}' slides by";
        try
        {
            Input.Press(node);
        }
        catch (InvalidOperationException e)
        {
            return e.Message;
        }
        Input.Release();
        Tapped = Stage.Clock.Frame;
        return "";
    }

    Node? Shown(string path)
    {
        Stage.Enter();
        Node? found = null;
        Search(Stage.Root);
        return found;

        void Search(Node node)
        {
            if (!node.Active) return;
            if (node.Find(path) is { Active: true } match && match != node) found = match;
            for (var i = 0; i < node.Children.Count; i++) Search(node.Children[i]);
        }
    }
}
