using System.Numerics;

namespace Engine.Graphics;

/// <summary>How a text is to be set.</summary>
public readonly record struct TextSetting(string Text, TextStyle Style, float Size)
{
    /// <summary>Room for the lines; 0 is without limit. Lines are broken there if <see cref="Wrap"/> is on.</summary>
    public Vector2 Room { get; init; }
    public bool Wrap { get; init; }

    /// <summary>
    /// Lines that wrap leave no last word alone. Centred ones always become about equally long, others only for that.
    /// </summary>
    public bool Balanced { get; init; }

    /// <summary>Shrinks the letters until the text fits the room, down to this size; 0 leaves them.</summary>
    public float MinSize { get; init; }
    public Align Align { get; init; } = Align.Centre;
    public VAlign VAlign { get; init; } = VAlign.Middle;
    public bool Tags { get; init; }
    public bool FixedDigits { get; init; }

    /// <summary>Between base lines, as a part of the size; 0 takes the font's usual one.</summary>
    public float LineHeight { get; init; }
}

/// <summary>
/// Places the glyphs of a text: x from the left and y from the top of the room, y up as everywhere, so lines have
/// negative y. Needs no window; labels and tests measure with it.
/// </summary>
public sealed class TextLayout
{
    internal readonly record struct Placed(FontFace Font, int Glyph, TextItem Item, float X, float Y, float Width);

    readonly List<TextItem> _items = [];
    readonly List<Placed> _placed = [];
    readonly List<(int Start, int End, float Width, float Size)> _lines = [];
    readonly List<(float X, float Top, float Height, int Placed)> _rows = [];
    bool _cutsWord;

    internal List<Placed> Glyphs => _placed;

    /// <summary>What the lines take up.</summary>
    public Vector2 Size { get; private set; }
    public int Lines => _lines.Count;

    /// <summary>The size of letters without a size tag, after fitting.</summary>
    public float LetterSize { get; private set; }

    /// <summary>The width of a text on one line.</summary>
    public static float Measure(string text, TextStyle style, float size)
    {
        var layout = new TextLayout();
        layout.Set(new(text, style, size));
        return layout.Size.X;
    }

    public void Set(in TextSetting setting)
    {
        var styles = Styles.Game;
        TextMarkup.Read(setting.Text, setting.Style, setting.Size, setting.Tags, styles, _items);
        var factor = 1f;
        Break(setting, factor);
        if (setting.MinSize > 0 && setting.Room.X > 0)
        {
            var least = MathF.Min(1, setting.MinSize / setting.Size);
            if (!setting.Wrap)
            {
                // Widths grow with the size, so one step is enough.
                var fit = MathF.Min(setting.Room.X / Size.X,
                    setting.Room.Y > 0 && _lines.Count > 1 ? setting.Room.Y / Size.Y : 1);
                if (fit < 1) Break(setting, factor = MathF.Max(least, fit * 0.999f));
            }
            else
                while ((Size.Y > setting.Room.Y + 1 || Size.X > setting.Room.X + 1) && factor > least)
                    Break(setting, factor = MathF.Max(least, factor * 0.95f));
        }
        if (setting is { Balanced: true, Wrap: true } && _lines.Count > 1 && !_cutsWord
            && (setting.Align == Align.Centre || LastWordStandsAlone())) Balance(setting, factor);
        LetterSize = setting.Size * factor;
        Place(setting, factor);
    }

    /// <summary>Finds the narrowest room in which the lines stay as many.</summary>
    void Balance(in TextSetting setting, float factor)
    {
        var (lines, narrow, wide) = (_lines.Count, Size.X / 2, Size.X);
        for (var i = 0; i < 6; i++)
        {
            var middle = (narrow + wide) / 2;
            Break(Within(setting, middle), factor);
            if (_lines.Count > lines || _cutsWord) narrow = middle;
            else wide = middle;
        }
        Break(Within(setting, wide), factor);
    }

    bool LastWordStandsAlone()
    {
        var (start, end, _, _) = _lines[^1];
        for (var i = start; i < end; i++)
            if (_items[i].Letter == ' ') return false;
        // A line of its own was meant to stand alone.
        return start > 0 && _items[start - 1].Letter != '\n';
    }

    static TextSetting Within(in TextSetting setting, float width) =>
        setting with { Room = setting.Room with { X = width } };

    /// <summary>The gap before a letter, for a text without tags: its upper end, and its height.</summary>
    public (Vector2 Top, float Height) Gap(int letter)
    {
        var line = 0;
        while (line + 1 < _lines.Count && _lines[line + 1].Start <= letter) line++;
        var (x, top, height, placed) = _rows[line];
        var before = Math.Min(letter, _lines[line].End) - _lines[line].Start;
        if (before > 0) x = _placed[placed + before - 1].X + _placed[placed + before - 1].Width;
        return (new(x, top), height);
    }

    /// <summary>The letter whose gap lies nearest to a point.</summary>
    public int LetterAt(Vector2 point)
    {
        var line = 0;
        while (line + 1 < _rows.Count && point.Y < _rows[line + 1].Top) line++;
        var (start, end, _, _) = _lines[line];
        var letter = start;
        for (; letter < end; letter++)
        {
            var glyph = _placed[_rows[line].Placed + letter - start];
            if (point.X < glyph.X + glyph.Width / 2) break;
        }
        return letter;
    }

