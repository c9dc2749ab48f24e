namespace Spare.Effects;

/// <summary>One point of a <see cref="Curve"/> with the slopes by which it is reached and left.</summary>
public readonly record struct Key(float Time, float Value, float In = 0, float Out = 0);

/// <summary>
/// A smooth line through keys, in order of time. Before the first and after the last the end values hold.
/// </summary>
public sealed class Curve(IReadOnlyList<Key> keys)
{
    public IReadOnlyList<Key> Keys => keys;

    public float At(float time)
    {
        if (keys.Count == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;
        int low = 0, high = keys.Count - 1;
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= time) low = middle;
            else high = middle;
        }
        Key a = keys[low], b = keys[high];
        var span = b.Time - a.Time;
        float t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Out
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.In;
    }
}
