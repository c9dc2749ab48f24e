/*
 * Finds how far a pair of glyphs moves together or apart, straight from the font file's bytes. The
 * constructor follows the features tagged kern to their lookups and keeps where the pair subtables
 * start. Between runs Find for a new pair and remembers the answer, zero included. Offsets are
 * big-endian and mostly count from the structure that holds them.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;

namespace Engine.Graphics;

/// <summary>The pairs of a font's positioning table that stand closer or wider, in the font's units.</summary>
sealed class KerningTable
{
    readonly byte[] _file;
    readonly List<int> _subtables = [];
    readonly ConcurrentDictionary<(int, int), int> _known = new();

    public KerningTable(byte[] file, int gpos)
    {
        _file = file;
        int features = gpos + U16(gpos + 6), lookups = gpos + U16(gpos + 8);
        // Several kern records may name one lookup; the set keeps it once, in index order, which
        // decides whose subtable answers first.
        var wanted = new SortedSet<int>();
        for (int i = 0, count = U16(features); i < count; i++)
        {
            var record = features + 2 + i * 6;
            if (!file.AsSpan(record, 4).SequenceEqual("kern"u8)) continue;
            var feature = features + U16(record + 4);
            for (int k = 0, n = U16(feature + 2); k < n; k++) wanted.Add(U16(feature + 4 + k * 2));
        }
        foreach (var index in wanted)
        {
            var lookup = lookups + U16(lookups + 2 + index * 2);
            for (int k = 0, n = U16(lookup + 4); k < n; k++)
            {
                var at = lookup + U16(lookup + 6 + k * 2);
                var kind = U16(lookup);
                // Kind 9 only wraps another lookup: it holds the real kind and a 32-bit offset
                // from its own start.
                if (kind == 9) (kind, at) = (U16(at + 2),
                    at + BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at + 4)));
                if (kind == 2) _subtables.Add(at);
            }
        }
    }

    public int Between(int left, int right) => _known.GetOrAdd((left, right), Find);

    int Find((int Left, int Right) pair)
    {
        foreach (var at in _subtables)
        {
            var place = Covered(at + U16(at + 2), pair.Left);
            if (place < 0) continue;
            // Each set bit of a format stands for one two-byte field, and bit 4 is the advance.
            // Formats 5 and 0 give size 4 and offset 2.
            int first = U16(at + 4), second = U16(at + 6), size = 2 * (Bits(first) + Bits(second));
            if ((first & 4) == 0) continue;
            var offset = 2 * Bits(first & 3);
            if (U16(at) == 2)
            {
                int a = Class(at + U16(at + 8), pair.Left), b = Class(at + U16(at + 10), pair.Right);
                // Returns even a 0, which ends the search; a pair missing from the lists below
                // goes on to the next subtable.
                return S16(at + 16 + (a * U16(at + 14) + b) * size + offset);
            }
            var set = at + U16(at + 10 + place * 2);
            for (int i = 0, n = U16(set); i < n; i++)
            {
                var record = set + 2 + i * (2 + size);
                if (U16(record) == pair.Right) return S16(record + 2 + offset);
            }
        }
        return 0;
    }

    /// <summary>
    /// The glyph's coverage index, or -1. A range from 10 to 20 that starts at index 5 gives 7 for
    /// glyph 12.
    /// </summary>
    int Covered(int at, int glyph)
    {
        var count = U16(at + 2);
        for (var i = 0; i < count; i++)
        {
            if (U16(at) == 1)
            {
                if (U16(at + 4 + i * 2) == glyph) return i;
                continue;
            }
            var range = at + 4 + i * 6;
            if (glyph >= U16(range) && glyph <= U16(range + 2)) return U16(range + 4) + glyph - U16(range);
        }
        return -1;
    }

    /// <summary>
    /// Glyphs that no entry names fall into class 0, which has its own row and column.
    /// </summary>
    int Class(int at, int glyph)
    {
        if (U16(at) == 1)
        {
            var place = glyph - U16(at + 2);
            return place >= 0 && place < U16(at + 4) ? U16(at + 6 + place * 2) : 0;
        }
        for (int i = 0, n = U16(at + 2); i < n; i++)
        {
            var range = at + 4 + i * 6;
            if (glyph >= U16(range) && glyph <= U16(range + 2)) return U16(range + 4);
        }
        return 0;
    }

    static int Bits(int value) => System.Numerics.BitOperations.PopCount((uint)value);
    int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(_file.AsSpan(at));
    int S16(int at) => BinaryPrimitives.ReadInt16BigEndian(_file.AsSpan(at));
}
