/*
 * Works out the outline of a ridge from noise and reduces it to few corners. Trace samples the
 * indexer along the width, and the indexer scales what Height gives for the kind; Follow then
 * keeps just the samples that a straight line would miss by more than the tolerance.
 */
using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// Clouds has no arm of its own in Height: it is the default, which a new kind would get too.
/// </summary>
public enum RidgeKind { Hills, Dunes, Peaks, Pines, Spikes, Clouds, City, Mesas }

/// <summary>The upper edge of a <see cref="Ridge"/>.</summary>
/// <param name="Apart">From one top to the next.</param>
readonly record struct Skyline(RidgeKind Kind, int Seed, float Apart, float Rise)
{
    /// <summary>How far it may stray: nobody misses the bend in a blade of grass, and there are hundreds.</summary>
    float Tolerance => Kind == RidgeKind.Spikes ? Math.Clamp(16 / Apart, 0.4f, 1.6f) : 0.4f;

    /// <summary>How far it lies below the highest possible top, as a negative number.</summary>
    public float this[float x] => Rise * (Height(x / Apart + Seed * 0.37f + 10) - 1);

    /// <summary>As few corners as follow it closely.</summary>
    public List<Vector2> Trace(float width)
    {
        // One sample per unit and one at the very end: a width of 10.4 gives 12, the last at 10.4.
        var fine = new Vector2[(int)MathF.Ceiling(width) + 1];
        for (var i = 0; i < fine.Length; i++) fine[i] = new(MathF.Min(i, width), this[MathF.Min(i, width)]);
        List<Vector2> corners = [fine[0]];
        // Copied because a local function in a struct can't reach its members. Spikes 20 apart may
        // stray by 0.8.
        var tolerance = Tolerance;
        Follow(0, fine.Length - 1);
        return corners;

        void Follow(int from, int to)
        {
            var along = Vector2.Normalize(fine[to] - fine[from]);
            var (farthest, most) = (0, tolerance);
            for (var i = from + 1; i < to; i++)
            {
                var way = fine[i] - fine[from];
                // The cross product with a unit vector is the distance from the line.
                if (MathF.Abs(way.X * along.Y - way.Y * along.X) is var off && off > most) (farthest, most) = (i, off);
            }
            // No inner sample has index 0, so 0 means that none strays too far.
            if (farthest == 0)
            {
                corners.Add(fine[to]);
                return;
            }
            // Left before right keeps the corners in order, and as each call adds only its end,
            // none comes twice.
            Follow(from, farthest);
            Follow(farthest, to);
        }
    }

    float Height(float at)
    {
        var here = (int)MathF.Floor(at);
        if (Kind == RidgeKind.Hills) return 0.5f + 0.5f * Noise.Soft(at, Seed);
        if (Kind == RidgeKind.City) return 0.15f + 0.85f * Noise.Hash(here, Seed);
        // Gaps between tops stay at 0, which the indexer turns into −Rise.
        var highest = 0f;
        // Neighbouring tops reach over into this cell; the highest hides the others.
        for (var peak = here - 2; peak <= here + 2; peak++)
        {
            var top = 0.5f + 0.5f * Noise.Hash(peak, Seed);
            // Negative left of the top; dunes use the sign for a longer left flank.
            var off = at - peak - 0.2f - 0.6f * Noise.Hash(peak, Seed + 99);
            var away = MathF.Abs(off);
            highest = MathF.Max(highest, Kind switch
            {
                RidgeKind.Peaks => top - away * 0.95f + 0.04f * Noise.Soft(at * 9, Seed) * MathF.Min(1, away * 5),
                RidgeKind.Dunes => top * MathF.Pow(MathF.Max(0, 1 - away / (off < 0 ? 1.5f : 1.05f)), 1.5f),
                RidgeKind.Pines => top - away * 0.8f + away * 5 % 1 * 0.09f,
                RidgeKind.Spikes => top * top * MathF.Pow(MathF.Max(0, 1 - away / 0.42f), 1.5f),
                RidgeKind.Mesas => top * MathF.Max(Math.Clamp((0.24f - away) * 22, 0, 1 - away * 0.1f),
                    0.8f - away * 1.4f),
                _ => away < 0.8f ? top - 0.5f + 0.5f * MathF.Sqrt(1 - away * away / 0.64f) : 0,
            });
        }
        return highest;
    }
}
