using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// Reads a free outline, "x,y;~x,y;…;|" in percent of its box. "~" marks the control point of a curve, which passes the
/// middle between two of them; "|" mirrors what was written.
/// </summary>
static class FormPath
{
    const int CurveSteps = 10;

    readonly record struct Mark(Vector2 At, bool Pulls);

    /// <returns>The corners, as parts of the box.</returns>
    public static Vector2[] Read(string text)
    {
        var marks = new List<Mark>();
        foreach (var word in text.Split(';'))
        {
            if (word == "|")
                marks.AddRange([.. Enumerable.Reverse(marks).Where(m => m.At.X != 0.5f).Select(Mirrored)]);
            else if (word.TrimStart('~').Split(',') is [var x, var y])
                marks.Add(new(new Vector2(Numbers.Parse(x), Numbers.Parse(y)) / 100, word[0] == '~'));
            else throw new FormatException($"'{word}' is no point of an outline");
        }
        var points = new List<Vector2>();
        for (var i = 0; i < marks.Count; i++)
        {
            var (before, here, after) = (marks[(i + marks.Count - 1) % marks.Count], marks[i],
                marks[(i + 1) % marks.Count]);
            if (!here.Pulls)
            {
                points.Add(here.At);
                continue;
            }
            var from = before.Pulls ? (before.At + here.At) / 2 : before.At;
            var to = after.Pulls ? (after.At + here.At) / 2 : after.At;
            for (var step = 1; step <= CurveSteps; step++)
            {
                var t = (float)step / CurveSteps;
                points.Add(Vector2.Lerp(Vector2.Lerp(from, here.At, t), Vector2.Lerp(here.At, to, t), t));
            }
        }
        Vector2[] corners = [.. points.Where((p, i) => Vector2.Distance(p, points[(i + 1) % points.Count]) > 1e-5f)];
        return corners.Length >= 3 ? corners : throw new FormatException("an outline needs three points");
    }

    static Mark Mirrored(Mark mark) => mark with { At = new(1 - mark.At.X, mark.At.Y) };
}
