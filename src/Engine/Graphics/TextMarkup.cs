/*
 * Read fills the caller's list with one item per letter or picture, which TextLayout then breaks
 * into lines and places. Without tags each item gets the same look; otherwise ReadTags walks the
 * text once, and its local functions change the current size and colour that later letters take.
 * Two stacks hold the values to return to when a tag closes.
 */
using System.Globalization;

namespace Engine.Graphics;

/// <summary>One letter or picture of a text, with the look that tags gave it.</summary>
readonly record struct TextItem(int Letter, string? Picture, TextStyle Style, float Size, Colour? Colour);

/// <summary>Turns a text with tags into letters that know their own look.</summary>
static class TextMarkup
{
    public static void Read(string text, TextStyle style, float size, bool tags, Styles styles, List<TextItem> items)
    {
        items.Clear();
        if (!tags || !text.Contains('<'))
        {
            // Letter moves i past the second half of a surrogate pair, so such a pair becomes one
            // item.
            for (var i = 0; i < text.Length; i++)
                if (text[i] != '\r') items.Add(new(Letter(text, ref i), null, style, size, null));
            return;
        }
        ReadTags(text, style, size, styles, items);
    }

    static int Letter(string text, ref int at) =>
        char.IsHighSurrogate(text[at]) && at + 1 < text.Length && char.IsLowSurrogate(text[at + 1])
            ? char.ConvertToUtf32(text[at], text[++at])
            : text[at];

    static void ReadTags(string text, TextStyle style, float size, Styles styles, List<TextItem> items)
    {
        var now = size;
        Colour? colour = null;
        var sizes = new Stack<float>();
        var colours = new Stack<Colour?>();
        for (var i = 0; i < text.Length; i++)
        {
            // Where no '>' follows or Tag refuses the content, the '<' is kept as a letter: "a <
            // b" stays as written.
            if (text[i] == '<' && text.IndexOf('>', i) is var end and > 0 && Tag(text.AsSpan(i + 1, end - i - 1)))
            {
                i = end;
                continue;
            }
            if (text[i] == '\r') continue;
            items.Add(new(Letter(text, ref i), null, style, now, colour));
        }

        bool Tag(ReadOnlySpan<char> tag)
        {
            switch (tag)
            {
                case "/color" or "/size":
                    // A closing tag with nothing open falls back to the label's own look.
                    if (tag[1] == 'c') colour = colours.TryPop(out var old) ? old : null;
                    else now = sizes.TryPop(out var before) ? before : size;
                    return true;
                // Known but without effect: they are swallowed so that they don't show as text.
                case "b" or "/b" or "i" or "/i" or "sf" or "/sf":
                    return true;
                case "br":
                    items.Add(new('\n', null, style, now, colour));
                    return true;
            }
            if (tag.StartsWith("color=") && Graphics.Colour.TryParse(tag[6..].Trim('"'), out var paint))
            {
                // The stack gets the outer colour, not the new one, so nested tags restore it.
                colours.Push(colour);
                colour = paint;
                return true;
            }
            if (tag.StartsWith("size=") && ReadSize(tag[5..], size, out var chosen))
            {
                sizes.Push(now);
                now = chosen;
                return true;
            }
            return tag.StartsWith("sprite=") && Sprite(tag[7..]);
        }

        bool Sprite(ReadOnlySpan<char> tag)
        {
            // The search skips the opening quote, so close is also the name's length: 4 for
            // "coin".
            var close = tag[1..].IndexOf('"');
            if (close < 0) return false;
            var name = tag.Slice(1, close).ToString();
            var at = tag.IndexOf("index=");
            var index = at >= 0 && int.TryParse(tag[(at + 6)..], NumberStyles.None, CultureInfo.InvariantCulture,
                out var n) ? n : 0;
            // A name without a sheet is taken as the picture's own name. The blank is a
            // placeholder; line breaking tells it from a real space by its Picture.
            if (!styles.Sheets.TryGetValue(name, out var sheet)) items.Add(new(' ', name, style, now, colour));
            else if (sheet.Picture.Length > 0) items.Add(new(' ', sheet.Picture, style, now, colour));
            else if (index < sheet.Letters.Length)
                items.Add(new(sheet.Letters[index], null, styles.Text(sheet.Style), now, colour));
            return true;
        }
    }

    /// <summary>A number, or a percentage of the label's own size.</summary>
    static bool ReadSize(ReadOnlySpan<char> text, float whole, out float size)
    {
        // With a label size of 40, "50%" gives 20, even inside another size tag. Zero, negative or
        // unreadable sizes are refused, which leaves the tag visible.
        var part = text.EndsWith("%");
        var found = float.TryParse(part ? text[..^1] : text, NumberStyles.Float, CultureInfo.InvariantCulture,
            out size);
        if (part) size *= whole / 100;
        return found && size > 0;
    }
}
