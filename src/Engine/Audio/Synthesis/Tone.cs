/*
 * Renders one note of an instrument into sample buffers. Make finds the length of the longest
 * layer, clears the buffers and has Add mix the layers in, once per side if one of them is
 * detuned. Add runs an oscillator, an optional filter and a volume curve for each sample, while
 * pitch and filter corner are renewed every 32 samples. Pluck and Filter are structs that change
 * as they run, so they have to be used in place and not through copies.
 */
namespace Engine.Audio.Synthesis;

/// <summary>Works out a single note.</summary>
static class Tone
{
    const int Rate = AudioMixer.Rate;
    const float Fall = 6.9078f; // e^−6.9 is −60 dB.

    static readonly float[] Sines = MakeSines();

    static float[] MakeSines()
    {
        // One entry more than the 4096 steps of a turn, so that reading between entry 4095 and its
        // neighbour needs no wrapping.
        var table = new float[4097];
        for (var i = 0; i < table.Length; i++) table[i] = MathF.Sin(i * MathF.Tau / 4096);
        return table;
    }

    /// <summary>The sine of whole turns.</summary>
    public static float Sine(float turns)
    {
        turns = (turns - MathF.Floor(turns)) * 4096;
        var at = (int)turns;
        return Sines[at] + (Sines[at + 1] - Sines[at]) * (turns - at);
    }

    /// <summary>
    /// Twelve notes double the pitch: 69 gives 440, 81 gives 880.
    /// </summary>
    public static float Hertz(float note) => 440 * MathF.Pow(2, (note - 69) / 12);

    /// <param name="note">69 is the A of 440 Hz.</param>
    /// <param name="seconds">How long the note is held; what doesn't hold rings as long as it does.</param>
    /// <param name="force">How hard it is struck, about 1: soft notes are darker, not softer.</param>
    /// <param name="left">Takes the samples; long enough for what <see cref="NoteEvent.Rings"/>.</param>
    /// <param name="right">The same, but stays as it is when both sides are equal.</param>
    /// <returns>The number of samples, and whether the sides differ.</returns>
    public static (int Length, bool Wide) Make(Instrument instrument, float note, float seconds, float force, uint seed,
        Span<float> left, Span<float> right)
    {
        var length = 0f;
        foreach (var layer in instrument.Layers) length = Math.Max(length, Length(layer, seconds));
        var count = (int)(length * Rate) + 1;
        var wide = instrument.Layers.Exists(static layer => layer.Detune > 0);
        // Add only adds, so what an earlier note left in the buffers has to be cleared first. A
        // buffer shorter than count throws here.
        left = left[..count];
        right = wide ? right[..count] : default;
        left.Clear();
        right.Clear();
        foreach (var layer in instrument.Layers)
        {
            var pitch = layer.Fixed > 0 ? layer.Fixed : Hertz(note) * layer.Ratio;
            var loud = layer.Volume * instrument.Volume;
            if (layer.Detune > 0)
            {
                // Detune is the distance between the sides in hundredths of a semitone, half of it
                // each way: 10 puts the left 5 above and the right 5 below. The other seed gives
                // the right its own noise.
                var apart = MathF.Pow(2, layer.Detune / 2400);
                Add(left, layer, pitch * apart, seconds, loud, force, seed);
                Add(right, layer, pitch / apart, seconds, loud, force, seed + 77);
            }
            else
            {
                Add(left, layer, pitch, seconds, loud, force, seed);
                // The same seed on both sides keeps this layer in the middle.
                if (wide) Add(right, layer, pitch, seconds, loud, force, seed);
            }
        }
        return (count, wide);
    }

    /// <summary>
    /// A sustained layer is held at least until its attack is over, then released: 0.5 s with a
    /// release of 0.2 s makes 0.7 s. Others ignore how long the note is held.
    /// </summary>
    public static float Length(Layer layer, float seconds) =>
        layer.Sustain > 0 ? Math.Max(seconds, layer.Attack) + layer.Release : layer.Attack + layer.Decay;

