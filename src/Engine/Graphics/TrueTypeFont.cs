/*
 * Indexes the file's tables once in the constructor, then reads widths and outlines straight from
 * the kept bytes whenever they are asked for. The letter map is filled up front, so Glyph is a
 * plain lookup whose result goes into Advance, Kerning and Outline. Outline runs through Trace,
 * which sends simple glyphs to TraceSimple and Straighten, and composed ones to TraceParts, which
 * calls Trace again for each part. The byte array is kept, not copied, so it must not change while
 * the font is in use.
 */
using System.Buffers.Binary;
using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// Reads what we need of a TrueType font: letters to glyphs, widths, kerning pairs and outlines.
/// All lengths are parts of the letters' square, y up from the base line.
/// </summary>
public sealed class TrueTypeFont
{
    readonly byte[] _file;
    readonly Dictionary<string, int> _tables = [];
    readonly Dictionary<int, int> _glyphs = [];
    readonly KerningTable? _kerning;
    readonly float _unit;
    /// <summary>
    /// How many glyphs have a width entry of their own; Advance gives later glyphs the last one, so
    /// with 3 entries glyph 10 reads entry 2.
    /// </summary>
    readonly int _widths;
    readonly bool _longOffsets;

    public TrueTypeFont(byte[] file)
    {
        _file = file;
        // The directory starts after 12 bytes and has 16 per table: a four-letter name, and at 8
        // the table's place counted from the start of the file.
        for (int i = 0, count = U16(4); i < count; i++)
        {
            var at = 12 + i * 16;
            _tables[System.Text.Encoding.ASCII.GetString(file, at, 4)] = (int)U32(at + 8);
        }
        int head = Table("head"), hhea = Table("hhea");
        _unit = 1f / U16(head + 18);
        _longOffsets = U16(head + 50) != 0;
        Ascent = S16(hhea + 4) * _unit;
        Descent = -S16(hhea + 6) * _unit;
        _widths = U16(hhea + 34);
        ReadLetters(Table("cmap"));
        if (_tables.TryGetValue("GPOS", out var gpos)) _kerning = new KerningTable(file, gpos);
        // Must come last: it needs the unit, the offset format and the letters read above. The
        // fixed value serves only when the outline is empty.
        CapHeight = Outline(Glyph('H')) is { Count: > 0 } h ? h.Max(c => c.Max(p => p.Y)) : 0.7f;
    }

    public float Ascent { get; }

    /// <summary>Below the base line, as a positive number.</summary>
    public float Descent { get; }
    public float CapHeight { get; }

    /// <summary>A letter's glyph, or 0 if the font lacks it.</summary>
    public int Glyph(int letter) => _glyphs.GetValueOrDefault(letter);

    public float Advance(int glyph) => U16(Table("hmtx") + Math.Min(glyph, _widths - 1) * 4) * _unit;

    /// <summary>What the pair stands closer together (negative) or wider.</summary>
    public float Kerning(int left, int right) => (_kerning?.Between(left, right) ?? 0) * _unit;

    /// <summary>The closed outlines as points of straight lines, curves cut fine.</summary>
    public List<List<Vector2>> Outline(int glyph)
    {
        var lines = new List<List<Vector2>>();
        Trace(glyph, Matrix3x2.CreateScale(_unit), lines, 0);
        return lines;
    }

    void Trace(int glyph, Matrix3x2 place, List<List<Vector2>> lines, int depth)
    {
        int loca = Table("loca"), glyf = Table("glyf");
        // A glyph's data ends where the next one's begins, so equal offsets mean nothing to draw,
        // as for a space. Short offsets are stored halved: 50 means byte 100.
        var (from, to) = _longOffsets
            ? ((int)U32(loca + glyph * 4), (int)U32(loca + glyph * 4 + 4))
            : (U16(loca + glyph * 2) * 2, U16(loca + glyph * 2 + 2) * 2);
        // The depth limit also ends a glyph that contains itself.
        if (from == to || depth > 5) return;
        var at = glyf + from;
        var contours = S16(at);
        if (contours < 0) TraceParts(at + 10, place, lines, depth);
        else TraceSimple(at + 10, contours, place, lines);
    }

    void TraceParts(int at, Matrix3x2 place, List<List<Vector2>> lines, int depth)
    {
        // Fields follow each other without padding and their sizes hang on the flags, so shift and
        // scale must be read in this order to find the next part.
        for (var more = true; more;)
        {
            int flags = U16(at), glyph = U16(at + 2);
            at += 4;
            more = (flags & 0x20) != 0;
            var part = Matrix3x2.Identity;
            if ((flags & 1) != 0) (part.M31, part.M32, at) = (S16(at), S16(at + 2), at + 4);
            else (part.M31, part.M32, at) = ((sbyte)_file[at], (sbyte)_file[at + 1], at + 2);
            if ((flags & 8) != 0) (part.M11, part.M22, at) = (F2(at), F2(at), at + 2);
            else if ((flags & 0x40) != 0) (part.M11, part.M22, at) = (F2(at), F2(at + 2), at + 4);
            else if ((flags & 0x80) != 0)
                (part.M11, part.M12, part.M21, part.M22, at) = (F2(at), F2(at + 2), F2(at + 4), F2(at + 6), at + 8);
            // The part's own matrix applies first, then that of the glyph around it, so shifts in
            // font units are scaled along with the points.
            Trace(glyph, part * place, lines, depth + 1);
        }
    }