    void Break(in TextSetting setting, float factor)
    {
        _lines.Clear();
        _cutsWord = false;
        var room = setting.Wrap && setting.Room.X > 0 ? setting.Room.X : float.MaxValue;
        int start = 0, lastBlank = -1;
        float width = 0, widthAtBlank = 0, tallest = 0, usual = setting.Size;
        for (var i = 0; i < _items.Count; i++)
        {
            var item = _items[i];
            if (item.Letter == '\n')
            {
                Line(i, width);
                start = i + 1;
                continue;
            }
            if (item.Letter == ' ' && item.Picture == null) (lastBlank, widthAtBlank) = (i, width);
            width += Advance(i, start, setting.FixedDigits) * factor;
            tallest = MathF.Max(tallest, item.Size);
            if (width <= room || i == start) continue;
            if (item.Letter == ' ' && item.Picture == null) continue;
            if (lastBlank > start)
            {
                i = lastBlank;
                Line(i, widthAtBlank);
                start = i + 1;
            }
            else
            {
                // A word longer than the line is cut where it ends.
                _cutsWord = true;
                Line(i, width - Advance(i, start, setting.FixedDigits) * factor);
                start = i--;
            }
        }
        Line(_items.Count, width);
        float widest = 0, height = 0;
        foreach (var line in _lines)
        {
            widest = MathF.Max(widest, line.Width);
            height += line.Size * Spacing(setting);
        }
        Size = new(widest, height);

        void Line(int end, float lineWidth)
        {
            _lines.Add((start, end, lineWidth, (tallest > 0 ? tallest : usual) * factor));
            (width, tallest, lastBlank) = (0, 0, -1);
        }
    }

    static float Spacing(in TextSetting setting) =>
        setting.LineHeight > 0 ? setting.LineHeight : setting.Style.Font == "text" ? 1.3f : 1.1f;

    void Place(in TextSetting setting, float factor)
    {
        _placed.Clear();
        _rows.Clear();
        var top = setting.VAlign switch
        {
            VAlign.Top => 0,
            VAlign.Middle => (Size.Y - setting.Room.Y) / 2,
            _ => Size.Y - setting.Room.Y,
        };
        var main = Fonts.Named(setting.Style.Font).Font;
        foreach (var line in _lines)
        {
            var x = setting.Align switch
            {
                Align.Left => 0,
                Align.Centre => (setting.Room.X - line.Width) / 2,
                _ => setting.Room.X - line.Width,
            };
            var height = line.Size * Spacing(setting);
            _rows.Add((x, top, height, _placed.Count));
            // On whole pixels the letters' feet are sharp.
            var y = MathF.Round(top - height / 2 - (main.Ascent - main.Descent) / 2 * line.Size);
            for (var i = line.Start; i < line.End; i++)
            {
                var item = _items[i];
                var (font, glyph) = Find(item);
                var advance = Advance(i, line.Start, setting.FixedDigits) * factor;
                var size = item.Size * factor;
                var own = item.Picture != null ? advance : font.Font.Advance(glyph) * size;
                // Kerning moves the letter itself; a digit stands in the middle of its fixed width.
                var shift = advance - own;
                if (setting.FixedDigits && IsFixed(item)) shift /= 2;
                _placed.Add(new(font, glyph, item with { Size = size }, x + shift, y, own));
                x += advance;
            }
            top -= height;
        }
    }

    /// <summary>
    /// How far the pen moves over an item, in pixels; the kerning with the letter before it included.
    /// </summary>
    float Advance(int index, int start, bool fixedDigits)
    {
        var item = _items[index];
        if (item.Picture != null) return item.Size * 1.15f;
        var (font, glyph) = Find(item);
        if (fixedDigits && IsFixed(item))
            return font.Font.Advance(font.Font.Glyph(item.Letter is ',' or '.' ? ',' : '0')) * item.Size;
        var advance = font.Font.Advance(glyph);
        if (index > start && _items[index - 1] is { Picture: null } before && !(fixedDigits && IsFixed(before)))
        {
            var (fontBefore, glyphBefore) = Find(before);
            if (fontBefore == font) advance += font.Font.Kerning(glyphBefore, glyph);
            // Words in capitals breathe a little.
            if (font == Fonts.Title && !IsFixed(item) && !IsFixed(before)) advance += 0.01f;
        }
        return advance * item.Size;
    }

    static bool IsFixed(in TextItem item) => item.Letter is >= '0' and <= '9' or ',' or '.';

    /// <summary>The other font helps out where the style's own lacks a letter.</summary>
    static (FontFace, int) Find(in TextItem item)
    {
        var own = Fonts.Named(item.Style.Font);
        var glyph = own.Font.Glyph(item.Letter);
        if (glyph != 0 || item.Letter < 32) return (own, glyph);
        var other = own == Fonts.Title ? Fonts.Text : Fonts.Title;
        glyph = other.Font.Glyph(item.Letter);
        return glyph != 0 ? (other, glyph) : (own, own.Font.Glyph('?'));
    }
}
