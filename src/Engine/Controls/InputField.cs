using System.Numerics;
using Engine.Graphics;
using Engine.Input;
using Engine.Messaging;
using Engine.Objects;

namespace Engine.Controls;

public enum InputKind { Any, Digits, LettersAndDigits, Password }

/// <summary>
/// A line or a few lines to type in. The text is shown by the label on its child "Text", and the child "Placeholder"
/// while there is none; both are made if the screen has none.
/// </summary>
public class InputField : Control, IDraggable
{
    readonly TextEdit _edit = new();
    Label? _label;
    Node? _placeholder;
    InputKind _kind;
    int _first;
    double _since;
    bool _built;

    /// <summary>Each change, by typing or by code.</summary>
    public Signal<string> Changed { get; set; } = new();

    /// <summary>The player has left the field, by the enter key or by touching something else.</summary>
    public Signal<string> Ended { get; set; } = new();

    /// <summary>The enter key, before <see cref="Ended"/>.</summary>
    public Signal<string> Submitted { get; set; } = new();

    [Set] public int Limit { get => _edit.Limit; set => _edit.Limit = value; }
    [Set] public bool Multiline { get => _edit.Multiline; set => _edit.Multiline = value; }

    /// <summary>A single line that is shown on as many as it needs; the enter key ends it.</summary>
    [Set] public bool Wraps { get; set; }

    [Set]
    public InputKind Kind
    {
        get => _kind;
        set
        {
            _kind = value;
            _edit.Accepts = value switch
            {
                InputKind.Digits => char.IsAsciiDigit,
                InputKind.LettersAndDigits => char.IsLetterOrDigit,
                _ => static _ => true,
            };
        }
    }

    /// <summary>What the player sees in place of the text, letter for letter.</summary>
    public Func<string, string> Shows { get; set; } = static text => text;

    /// <summary>Shown while the field is empty.</summary>
    [Set] public string Placeholder { get; set; } = "";

    [Set]
    public string Text
    {
        get => _edit.Text;
        set => Edit(() => _edit.Set(value ?? ""));
    }

    /// <summary>Whether what is typed goes here.</summary>
    public bool IsFocused { get; private set; }

    internal TextEdit State => _edit;

    bool IsTall => Multiline || Wraps;

    /// <summary>Lets the player type without a tap.</summary>
    public void Focus()
    {
        if (Reacts) InputService.Of(Stage).Selected = Node;
    }

    public void Unfocus()
    {
        if (IsFocused) InputService.Of(Stage).Selected = null;
    }

    protected override void Created()
    {
        _label = Node.Find("Text")?.Get<Label>() ?? Make("Text", "body");
        var placeholder = Node.Find("Placeholder")?.Get<Label>() ?? Make("Placeholder", "soft");
        if (Placeholder.Length > 0) placeholder.Text = Placeholder;
        _placeholder = placeholder.Node;
        _label.Tags = false;
        _label.Wrap = _label.Fit = IsTall;
        var marks = new Node("Caret");
        _label.Node.Add(marks);
        marks.Stretch().Add(new CaretMarks { Field = this, Label = _label });
        // Without something to hit there would be nothing to tap.
        if (Node.Get<Graphic>() == null) Node.Add<TouchArea>();
        _built = true;
        ShowText();

        Label Make(string name, string style)
        {
            var node = Node.Add(name).Stretch();
            (node.OffsetMin, node.OffsetMax) = (new(18, 4), new(-18, -4));
            return node.Add(new Label { Style = style, Align = Align.Left,
                VAlign = IsTall ? VAlign.Top : VAlign.Middle });
        }
    }

    protected override void Hidden() => Leave();

    void Edit(Action change)
    {
        var before = _edit.Text;
        change();
        _since = 0;
        if (_built) ShowText();
        if (before != _edit.Text) Changed.Raise(_edit.Text);
    }

    void ShowText()
    {
        if (!_label.Exists()) return;
        var text = Kind == InputKind.Password ? new string('*', _edit.Text.Length) : Shows(_edit.Text);
        if (!IsTall)
        {
            // A text longer than the field shows the part around the caret.
            var style = Styles.Game.Text(_label.Style);
            var size = _label.Size > 0 ? _label.Size : style.Size;
            if (_first > _edit.Caret || !IsFocused) _first = IsFocused ? _edit.Caret : 0;
            while (_first < _edit.Caret && Wide(_first, _edit.Caret)) _first++;
            while (_first > 0 && !Wide(_first - 1, text.Length)) _first--;
            var end = text.Length;
            while (end > _edit.Caret && end > _first && Wide(_first, end)) end--;
            if (_first > 0 && _first < text.Length && char.IsLowSurrogate(text[_first])) _first++;
            text = _first < end ? text[_first..end] : "";

            bool Wide(int from, int to) => TextLayout.Measure(text[from..to], style, size) > _label.Node.Size.X;
        }
        else _first = 0;
        _label.Text = text;
        _placeholder!.ActiveSelf = _edit.Text.Length == 0;
    }

