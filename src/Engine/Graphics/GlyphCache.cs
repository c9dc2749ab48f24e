/*
 * Puts glyphs' distance fields and blurred glows into the atlas when first asked for, remembers
 * their slots, and makes an entry again under the same key once its slot is no longer alive.
 */
namespace Engine.Graphics;

/// <summary>The distance fields that lie in an atlas.</summary>
sealed class GlyphCache(Atlas atlas)
{
    readonly Dictionary<(FontFace, int), (GlyphField Field, Slot Slot)?> _known = [];

    readonly Dictionary<(FontFace, int, float, float), (Area Box, Slot Slot)> _glows = [];

    public int Version => atlas.Version;

    public (GlyphField Field, Slot Slot)? Get(FontFace font, int glyph)
    {
        // A null remembered for a blank passes this test too, so a blank is not looked up again; a
        // dead slot is replaced below.
        if (_known.TryGetValue((font, glyph), out var known) && known is not { Slot.Alive: false }) return known;
        return _known[(font, glyph)] = font.Field(glyph) is { } field
            ? (field, atlas.Add(field.Width, field.Height, field.ToPixels()))
            : null;
    }

    /// <summary>A glyph's blurred shape, and the rectangle that it covers for letters of size 1.</summary>
    public (Area Box, Slot Slot)? Glow(FontFace font, int glyph, float outside, float blur)
    {
        if (_glows.TryGetValue((font, glyph, outside, blur), out var known) && known.Slot.Alive) return known;
        if (font.Field(glyph) is not { } field) return null;
        var map = field.Glow(outside, blur, out var margin);
        // The box grows by the margin that the map was made with, so the two match.
        return _glows[(font, glyph, outside, blur)] = (field.Ink.Grow(margin),
            atlas.Add(map.Width, map.Height, map.Pixels));
    }
}
