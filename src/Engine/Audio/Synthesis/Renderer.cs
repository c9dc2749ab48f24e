namespace Engine.Audio.Synthesis;

/// <summary>Turns recipes into samples. The same recipe always gives the same samples.</summary>
static class Renderer
{
    const int Rate = AudioMixer.Rate;

    /// <summary>In LUFS.</summary>
    const double EffectLevel = -15.5, MusicLevel = -27.4;

    /// <summary>Seconds in which the end of what is held goes over into its beginning.</summary>
    public const float Seam = 0.1f;

    /// <summary>The steps of a second in which music's level follows, and the decibels by which it may change.</summary>
    const double Step = 0.5, MostRide = 8;

    /// <summary>
    /// What the steps of two seconds before and after a moment weigh in it: with fewer, or all alike, the level would
    /// breathe with each bar of a slow tune.
    /// </summary>
    static readonly double[] Around =
        [.. Enumerable.Range(0, 8).Select(static i => Math.Pow(Math.Sin((i + 0.5) * Math.PI / 8), 2) / 4)];

    /// <summary>Left and right by turns.</summary>
    public static short[] Render(Recipe recipe)
    {
        var length = Math.Max(1, (int)(recipe.Seconds * Rate));
        var mixdown = new Mixdown(recipe, length);
        var (samples, loudness) = (new short[2 * length], new Loudness());
        var block = new float[2 * Mixdown.Block];
        // How loud it becomes is known at its end. Until then each block uses all 16 bits, and keeps its peak.
        var peaks = new List<float>();
        for (var at = 0; at < samples.Length; at += block.Length)
        {
            var part = block.AsSpan(0, Math.Min(block.Length, samples.Length - at));
            mixdown.Next(part);
            var peak = 1e-9f;
            for (var i = 0; i < part.Length; i += 2)
            {
                loudness.Add(part[i], part[i + 1]);
                peak = Math.Max(peak, Math.Max(Math.Abs(part[i]), Math.Abs(part[i + 1])));
            }
            for (var i = 0; i < part.Length; i++) samples[at + i] = (short)(part[i] / peak * 32767);
            peaks.Add(peak);
        }
        var gain = Gain(recipe, loudness);
        var ride = recipe.Music ? Ride(loudness, recipe.Seconds) : [1];
        for (var i = 0; i < samples.Length; i++)
        {
            // From one step to the next; the last leads to the first.
            var place = (float)i / samples.Length * ride.Length;
            var (from, to) = (ride[(int)place % ride.Length], ride[((int)place + 1) % ride.Length]);
            samples[i] = (short)(Soft(samples[i] / 32767f * peaks[i / block.Length] * gain
                * (from + (to - from) * (place - (int)place))) * 32767);
        }
        if (recipe.Held is { } held) Join(samples, (int)(held.From * Rate));
        else if (recipe.Round == 0) FadeOut(samples);
        return samples;
    }

    /// <summary>
    /// Effects are equally loud at their loudest, music on the whole and well below them; the recipe's level comes on
    /// top.
    /// </summary>
    static float Gain(Recipe recipe, Loudness loudness)
    {
        var (heard, wanted) = recipe.Music ? (loudness.Average(), MusicLevel)
            : (loudness.Loudest(moment: recipe.Moment), EffectLevel);
        return heard <= Loudness.Silence ? 1 : (float)Math.Pow(10, (wanted + (recipe.Level ?? 0) - heard) / 20);
    }

    /// <summary>
    /// What a tune is played at as each step begins, as by a hand on the fader: a passage with few instruments is softer
    /// than the others, but doesn't vanish, and a win stands as far above one as above another.
    /// </summary>
    static float[] Ride(Loudness loudness, double seconds)
    {
        var count = Math.Max(1, (int)(seconds / Step));
        var (length, whole) = (seconds / count, loudness.Average());
        var power = Enumerable.Range(0, count)
            .Select(i => Math.Pow(10, (loudness.Mean(i * length, (i + 1) * length) - whole) / 10)).ToArray();
        var ride = Enumerable.Range(0, count).Select(i =>
        {
            var above = 10 * Math.Log10(Around.Select((part, near) =>
                part * power[(i + near + (count - 1) * Around.Length / 2) % count]).Sum());
            // A strong passage stays one.
            return Math.Clamp(above * (above < 0 ? -0.75 : -0.5), -MostRide, MostRide);
        }).ToArray();
        // On the whole it stays as loud as it was.
        var now = power.Select((was, i) => was * Math.Pow(10, (ride[i] + ride[(i + 1) % count]) / 20)).Average();
        return Array.ConvertAll(ride, by => (float)Math.Pow(10, by / 20) / (float)Math.Sqrt(now));
    }

    /// <summary>Leads the end over into what comes before the place from which it goes on.</summary>
    static void Join(short[] samples, int from)
    {
        const int count = (int)(Seam * Rate) * 2;
        for (var i = 0; i < count; i++)
        {
            ref var end = ref samples[samples.Length - count + i];
            end = (short)(end + (samples[2 * from - count + i] - end) * ((i / 2 + 1f) / (count / 2)));
        }
    }

    /// <summary>Sounds that end run out softly.</summary>
    static void FadeOut(short[] samples)
    {
        var tail = Math.Min(samples.Length, Rate / 10);
        for (var i = 0; i < tail; i++) samples[^(i + 1)] = (short)(samples[^(i + 1)] * (float)i / tail);
    }

    /// <summary>Leaves quiet samples alone and bends loud ones, so that nothing goes beyond 1.</summary>
    static float Soft(float value)
    {
        const float knee = 0.6f;
        var size = MathF.Abs(value);
        return size <= knee ? value
            : MathF.CopySign(knee + (0.97f - knee) * MathF.Tanh((size - knee) / (0.97f - knee)), value);
    }
}