    static void Add(Span<float> sound, Layer layer, float pitch, float seconds, float loud, float force, uint seed)
    {
        // Pitches close to half the sample rate would fold back as wrong tones. The limit also
        // keeps the string in Pluck longer than one sample.
        if (pitch >= Rate / 2.2f || loud == 0) return;
        var total = (int)(Length(layer, seconds) * Rate);
        // Without sustain this equals the total, so the release below never starts.
        var held = layer.Sustain > 0 ? (int)(Math.Max(seconds, layer.Attack) * Rate) : total;
        var attack = Math.Max(1, (int)(layer.Attack * Rate));
        // Factors per sample: multiplied over the whole time, they leave a thousandth for decay
        // and release, about a tenth for the bend and about 3 % for the slide. A time of 0 gives
        // the factor 0, an instant change.
        var decay = MathF.Exp(-Fall / (layer.Decay * Rate));
        var release = MathF.Exp(-Fall / (layer.Release * Rate));
        var bendFall = MathF.Exp(-2.3f / (layer.BendTime * Rate));
        var slideFall = MathF.Exp(-Fall / 2 / (layer.SlideTime * Rate));
        float level = 1, bend = layer.Bend * (0.5f + force / 2), slide = layer.Slide, phase = 0, bendPhase = 0;
        var step = pitch / Rate;
        // The lowest bit is set because Noise would stay at 0 forever if it started there.
        var noise = seed * 2654435761 | 1;
        var filter = new Filter(layer, pitch, force);
        var pluck = layer.Wave == Wave.Pluck ? new Pluck(pitch, ref noise) : default;
        for (var i = 0; i < total && i < sound.Length; i++)
        {
            // Powers and tangents are costly, so they are worked out every 32 samples. It has to
            // happen at sample 0 too, since the filter gives silence until its first Turn.
            if ((i & 31) == 0)
            {
                step = pitch / Rate;
                if (slide != 0) step *= MathF.Pow(2, slide / 12);
                // 0.00058 is about ln 2 / 1200, so Vibrato is in hundredths of a semitone. It
                // grows to its full width over the first quarter of a second.
                if (layer.Vibrato > 0)
                    step *= 1 + layer.Vibrato * 0.00058f * Math.Min(1,
                        i / (0.25f * Rate)) * Sine(i * layer.VibratoRate / Rate);
                if (layer.Filter != FilterKind.None) filter.Turn((float)i / total);
            }
            slide *= slideFall;
            var value = layer.Wave switch
            {
                Wave.Sine => Sine(phase + (bend == 0 ? 0 : bend * Sine(bendPhase))),
                Wave.Triangle => 4 * MathF.Abs(phase - 0.5f) - 1,
                Wave.Saw => 1 - 2 * phase + Corner(phase, step),
                Wave.Square => (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner((phase + 0.5f) % 1, step),
                Wave.Pluck => pluck.Next(),
                _ => Noise(ref noise),
            };
            phase += step;
            if (phase >= 1) phase -= 1;
            if (bend != 0)
            {
                bendPhase += step * layer.BendRatio;
                // A high BendRatio can move this phase by more than one turn per sample, so
                // subtracting 1 wouldn't be enough.
                if (bendPhase >= 1) bendPhase -= MathF.Floor(bendPhase);
                bend *= bendFall;
            }
            if (layer.Filter != FilterKind.None) value = filter.Next(value);
            // Level stays 1 during the attack, where edge does the rising. Then its distance from
            // Sustain shrinks, and from held on it falls towards 0 from wherever it is.
            if (i >= held) level *= release;
            else if (i >= attack) level = layer.Sustain + (level - layer.Sustain) * decay;
            // The last samples run out to nothing, whatever is left.
            var edge = i < attack ? (float)i / attack : Math.Min(1, (total - i) / 200f);
            sound[i] += value * level * edge * loud;
        }
    }

    /// <summary>
    /// Moves the caller's state on and returns a value from -1 to 1; the same start gives the same
    /// series. The state must not be 0.
    /// </summary>
    public static float Noise(ref uint state)
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state / 2147483648f;
    }