    /// <summary>Where the gap before a character is, from the label's upper left corner.</summary>
    internal (Vector2 Top, float Height) Gap(int character) =>
        _label!.Layout.Gap(Letters(_label.Text, Math.Clamp(character - _first, 0, _label.Text.Length)));

    /// <summary>Seconds since the last change, for the caret's blinking.</summary>
    internal double Since => _since;

    static int Letters(string text, int characters)
    {
        var letters = 0;
        for (var i = 0; i < characters; i++)
            if (!char.IsLowSurrogate(text[i])) letters++;
        return letters;
    }

    int CharacterAt(Vector2 world)
    {
        var node = _label!.Node;
        var letter = _label.Layout.LetterAt(node.ToLocal(world) - node.Corner - new Vector2(0, node.Size.Y));
        var at = 0;
        for (; at < _label.Text.Length && letter > 0; at++)
            if (!char.IsHighSurrogate(_label.Text[at])) letter--;
        return at + _first;
    }

    protected override void Update()
    {
        if (IsFocused) _since += Timing.Clock.Step;
    }

    public override void OnSelect()
    {
        if (!Reacts || IsFocused) return;
        IsFocused = true;
        _since = 0;
        _edit.MoveTo(_edit.Text.Length, select: false);
        ShowText();
    }

    public override void OnDeselect() => Leave();

    void Leave()
    {
        if (!IsFocused) return;
        IsFocused = false;
        _edit.MoveTo(0, select: false);
        ShowText();
        Ended.Raise(_edit.Text);
    }

    public override void OnPress(Touch touch)
    {
        if (IsFocused) Edit(() => _edit.MoveTo(CharacterAt(touch.Position), InputService.Of(Stage).IsHeld(Key.Shift)));
    }

    bool IDraggable.Draggable => IsFocused;
    bool IDraggable.Wants(Vector2 direction) => IsTall || MathF.Abs(direction.X) > MathF.Abs(direction.Y);
    public void OnDrag(Touch touch) => Edit(() => _edit.MoveTo(CharacterAt(touch.Position), select: true));

    public override void OnText(string text)
    {
        if (IsFocused) Edit(() => _edit.Insert(text));
    }

    public override bool OnKey(Key key)
    {
        if (!IsFocused) return false;
        var input = InputService.Of(Stage);
        bool shift = input.IsHeld(Key.Shift), control = input.IsHeld(Key.Control);
        switch (key)
        {
            case Key.Escape:
                Unfocus();
                return true;
            case Key.Enter when Multiline:
                Edit(() => _edit.Insert("\n"));
                return true;
            case Key.Enter:
                Submitted.Raise(_edit.Text);
                Unfocus();
                return true;
            case Key.Backspace or Key.Delete:
                Edit(() => _edit.Delete(key == Key.Delete ? 1 : -1));
                return true;
            case Key.Left or Key.Right:
                Edit(() => _edit.Move(key == Key.Right ? 1 : -1, shift));
                return true;
            case Key.Up or Key.Down when IsTall:
                var (top, height) = Gap(_edit.Caret);
                var place = _label!.Layout.LetterAt(top + new Vector2(0, key == Key.Up ? height / 2 : -height * 1.5f));
                Edit(() => _edit.MoveTo(place, shift));
                return true;
            case Key.Home or Key.Up:
                Edit(() => _edit.MoveTo(0, shift));
                return true;
            case Key.End or Key.Down:
                Edit(() => _edit.MoveTo(_edit.Text.Length, shift));
                return true;
            case Key.A when control:
                Edit(_edit.SelectAll);
                return true;
            case Key.C or Key.X when control:
                // What a password field hides must not get out by the clipboard.
                if (_edit.Selection.Length == 0 || Kind == InputKind.Password) return true;
                input.Clipboard.Text = _edit.Selection;
                if (key == Key.X) Edit(() => _edit.Insert(""));
                return true;
            case Key.V when control:
                Edit(() => _edit.Insert(input.Clipboard.Text.ReplaceLineEndings("\n")));
                return true;
            default:
                return key is Key.Space or Key.Tab or Key.Shift || !control && key >= Key.A;
        }
    }
}
