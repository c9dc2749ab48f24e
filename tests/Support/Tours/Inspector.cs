using System.Numerics;
using System.Text.RegularExpressions;

namespace Support.Tours;

/// <summary>Looks over a screen at rest for what can be found without eyes.</summary>
public sealed partial class Inspector
{
    /// <summary>Letters below this many pixels can't be read.</summary>
    const float Legible = 11;

    /// <summary>Pixels by which things may overlap or stick out.</summary>
    const float Slack = 3;

    readonly Node _top;
    readonly Area _window;
    readonly List<Sight> _sights;
    readonly List<(int At, string Text, Area Ink)> _texts = [];
    readonly List<Flaw> _flaws = [];

    /// <summary>The screen as its file has it, before the game has filled it.</summary>
    readonly Node? _unfilled;

    Inspector(Node top)
    {
        (_top, _sights, _unfilled) = (top, Sight.Below(top), Blueprint.Of(top)?.Build());
        _window = new(-top.Stage!.Size / 2, top.Stage.Size);
    }

    /// <param name="top">Of a scene or a dialog.</param>
    public static List<Flaw> Flaws(Node top)
    {
        var inspector = new Inspector(top);
        for (var at = 0; at < inspector._sights.Count; at++) inspector.Look(at);
        return inspector._flaws;
    }

    void Look(int at)
    {
        var sight = _sights[at];
        foreach (var component in sight.Node.Components)
            switch (component)
            {
                case Label { Running: true, Alpha: > 0.1f } label when !string.IsNullOrWhiteSpace(label.Text):
                    Read(at, label);
                    break;
                case Image { Running: true, Picture: not "" } image when Pictures.Find(image.Picture) == null:
                    Add(sight, "a picture is missing", image.Picture);
                    break;
                case Control { Reacts: true } control when sight.Box.Meet(sight.Clip).Size is { X: > 0, Y: > 0 }:
                    if (!sight.Scrolls && !_window.Contains(sight.Box.Centre))
                        Add(sight, "a control lies outside the window");
                    if (control is Button { Clicked.Count: 0 }
                        && sight.Node.Components.Count(other => other is IPressable) == 1)
                        Add(sight, "nothing listens to the button");
                    break;
            }
    }

    void Read(int at, Label label)
    {
        var (sight, text) = (_sights[at], label.Text.ReplaceLineEndings(" "));
        var ink = sight.Ink(label);
        var seen = ink.Meet(sight.Clip);
        if (seen.Width <= 0 || seen.Height <= 0) return;
        if (LeftOver().IsMatch(text)) Add(sight, "a left-over in the text", text);
        else if (Amount().IsMatch(text) && _unfilled?.Get<Label>(PathOf(sight))?.Text == label.Text)
            Add(sight, "the file's sample text", text);
        foreach (Match sprite in Sprite().Matches(label.Tags ? text : ""))
            if (sprite.Groups[1].Value is var name && !Styles.Game.Sheets.ContainsKey(name)
                && Pictures.Find(name) == null)
                Add(sight, "a picture is missing", sprite.Value);

        var over = label.TextSize - sight.Node.Size;
        var spills = sight.Node.Size.X > 0
            && (label.Fit && over.X > Slack || label.Wrap && over.Y > label.Layout.LetterSize / 2);
        if (spills || !sight.Scrolls && Cuts(sight.Clip, ink)) Add(sight, "the text is cut or doesn't fit", text);
        else if (!sight.Scrolls && Cuts(_window, ink)) Add(sight, "the text lies outside the window", text);
        if (label.Layout.LetterSize * sight.Scale is < Legible and var size)
            Add(sight, "the text is too small", $"{size:0.#} pixels: {text}");
        if (MissesButton(sight, seen)) Add(sight, "a tap on the text misses its button", text);

        // Single letters are those of a title that move one by one.
        if (!sight.Upright || text is [var letter] && char.IsLetter(letter)) return;
        foreach (var below in _texts)
        {
            // The same words twice are a shadow or a glow.
            if (below.Text == text || below.Ink.Meet(seen)
                .Meet(_window) is not { Width: > Slack, Height: > Slack } both)
                continue;
            if (!Covered(both, below.At, at)) Add(sight, $"the text lies on that of {PathOf(_sights[below.At])}", text);
        }
        _texts.Add((at, text, seen));
    }

    /// <summary>
    /// Who reads a button's words taps them, also where they hang over its edge. What stands apart from the button only
    /// tells of it.
    /// </summary>
    static bool MissesButton(Sight sight, Area words)
    {
        if (sight.Node.GetAbove<Button>() is not { Reacts: true } button) return false;
        var box = (sight with { Node = button.Node }).Box;
        return box.Meet(words) is { Width: > 0, Height: > 0 } && Takes(box.Centre) && !Takes(words.Centre);

        bool Takes(Vector2 tap) =>
            SceneRenderer.Of(sight.Node.Stage!).Pick(tap)?.Node.GetAbove<Button>() == button;
    }

    static bool Cuts(Area frame, Area ink) => (ink.Size - ink.Meet(frame).Size) is { X: > Slack } or { Y: > Slack };

    /// <summary>Between two texts lies a shape or a picture that hides the lower one there.</summary>
    bool Covered(Area where, int lower, int upper) => _sights[(lower + 1)..(upper + 1)].Exists(sight =>
        sight.Node.Get<Graphic>() is { Running: true } graphic and not Label && graphic.Alpha * sight.Alpha > 0.6f
            && !Cuts(sight.Box, where));

    string PathOf(Sight sight) => sight.Node == _top ? "" : sight.Node.Path[(_top.Path.Length + 1)..];

    void Add(Sight sight, string what, string detail = "") =>
        _flaws.Add(new(Blueprint.Of(_top)?.Name ?? _top.Name, PathOf(sight), what, detail));

    [GeneratedRegex(@"\{\d+(:[^}]*)?\}|\bNaN\b|Infinity|\b(System|Game|Engine)\.[A-Z]"
        + @"|(?i:lorem ipsum|\bsample text\b|\btodo\b)")]
    private static partial Regex LeftOver();

    /// <summary>Amounts and times left come from the game, never from a screen's file.</summary>
    [GeneratedRegex(@"\d,\d{3}|\d\d:\d\d:\d\d")]
    private static partial Regex Amount();

    [GeneratedRegex("<sprite=\"([^\"]+)\">")]
    private static partial Regex Sprite();
}
