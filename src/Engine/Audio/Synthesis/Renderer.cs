namespace Engine.Audio.Synthesis;

/// <summary>Turns recipes into samples. The same recipe always gives the same samples.</summary>
static class Renderer
{
    const int Rate = AudioMixer.Rate;

    /// <summary>In LUFS.</summary>
    const double EffectLevel = -15.5, MusicLevel = -27.4;

    /// <summary>Seconds of a passage of music, and the decibels by which one may be raised or lowered.</summary>
    const double Passage = 3, MostRide = 8;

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
            // From the middle of one passage to that of the next; the last leads to the first.
            var place = (float)i / samples.Length * ride.Length + ride.Length - 0.5f;
            var (from, to) = (ride[(int)place % ride.Length], ride[((int)place + 1) % ride.Length]);
            samples[i] = (short)(Soft(samples[i] / 32767f * peaks[i / block.Length] * gain
                * (from + (to - from) * (place - (int)place))) * 32767);
        }
        if (recipe.Round == 0) FadeOut(samples);
        return samples;
    }

    /// <summary>
    /// Effects are equally loud at their loudest, music on the whole and well below them; the recipe's level comes on
    /// top.
    /// </summary>
    static float Gain(Recipe recipe, Loudness loudness)
    {
        var (heard, wanted) = recipe.Music ? (loudness.Average(), MusicLevel)
            : (loudness.Loudest(moment: 0.2), EffectLevel);
        return heard <= Loudness.Silence ? 1 : (float)Math.Pow(10, (wanted + (recipe.Level ?? 0) - heard) / 20);
    }

    /// <summary>
    /// What each passage of a tune is played at, as by a hand on the fader: a part with few instruments is softer than
    /// the others, but doesn't vanish, and a win stands as far above one as above another.
    /// </summary>
    static float[] Ride(Loudness loudness, double seconds)
    {
        var count = Math.Max(1, (int)(seconds / Passage));
        var (length, whole) = (seconds / count, loudness.Average());
        var above = Enumerable.Range(0, count)
            .Select(i => loudness.Average(i * length, (i + 1) * length) - whole).ToArray();
        var own = Array.ConvertAll(above, static by => Math.Clamp(-0.75 * by, -MostRide, MostRide));
        // A loud part begins no louder for the soft one before it.
        var ride = own.Select((by, i) => Math.Min(by, Math.Min(own[(i + 1) % count], own[(i + count - 1) % count])))
            .ToArray();
        // On the whole it stays as loud as it was.
        var now = 10 * Math.Log10(above.Zip(ride, static (was, by) => Math.Pow(10, (was + by) / 10)).Average());
        return Array.ConvertAll(ride, by => (float)Math.Pow(10, (by - now) / 20));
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
