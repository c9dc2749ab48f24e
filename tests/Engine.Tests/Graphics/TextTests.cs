/*
 * Checks how text is measured, broken into lines, balanced, shrunk to its room and read for tags.
 * Most tests describe the text in a TextSetting, have Set lay it out and then look at the Size,
 * Lines, LetterSize or Glyphs of the result. Plain widths come from the static Measure, which
 * needs no layout object. The two styles are shared by the tests, while a layout belongs to the
 * call that made it.
 */
using Engine.Graphics;

namespace Engine.Tests.Graphics;

public sealed class TextTests
{
    static readonly TextStyle Title = Styles.Game.Text("title"), Body = Styles.Game.Text("body");

    static TextLayout Set(in TextSetting setting)
    {
        var layout = new TextLayout();
        layout.Set(setting);
        return layout;
    }

    [Fact]
    public void Widths_follow_the_fonts_and_grow_with_the_size()
    {
        // Measured on a drawing made with the same font.
        Assert.Equal(276, TextLayout.Measure("We can’t reach the casino.", Body, 24), 1.5f);
        // Width is proportional to letter size, so three times the size gives three times the
        // width.
        Assert.Equal(TextLayout.Measure("AVATAR", Title, 20) * 3, TextLayout.Measure("AVATAR", Title, 60), 0.01f);
        // Kerning pulls A and V together, so the pair is narrower than its letters measured one by
        // one.
        Assert.True(TextLayout.Measure("AV", Title, 60) < TextLayout.Measure("A", Title, 60)
            + TextLayout.Measure("V", Title, 60));
    }

    [Fact]
    public void Fixed_digits_stand_still()
    {
        float Width(string text) => Set(new(text, Title, 40) { FixedDigits = true }).Size.X;
        // Both texts have seven digits and two commas, so with equal digit widths their totals
        // match exactly.
        Assert.Equal(Width("1,111,111"), Width("9,808,808"));
        Assert.NotEqual(TextLayout.Measure("1,111", Title, 40), TextLayout.Measure("9,808", Title, 40));
    }

    /// <summary>
    /// A newline at the end opens one more, empty line, hence 3 for "one\ntwo\n", and an empty text
    /// still counts as one line.
    /// </summary>
    [Theory]
    [InlineData("one two three", 90, 2)]
    [InlineData("one two three", 500, 1)]
    [InlineData("one\ntwo\n", 500, 3)]
    [InlineData("unbreakablylongword", 90, 3)]
    [InlineData("", 90, 1)]
    public void Lines_break_at_blanks_and_long_words_where_they_end(string text, float width, int lines)
    {
        var layout = Set(new(text, Body, 24) { Wrap = true, Room = new(width, 500) });
        Assert.Equal(lines, layout.Lines);
        Assert.True(layout.Size.X <= width);
    }

    [Theory]
    [InlineData("three lamps win the grand", 190, Align.Centre, true)]
    [InlineData("three lamps win the grand", 190, Align.Left, true)]
    [InlineData("three lamps win the grand jackpot", 190, Align.Left, false)]
    [InlineData("three lamps win\ngrand", 190, Align.Left, false)]
    [InlineData("unbreakablylongword and more", 150, Align.Centre, false)]
    public void Balanced_lines_leave_no_last_word_alone_and_cut_none(string text, float width, Align align,
        bool shorter)
    {
        // The two settings differ in Balanced alone, so greedy breaking is the yardstick:
        // balancing may narrow the block but must not change its number of lines.
        var greedy = Set(new(text, Body, 20) { Wrap = true, Align = align, Room = new(width, 500) });
        var balanced = Set(new(text, Body, 20) { Wrap = true, Align = align, Balanced = true, Room = new(width, 500) });
        Assert.Equal(greedy.Lines, balanced.Lines);
        Assert.InRange(balanced.Size.X, 1, greedy.Size.X);
        // Shorter means narrower by more than a fifth; smaller gains count as unchanged.
        Assert.Equal(shorter, balanced.Size.X < greedy.Size.X * 0.8f);
    }

    [Fact]
    public void Text_shrinks_to_its_room_but_stays_readable()
    {
        var one = Set(new("12,805,400", Title, 40) { Room = new(100, 40), MinSize = 10 });
        Assert.InRange(one.Size.X, 98, 100);
        // MinSize wins over Room: the letters stop at 10 although the text is then wider than 5.
        Assert.Equal(10, Set(new("12,805,400", Title, 40) { Room = new(5, 40), MinSize = 10 }).LetterSize);
        var many = Set(new("one two three four five six", Body, 40) { Room = new(120, 60), MinSize = 8, Wrap = true });
        Assert.True(many.Size is { X: <= 121, Y: <= 61 } && many.Lines > 1);
    }

    [Theory]
    [InlineData("<color=#FF0000>ab</color>c", "abc")]
    [InlineData("<size=50%>ab</size>", "ab")]
    [InlineData("1 < 2 > 0", "1 < 2 > 0")]
    [InlineData("<unknown>a", "<unknown>a")]
    [InlineData("<sprite=\"jiesuan_3\" index=10>", ",")]
    [InlineData("<sprite=\"jiesuan_3\" index=99>a", "a")]
    public void Tags_change_letters_and_are_not_shown(string text, string shown)
    {
        var layout = Set(new(text, Body, 24) { Tags = true });
        Assert.Equal(shown, string.Concat(layout.Glyphs.Select(g => char.ConvertFromUtf32(g.Item.Letter))));
        // With Tags off the markup is plain text, and these rows give one glyph for each char,
        // blanks included.
        Assert.Equal(text.Length, Set(new(text, Body, 24) { Tags = false }).Glyphs.Count);
    }
}