    void TraceSimple(int at, int contours, Matrix3x2 place, List<List<Vector2>> lines)
    {
        var ends = new int[contours];
        for (var i = 0; i < contours; i++, at += 2) ends[i] = U16(at);
        if (contours == 0) return;
        // Each entry is the index of a contour's last point, so the last entry gives the number of
        // points.
        var count = ends[^1] + 1;
        // Skips the hinting instructions and their length.
        at += 2 + U16(at);
        var flags = new byte[count];
        for (var i = 0; i < count;)
        {
            var flag = _file[at++];
            // A repeat byte of 3 means four points with this flag.
            var times = (flag & 8) != 0 ? _file[at++] + 1 : 1;
            while (times-- > 0 && i < count) flags[i++] = flag;
        }
        var points = new Vector2[count];
        // The file holds all x steps, then all y steps, each relative to the point before. A small
        // step is one byte with its sign in the other flag; without the small flag, that other
        // flag means no move and no bytes.
        for (var axis = 0; axis < 2; axis++)
        {
            int small = axis == 0 ? 2 : 4, same = axis == 0 ? 16 : 32, value = 0;
            for (var i = 0; i < count; i++)
            {
                if ((flags[i] & small) != 0) value += (flags[i] & same) != 0 ? _file[at++] : -_file[at++];
                else if ((flags[i] & same) == 0) (value, at) = (value + S16(at), at + 2);
                if (axis == 0) points[i].X = value;
                else points[i].Y = value;
            }
        }
        // Contours of fewer than three points enclose nothing and are dropped.
        for (int c = 0, first = 0; c < contours; first = ends[c++] + 1)
            if (ends[c] - first >= 2)
                lines.Add(Straighten(points.AsSpan(first, ends[c] - first + 1), flags.AsSpan(first), place));
    }

    /// <summary>
    /// Points off the line bend it; between two of them lies one on the line that the file leaves out.
    /// </summary>
    static List<Vector2> Straighten(ReadOnlySpan<Vector2> points, ReadOnlySpan<byte> flags, Matrix3x2 place)
    {
        const int cuts = 6;
        var line = new List<Vector2>(points.Length * 4);
        var n = points.Length;
        for (var i = 0; i < n; i++)
        {
            var at = points[i];
            if ((flags[i] & 1) != 0)
            {
                line.Add(Vector2.Transform(at, place));
                continue;
            }
            int before = (i + n - 1) % n, after = (i + 1) % n;
            var from = (flags[before] & 1) != 0 ? points[before] : (points[before] + at) / 2;
            var to = (flags[after] & 1) != 0 ? points[after] : (points[after] + at) / 2;
            // After a point on the line, k starts at 1 because that point is already in the list;
            // an implied middle is added here with k = 0. The curve's end is left to the next
            // point, so nothing is doubled.
            for (var k = (flags[before] & 1) != 0 ? 1 : 0; k < cuts; k++)
            {
                var t = k / (float)cuts;
                line.Add(Vector2.Transform(from * ((1 - t) * (1 - t)) + at * (2 * t * (1 - t)) + to * (t * t), place));
            }
        }
        return line;
    }

    void ReadLetters(int cmap)
    {
        // The first subtable to name a letter wins, as TryAdd keeps what is there. Formats other
        // than 4 and 12 are passed over.
        for (int i = 0, count = U16(cmap + 2); i < count; i++)
        {
            var at = cmap + (int)U32(cmap + 4 + i * 8 + 4);
            if (U16(at) == 4) ReadSegments(at);
            else if (U16(at) == 12)
                for (int g = 0, groups = (int)U32(at + 12); g < groups; g++)
                {
                    int first = (int)U32(at + 16 + g * 12), last = (int)U32(at + 20 + g * 12),
                        glyph = (int)U32(at + 24 + g * 12);
                    for (var letter = first; letter <= last; letter++) _glyphs.TryAdd(letter, glyph + letter - first);
                }
        }
    }

    void ReadSegments(int at)
    {
        var segments = U16(at + 6) / 2;
        // Four arrays lie one after another, with two spare bytes between ends and starts.
        int ends = at + 14, starts = ends + segments * 2 + 2, deltas = starts + segments * 2,
            offsets = deltas + segments * 2;
        for (var s = 0; s < segments; s++)
        {
            int first = U16(starts + s * 2), last = U16(ends + s * 2), offset = U16(offsets + s * 2);
            for (var letter = first; letter <= last && letter != 0xFFFF; letter++)
            {
                // A non-zero offset counts from the place of its own entry, not from the table's
                // start.
                var glyph = offset == 0 ? letter : U16(offsets + s * 2 + offset + (letter - first) * 2);
                // The sum wraps at 16 bits, which lets deltas act as negative: letter 65 with
                // delta 65507 gives 65572, so glyph 36. A 0 out of the array means no glyph and
                // gets no delta.
                if (glyph != 0 || offset == 0) glyph = glyph + U16(deltas + s * 2) & 0xFFFF;
                if (glyph != 0) _glyphs.TryAdd(letter, glyph);
            }
        }
    }

    /// <summary>
    /// For tables the font can't do without; GPOS is looked up directly because it may be missing.
    /// </summary>
    int Table(string name) =>
        _tables.TryGetValue(name, out var at) ? at : throw new InvalidDataException($"the font has no table '{name}'");
    /// <summary>
    /// Numbers in the file are big-endian on every platform; reading past its end throws.
    /// </summary>
    int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(_file.AsSpan(at));
    int S16(int at) => BinaryPrimitives.ReadInt16BigEndian(_file.AsSpan(at));
    uint U32(int at) => BinaryPrimitives.ReadUInt32BigEndian(_file.AsSpan(at));
    /// <summary>
    /// Fixed point with 14 bits of fraction: 8192 is 0.5.
    /// </summary>
    float F2(int at) => S16(at) / 16384f;
}
