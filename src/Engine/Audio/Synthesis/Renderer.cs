namespace Engine.Audio.Synthesis;

/// <summary>Turns recipes into samples. The same recipe always gives the same samples.</summary>
static class Renderer
{
    const int Rate = AudioMixer.Rate;

    /// <summary>In LUFS.</summary>
    const double EffectLevel = -15.5, MusicLevel = -26.5;

    /// <summary>Left and right by turns.</summary>
    public static short[] Render(Recipe recipe)
    {
        var length = Math.Max(1, (int)(recipe.Seconds * Rate));
        float[] left = new float[length], right = new float[length], room = new float[length];
        var loops = recipe.Round > 0;
        var known = new Dictionary<(string, float, float, float), (float[] Left, float[] Right)>();
        uint seed = 1;
        foreach (var note in recipe.Events)
        {
            var force = note.Volume > 0.85f ? 1 : note.Volume > 0.4f ? 0.7f : 0.4f;
            var key = (note.Instrument.Name, note.Note, note.Seconds, force);
            if (!known.TryGetValue(key, out var tone))
                known[key] = tone = Tone.Make(note.Instrument, note.Note, note.Seconds, force, seed++);
            // Equal power from side to side.
            var (toRight, toLeft) = MathF.SinCos((note.Pan + 1) * MathF.PI / 4);
            toLeft *= 1.414f * note.Volume;
            toRight *= 1.414f * note.Volume;
            var send = note.Instrument.Room * note.Volume * 0.5f;
            var at = (int)(note.Time * Rate);
            for (var i = 0; i < tone.Left.Length; i++, at++)
            {
                // What rings over the end of a loop is heard at its beginning.
                if (at >= length && loops) at %= length;
                if (at >= length) break;
                left[at] += tone.Left[i] * toLeft;
                right[at] += tone.Right[i] * toRight;
                room[at] += (tone.Left[i] + tone.Right[i]) * send;
            }
        }
        Finish(recipe, left, right, room, loops ? 2 : 1);
        SetLevel(recipe, left, right);
        var samples = new short[length * 2];
        for (var i = 0; i < length; i++)
        {
            samples[2 * i] = (short)(Soft(left[i]) * 32767);
            samples[2 * i + 1] = (short)(Soft(right[i]) * 32767);
        }
        return samples;
    }

    /// <summary>
    /// Adds room and echo, and takes away what is too low or too high. A loop is gone through twice, so that its end
    /// leads into its beginning.
    /// </summary>
    static void Finish(Recipe recipe, float[] left, float[] right, float[] room, int rounds)
    {
        var hall = new Room(recipe.RoomTime);
        var echo = recipe.EchoTime > 0 ? new Echo(recipe.EchoTime, recipe.EchoBack) : null;
        Ends lows = new(), highs = new();
        for (var round = 1; round <= rounds; round++)
            for (var i = 0; i < left.Length; i++)
            {
                var (wetLeft, wetRight) = hall.Next(room[i]);
                if (echo != null)
                {
                    var (echoLeft, echoRight) = echo.Next(room[i]);
                    wetLeft += echoLeft;
                    wetRight += echoRight;
                }
                var outLeft = lows.Next(left[i] + wetLeft);
                var outRight = highs.Next(right[i] + wetRight);
                if (round == rounds) (left[i], right[i]) = (outLeft, outRight);
            }
        if (rounds > 1) return;
        // Sounds that end run out softly.
        var tail = Math.Min(left.Length, Rate / 20);
        for (var i = 0; i < tail; i++)
        {
            var at = left.Length - 1 - i;
            left[at] *= (float)i / tail;
            right[at] *= (float)i / tail;
        }
    }

    /// <summary>
    /// Effects are equally loud at their loudest, music on the whole and well below them; the recipe's level comes on
    /// top.
    /// </summary>
    static void SetLevel(Recipe recipe, float[] left, float[] right)
    {
        var loudness = new Loudness();
        for (var i = 0; i < left.Length; i++) loudness.Add(left[i], right[i]);
        var (heard, wanted) = recipe.Music ? (loudness.Average(), MusicLevel)
            : (loudness.Loudest(moment: 0.2), EffectLevel);
        if (heard <= Loudness.Silence) return;
        var gain = (float)Math.Pow(10, (wanted + (recipe.Level ?? 0) - heard) / 20);
        for (var i = 0; i < left.Length; i++)
        {
            left[i] *= gain;
            right[i] *= gain;
        }
    }

    /// <summary>Leaves quiet samples alone and bends loud ones, so that nothing goes beyond 1.</summary>
    static float Soft(float value)
    {
        const float knee = 0.6f;
        var size = MathF.Abs(value);
        return size <= knee ? value
            : MathF.CopySign(knee + (0.97f - knee) * MathF.Tanh((size - knee) / (0.97f - knee)), value);
    }

    /// <summary>Cuts below 30 Hz and rounds off above 9 kHz.</summary>
    sealed class Ends
    {
        float _low, _soft, _softer;

        public float Next(float value)
        {
            _low += (value - _low) * 0.0043f;
            _soft += (value - _low - _soft) * 0.72f;
            _softer += (_soft - _softer) * 0.72f;
            return _softer;
        }
    }

    sealed class Echo(float seconds, float back)
    {
        readonly float[] _left = new float[(int)(seconds * Rate)], _right = new float[(int)(seconds * Rate)];
        int _at;
        float _softLeft, _softRight;

        public (float, float) Next(float value)
        {
            float left = _left[_at], right = _right[_at];
            _softLeft += (left - _softLeft) * 0.4f;
            _softRight += (right - _softRight) * 0.4f;
            _left[_at] = value + _softRight * back;
            _right[_at] = _softLeft * (0.5f + back / 2);
            if (++_at == _left.Length) _at = 0;
            return (_softLeft * 0.7f, _softRight * 0.7f);
        }
    }
}
