/*
 * Turns text into floats, alike under every system culture.
 */
using System.Globalization;

namespace Engine.Graphics;

static class Numbers
{
    /// <summary>
    /// Thousands separators aren't allowed, so "1,5" throws instead of giving 15.
    /// </summary>
    public static float Parse(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new FormatException($"'{text}' is no number");
}
