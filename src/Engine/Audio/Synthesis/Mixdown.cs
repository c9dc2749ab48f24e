namespace Engine.Audio.Synthesis;

/// <summary>
/// Lays a recipe's notes over one another and into their room, block after block: a tune of two minutes never lies
/// there as a whole. What rings over the end of a loop is heard at its beginning.
/// </summary>
sealed class Mixdown
{
    /// <summary>Samples that are worked out at once.</summary>
    public const int Block = AudioMixer.Rate / 2;

    const int Rate = AudioMixer.Rate;

    readonly (int At, NoteEvent Note)[] _notes;
    readonly Dictionary<(string, float, float, float), Kept> _tones = [];
    readonly float[] _left, _right, _room, _newLeft, _newRight;
    readonly Room _hall;
    readonly Echo? _echo;
    readonly Ends _leftEnds = new(), _rightEnds = new();
    int _at, _next;
    uint _seed = 1;

    /// <summary>
    /// A tone that comes again: a tune has some hundred until it is done, so they take two bytes a sample.
    /// </summary>
    /// <param name="Right">The same as the left where both sides are equal.</param>
    /// <param name="Step">What a sample of 1 stands for.</param>
    readonly record struct Kept(short[] Left, short[] Right, float Step);

    /// <param name="length">Samples of the whole, or of one round.</param>
    public Mixdown(Recipe recipe, int length)
    {
        var longest = (int)(recipe.Events.Select(static note => note.Rings).DefaultIfEmpty().Max() * Rate) + 2;
        _left = new float[Block + longest];
        _right = new float[_left.Length];
        _room = new float[_left.Length];
        (_newLeft, _newRight) = (new float[longest], new float[longest]);
        _hall = new(recipe.RoomTime);
        if (recipe.EchoTime > 0) _echo = new(recipe.EchoTime, recipe.EchoBack);
        var notes = recipe.Events.Select(static note => (At: (int)(note.Time * Rate), Note: note)).ToList();
        if (recipe.Round > 0 && notes.Count > 0)
        {
            // It begins as if it had gone round before, for as long as anything could still be heard.
            var before = longest + (int)((recipe.RoomTime + 8 * recipe.EchoTime) * Rate);
            var rounds = (before + notes.Max(static note => note.At)) / length + 1;
            notes = [.. Enumerable.Range(-rounds, rounds + 1)
                .SelectMany(round => notes.Select(note => (note.At + round * length, note.Note)))
                .Where(note => note.Item1 >= -before)];
            _at = -before;
        }
        _notes = [.. notes.OrderBy(static note => note.At)];
        Span<float> unheard = new float[2 * Block];
        while (_at < 0) Next(unheard[..(2 * Math.Min(Block, -_at))]);
    }

    /// <summary>The next samples, left and right by turns; at most a block.</summary>
    public void Next(Span<float> stereo)
    {
        var count = stereo.Length / 2;
        for (; _next < _notes.Length && _notes[_next].At < _at + count; _next++)
            Add(_notes[_next].Note, _notes[_next].At - _at);
        for (var i = 0; i < count; i++)
        {
            var (left, right) = _hall.Next(_room[i]);
            if (_echo != null)
            {
                var (echoLeft, echoRight) = _echo.Next(_room[i]);
                left += echoLeft;
                right += echoRight;
            }
            stereo[2 * i] = _leftEnds.Next(_left[i] + left);
            stereo[2 * i + 1] = _rightEnds.Next(_right[i] + right);
        }
        foreach (var line in (ReadOnlySpan<float[]>)[_left, _right, _room])
        {
            line.AsSpan(count).CopyTo(line);
            line.AsSpan(line.Length - count).Clear();
        }
        _at += count;
    }

    void Add(NoteEvent note, int at)
    {
        var force = note.Volume > 0.85f ? 1 : note.Volume > 0.4f ? 0.7f : 0.4f;
        // What isn't held sounds the same, however long the note is.
        var held = note.Instrument.Layers.Exists(static layer => layer.Sustain > 0) ? note.Seconds : 0;
        var key = (note.Instrument.Name, note.Note, held, force);
        if (!_tones.TryGetValue(key, out var tone)) _tones[key] = tone = Make(note, force);
        // Equal power from side to side.
        var (toRight, toLeft) = MathF.SinCos((note.Pan + 1) * MathF.PI / 4);
        var loud = note.Volume * tone.Step;
        toLeft *= 1.414f * loud;
        toRight *= 1.414f * loud;
        var send = note.Instrument.Room * loud * 0.5f;
        for (var i = 0; i < tone.Left.Length; i++, at++)
        {
            _left[at] += tone.Left[i] * toLeft;
            _right[at] += tone.Right[i] * toRight;
            _room[at] += (tone.Left[i] + tone.Right[i]) * send;
        }
    }

    Kept Make(NoteEvent note, float force)
    {
        var (length, wide) = Tone.Make(note.Instrument, note.Note, note.Seconds, force, _seed++, _newLeft, _newRight);
        var left = _newLeft.AsSpan(0, length);
        var right = _newRight.AsSpan(0, wide ? length : 0);
        var peak = 1e-9f;
        foreach (var value in left) peak = Math.Max(peak, Math.Abs(value));
        foreach (var value in right) peak = Math.Max(peak, Math.Abs(value));
        var small = Small(left);
        return new(small, wide ? Small(right) : small, peak / short.MaxValue);

        short[] Small(ReadOnlySpan<float> sound)
        {
            var samples = new short[sound.Length];
            for (var i = 0; i < samples.Length; i++) samples[i] = (short)(sound[i] / peak * short.MaxValue);
            return samples;
        }
    }

    /// <summary>Cuts below 30 Hz and rounds off above 12 kHz.</summary>
    sealed class Ends
    {
        float _low, _soft, _softer;

        public float Next(float value)
        {
            _low += (value - _low) * 0.0043f;
            _soft += (value - _low - _soft) * 0.84f;
            _softer += (_soft - _softer) * 0.84f;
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
