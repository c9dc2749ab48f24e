/*
 * Tests the controls that hold a value: text field, slider, toggle group and dropdown. Each is
 * built by Make, operated through the shared input service or by setting its properties, and
 * judged by its events, which handlers write to _log, and by its state afterwards. Taken() returns
 * the logged words and empties the log, so an assertion sees only what came since the last one.
 * Much of the checking is about silence: setting an unchanged value must raise no event.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;

namespace Engine.Tests.Controls;

public class FieldTests : StageFixture
{
    readonly InputService _input;

    public FieldTests()
    {
        _input = InputService.Of(_stage);
        // Errors are thrown on, so an unexpected one fails the test instead of passing unnoticed.
        _stage.OnError = (e, _) => throw e;
    }

    T Make<T>(T control, float x = 100, float y = 100, float width = 300, float height = 60) where T : Component
    {
        var node = new Node("control").Box(x, y, width, height);
        node.Add<Image>();
        node.Add(control);
        // The node joins the stage last, when its image and the fully configured control are
        // already on it.
        _stage.Root.Add(node);
        return control;
    }

    [Fact]
    public void A_field_is_typed_into_until_something_else_is_touched()
    {
        var field = Make(new InputField { Placeholder = "Your name", Limit = 8 });
        field.Changed += t => _log.Add(t);
        field.Ended += t => _log.Add($"[{t}]");
        Assert.True(field.Node.Find("Placeholder")!.Active);
        // The tab and the line break are dropped from the text, and the break typed as a character
        // does not end the input. The whole string raises Changed once, with "Bobby".
        _input.Type(field.Node, "Bob\tby\n");
        Assert.False(field.Node.Find("Placeholder")!.Active);
        // Five letters are in and the limit is 8, so only "123" of the five digits fits.
        _input.Type("12345");
        Assert.Equal("Bobby Bobby123", Taken());
        _input.Click(Make(new Button(), 600).Node);
        Assert.Equal("[Bobby123]", Taken());
        _input.Type("x");
        Assert.Equal("Bobby123", field.Text);
        // Assigning the text that is already there must not raise Changed.
        field.Text = "Bobby123";
        Assert.Equal("", Taken());
        field.Focus();
        _input.Tap(Key.Enter);
        Assert.Equal("[Bobby123]", Taken());
    }

    [Fact]
    public void A_key_presses_what_it_stands_for_unless_it_writes()
    {
        var (field, spin) = (Make(new InputField()), Make(new Button(), 600));
        spin.Clicked += () => _log.Add("spin");
        // Space is mapped to the spin button, but a focused field has the first claim on the key.
        // Only after Unfocus does the key press the button.
        _input.Means = key => key == Key.Space ? spin.Node : null;
        _input.Click(field.Node);
        _input.Tap(Key.Space);
        Assert.Equal("", Taken());
        field.Unfocus();
        _input.Tap(Key.Space);
        Assert.Equal("spin", Taken());
    }

    /// <summary>Keys in turn; "^" holds control, "+" shift, other signs are typed.</summary>
    [Theory]
    [InlineData("abc Left Left x", "axbc")]
    [InlineData("abc Home Delete End Backspace", "b")]
    [InlineData("abc +Left +Left x", "ax")]
    [InlineData("abc ^A ^C Right ^V", "abcabc")]
    [InlineData("abc +Home ^X Delete ^V ^V", "abcabc")]
    [InlineData("a😀b Left Backspace", "ab")]
    [InlineData("a😀b Home Right Delete", "ab")]
    public void Keys_edit_the_text(string keys, string text)
    {
        // In "abc +Left +Left x" the selection "bc" is replaced by the x. In "abc ^A ^C Right ^V"
        // the Right key drops the selection and goes to the end, so the paste appends. The emoji
        // takes two chars in a C# string, and the caret and deletions must treat it as one sign.
        var field = Make(new InputField());
        field.Focus();
        foreach (var word in keys.Split(' '))
        {
            // Parsing is case-sensitive, so "x" is typed while "Left" or "A" is a key. A word of
            // digits alone would also parse, as an enum number, and would not be typed.
            if (!Enum.TryParse<Key>(word.TrimStart('^', '+'), out var key)) _input.Type(word);
            else if (word[0] is '^' or '+') _input.Tap(key, word[0] == '^' ? Key.Control : Key.Shift);
            else _input.Tap(key);
        }
        Assert.Equal(text, field.Text);
    }

    [Fact]
    public void Long_texts_show_the_part_around_the_caret_and_passwords_show_nothing()
    {
        var field = Make(new InputField { Kind = InputKind.Password });
        var shown = field.Node.Find("Text")!.Get<Label>()!;
        _input.Type(field.Node, "secret");
        Assert.Equal("******", shown.Text);
        // Select all and copy must not carry a password into the clipboard.
        _input.Tap(Key.A, Key.Control);
        _input.Tap(Key.C, Key.Control);
        Assert.Equal("", _input.Clipboard.Text);
        field.Kind = InputKind.Any;
        // The text is far wider than the field. With the caret at its end the label shows the
        // tail, and after Home the beginning.
        field.Text = "the beginning " + new string('m', 60) + " the end";
        Assert.EndsWith("the end", shown.Text);
        Assert.True(shown.TextSize.X <= shown.Node.Size.X);
        _input.Tap(Key.Home);
        Assert.StartsWith("the beginning", shown.Text);
        // A tap puts the caret between the letters that it hits.
        _input.Move(shown.Node.ToWorld(shown.Node.Corner
            + new System.Numerics.Vector2(TextLayout.Measure("the b", Styles.Game.Text("body"), 24), 20)));
        _input.Press();
        _input.Release();
        // The tap lies as far from the label's corner as "the b" is wide, so the sign lands after
        // the fifth letter. This holds only while the style and size measured here match those of
        // the label.
        _input.Type("|");
        Assert.StartsWith("the b|eginning", field.Text);
    }

    [Fact]
    public void Values_tell_only_when_they_change()
    {
        var slider = Make(new Slider { Max = 10, Whole = true });
        slider.Changed += v => _log.Add($"{v}");
        // 3.2 is rounded to 3 and reported, the 3 after it changes nothing, and 99 is cut to the
        // maximum of 10.
        slider.Value = 3.2f;
        slider.Value = 3;
        slider.Value = 99;
        Assert.Equal("3 10", Taken());
        _input.Move(slider.Node.WorldPosition);
        _input.Press();
        // The press in the middle gives 5. Moving on by 90 of the 300 width adds 3 of 10, hence 8;
        // the 40 upwards does not count.
        _input.Move(slider.Node.WorldPosition + new System.Numerics.Vector2(90, 40));
        _input.Release();
        Assert.Equal("5 8", Taken());

        var group = Make(new ToggleGroup(), 0, 600, 10, 10);
        var toggles = Enumerable.Range(0, 3)
            .Select(i => Make(new Toggle { Group = group, IsOn = i == 0 }, 100 + 100 * i, 300, 80)).ToList();
        for (var i = 0; i < 3; i++)
        {
            // Declared inside the loop so that each handler keeps its own letter; all of them
            // would share i itself.
            var name = "abc"[i];
            toggles[i].Changed += on => _log.Add(on ? $"+{name}" : $"-{name}");
        }
        _input.Click(toggles[1].Node);
        // The second click on the chosen toggle changes nothing, because the group does not yet
        // allow an empty choice.
        _input.Click(toggles[1].Node);
        toggles[2].IsOn = true;
        Assert.Equal("-a +b -b +c", Taken());
        // From here on a click may switch off the chosen toggle, which leaves the group without
        // one.
        group.AllowNone = true;
        _input.Click(toggles[2].Node);
        Assert.Null(group.Chosen);
    }

    [Fact]
    public void A_dropdown_opens_in_front_and_closes_by_any_touch()
    {
        var down = Make(new Dropdown { Options = [.. "ABCDEFGHIJ".Select(c => c.ToString())], Value = 1 });
        down.Node.Add("Text").Stretch().Add<Label>();
        // Joins the root after the dropdown and stands below it on the stage. The log holding only
        // "4" shows that the tap went to the list's row and not to this button.
        var behind = Make(new Button(), 100, 200, 300, 400);
        behind.Clicked += () => _log.Add("behind");
        down.Changed += v => _log.Add($"{v}");
        _input.Click(down.Node);
        // The opened list needs a step before its rows can be looked up.
        _stage.Step();
        _input.Click(down.Node.GetBelow<ListView>()!.RowAt(4)!.Node);
        Assert.False(down.IsOpen);
        Assert.Equal("4", Taken());
        Assert.Equal("E", down.Node.Find("Text")!.Get<Label>()!.Text);
        _input.Click(down.Node);
        _stage.Step();
        // A touch on an empty place closes the list too, and the button behind must then be
        // reachable again.
        _input.Move(new(600, -300));
        _input.Press();
        _input.Release();
        _stage.Step();
        Assert.False(down.IsOpen);
        _input.Click(behind.Node);
        Assert.Equal("behind", Taken());
    }
}