    /// <summary>Rounds the jump of a saw, which would else ring at wrong pitches.</summary>
    static float Corner(float phase, float step)
    {
        // Bends the one sample on each side of the jump towards the middle. With step 0.1, phase
        // 0.95 gives 0.25 and phase 0.05 gives -0.25, so the saw goes from -0.65 to 0.65 instead
        // of from -0.9 to 0.9.
        if (phase < step)
        {
            phase /= step;
            return phase + phase - phase * phase - 1;
        }
        if (phase <= 1 - step) return 0;
        phase = (phase - 1) / step;
        return phase * phase + phase + phase + 1;
    }

    /// <summary>A string: a burst of noise that goes round and gets softer each time.</summary>
    struct Pluck
    {
        readonly float[] _line;
        readonly float _part;
        int _at;
        float _last;

        public Pluck(float pitch, ref uint noise)
        {
            // One round must last Rate / pitch samples, and the averaging in Next adds half a
            // sample. For a round of 100.8 the length is 100.3: the line gets 101 samples and
            // _part takes off 0.7.
            var length = Rate / pitch - 0.5f;
            _line = new float[Math.Max(2, (int)MathF.Ceiling(length))];
            _part = _line.Length - length;
            var soft = 0f;
            // A softened burst: fingers, not a pick.
            for (var pass = 0; pass < 2; pass++)
                for (var i = 0; i < _line.Length; i++)
                {
                    // The second pass overwrites the first, so the softening has settled by then
                    // instead of starting from 0.
                    soft += (Noise(ref noise) - soft) * 0.55f;
                    _line[i] = soft * 1.5f;
                }
        }

        public float Next()
        {
            var now = _line[_at];
            var next = _line[(_at + 1) % _line.Length];
            // The average of neighbours damps high parts first; the part between them tunes the string.
            var value = now + (next - now) * _part;
            // Twice 0.4985 is 0.997, the loss per round, so high strings, with more rounds per
            // second, die sooner.
            _line[_at] = (value + _last) * 0.4985f;
            _last = value;
            if (++_at == _line.Length) _at = 0;
            return now;
        }
    }

    /// <summary>A state-variable filter whose corner may move.</summary>
    struct Filter(Layer layer, float pitch, float force)
    {
        float _g, _k, _a, _low, _band;

        public void Turn(float part)
        {
            var corners = layer.Corners;
            var place = part * (corners.Length - 1);
            var at = Math.Min((int)place, corners.Length - 1);
            var next = Math.Min(at + 1, corners.Length - 1);
            // Moves evenly in pitch, not in hertz: halfway from 200 to 800 is 400. A single corner
            // is its own neighbour and stays put.
            var hertz = corners[at] * MathF.Pow(corners[next] / corners[at], place - at);
            if (layer.CornersFollow) hertz *= pitch;
            // Soft notes are darker.
            if (layer.Filter == FilterKind.Low) hertz *= 0.6f + 0.4f * Math.Min(force, 1);
            // The tangent grows without bound towards half the sample rate, hence the upper limit.
            _g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 20, Rate * 0.45f) / Rate);
            _k = 1 / layer.Sharpness;
            _a = 1 / (1 + _g * (_g + _k));
        }

        public float Next(float value)
        {
            // High depends on the band and low of this same sample; _a solves that loop directly,
            // without a sample of delay.
            var high = (value - (_g + _k) * _band - _low) * _a;
            var band = _g * high + _band;
            var low = _g * band + _low;
            _band = _g * high + band;
            _low = _g * band + low;
            return layer.Filter switch { FilterKind.Low => low, FilterKind.High => high, _ => band * _k };
        }
    }
}
