/*
 * Reads music line by line and turns it into timed note events on a recipe. The constructor takes
 * the tempo line, Take the lines after it, and Write comes last, because it lays out what the
 * others collected. Chords, patterns and tunes go into the part begun last, and chords come first,
 * since they give the part its length. Positions stay in steps within their part until Write turns
 * them into seconds.
 */
namespace Engine.Audio.Synthesis;

/// <summary>
/// Music in bars: chords, patterns that play them, and tunes. "x" plays the chord, "X" louder, "o" softly, a digit one
/// of its notes counted upwards, "-" holds, "." is silent. A pattern is repeated until its part is full.
/// </summary>
sealed class Score
{
    readonly Recipe _recipe;
    readonly Dictionary<string, Instrument> _instruments;
    readonly Dictionary<string, Part> _parts = [];
    readonly double _step;
    readonly int _steps = 16;
    /// <summary>
    /// In steps, not seconds: 0.3 puts step 1 at 1.3.
    /// </summary>
    readonly float _swing;
    (Part Part, string Way)[] _order = [];
    Part? _part;

    /// <summary>What a note does in its part, as far as the order may change it.</summary>
    enum Role { Rhythm, Chord, Tune }

    sealed class Part
    {
        /// <summary>
        /// One entry per step, not per chord, so Play finds the harmony by the step's index.
        /// </summary>
        public List<int[]> Chords { get; } = [];
        /// <summary>
        /// Step counts from the start of the part, so the same notes can be laid several times.
        /// Chord is the note's place within its chord, from 0, by which Write delays it for the
        /// strum.
        /// </summary>
        public List<(double Step, Instrument Instrument, int Chord, float Note, double Steps, float Volume, float Pan,
            Role Role)> Notes { get; } = [];
        public int Steps;
    }

    public Score(Recipe recipe, Dictionary<string, Instrument> instruments, Queue<string> words)
    {
        (_recipe, _instruments) = (recipe, instruments);
        words.Dequeue();
        var tempo = SoundText.Number(words);
        while (words.TryDequeue(out var word))
            if (word == "swing") _swing = SoundText.Number(words);
            else if (word == "steps") _steps = (int)SoundText.Number(words);
            else throw new FormatException($"'{word}' is neither swing nor steps");
        if (tempo is < 30 or > 300 || _steps is < 3 or > 32) throw new FormatException("no possible tempo");
        // Four steps make a beat: tempo 120 gives 60 / 120 / 4 = 0.125 s for a step and 0.5 s for
        // a beat.
        _step = 60.0 / tempo / 4;
        recipe.Beat = _step * 4;
        recipe.Music = true;
    }

    public bool Take(Queue<string> words)
    {
        switch (words.Peek())
        {
            case "part":
                words.Dequeue();
                // A name used again gets a fresh, empty part, while an order read before keeps the
                // old one, since it holds the parts and not their names.
                _parts[words.Dequeue()] = _part = new Part();
                return true;
            case "order":
                words.Dequeue();
                // Names are looked up right here, so parts have to be begun before the order that
                // names them.
                _order = [.. words.Select(Turn)];
                return true;
            case "chords":
                words.Dequeue();
                Chords(words);
                return true;
            case "play":
                words.Dequeue();
                Play(words);
                return true;
            case "tune":
                words.Dequeue();
                Tune(words);
                return true;
            default:
                // The word was only peeked at, so the caller still has the whole line.
                return false;
        }
    }

    /// <summary>A part, or one that differs, such as "A:high".</summary>
    (Part, string) Turn(string word)
    {
        var (name, way) = word.Split(':') is [var first, var second] ? (first, second) : (word, "");
        if (!_parts.TryGetValue(name, out var part)) throw new FormatException($"no part '{name}'");
        return way is "" or "high" or "low" or "quiet" or "bare" ? (part, way)
            : throw new FormatException($"'{way}' is none of high, low, quiet, bare");
    }

    Part Open => _part ?? throw new FormatException("no part begun");

    /// <summary>Bars between "|"; several chords share a bar evenly.</summary>
    void Chords(Queue<string> words)
    {
        foreach (var bar in string.Join(' ', words)
            .Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var chords = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Harmony.Chord).ToArray();
            // Whole-number division shares out the steps: 3 chords in 16 steps get 6, 5 and 5.
            // With more chords than steps, some are passed over.
            for (var i = 0; i < _steps; i++) Open.Chords.Add(chords[i * chords.Length / _steps]);
        }
        // A further line of chords lengthens the part, but patterns already played were laid out
        // for the old length and don't grow with it.
        Open.Steps = Open.Chords.Count;
    }

    (Instrument, float Volume, float Pan, int Up) Head(Queue<string> words)
    {
        var name = words.Dequeue();
        if (!_instruments.TryGetValue(name, out var instrument))
            throw new FormatException($"no instrument '{name}'{Screens.Vocabulary.Near(name, _instruments.Keys)}");
        float volume = 1, pan = 0;
        var up = 0;
        // Peeks before taking, so the first word of the pattern or tune stays in the queue. The
        // options may come in any order.
        while (words.TryPeek(out var word) && word is "vol" or "pan" or "up")
        {
            words.Dequeue();
            if (word == "vol") volume = SoundText.Number(words);
            else if (word == "pan") pan = SoundText.Number(words);
            else up = (int)SoundText.Number(words) * 12;
        }
        return (instrument, volume, pan, up);
    }

    void Play(Queue<string> words)
    {
        var (instrument, volume, pan, up) = Head(words);
        var pattern = string.Concat(words).Replace("|", "");
        if (pattern.Length == 0 || Open.Steps == 0)
            throw new FormatException("a pattern needs steps, and chords before it");
        var centre = instrument.Centre + up;
        for (var step = 0; step < Open.Steps; step++)
        {
            // The pattern runs on across bars: one of 12 steps in bars of 16 starts its second
            // round at step 12.
            var sign = pattern[step % pattern.Length];
            if (sign is '.' or '-') continue;
            // Counts the holds that follow, also into the next round of the pattern but not past
            // the part. With "-x" in 4 steps, step 0 is silent, the note at 1 lasts 2 steps and
            // the one at 3 lasts 1.
            var length = 1;
            while (step + length < Open.Steps && pattern[(step + length) % pattern.Length] == '-') length++;
            var chord = Open.Chords[step];
            var loud = volume * sign switch { 'X' => 1.3f, 'o' => 0.5f, _ => 1 };
            if (char.IsAsciiDigit(sign) && sign != '0')
                Open.Notes.Add((step, instrument, 0, Harmony.Count(chord, sign - '0', centre), length, loud, pan,
                    Role.Rhythm));
            else if (sign is 'x' or 'X' or 'o')
            {
                // Sorted from low to high, so a strum runs upwards. Notes of unpitched instruments
                // count as rhythm, which keeps them in a "bare" part.
                var place = 0;
                foreach (var note in Harmony.Around(chord, centre).Order())
                    Open.Notes.Add((step, instrument, place++, note, length, loud, pan,
                        instrument.Pitched ? Role.Chord : Role.Rhythm));
            }
            else throw new FormatException($"'{sign}' is no step");
        }
    }

    /// <summary>"E5:4 r:2 G5:2 | …": notes and rests ("r") with their steps.</summary>
    void Tune(Queue<string> words)
    {
        var (instrument, volume, pan, up) = Head(words);
        // A tune isn't repeated: each word moves the position on by its length, rests too, and
        // what the tune leaves of the part stays empty.
        var step = 0;
        foreach (var word in words)
        {
            if (word == "|") continue;
            var colon = word.IndexOf(':');
            if (colon < 0 || !int.TryParse(word.AsSpan(colon + 1), out var length) || length < 1)
                throw new FormatException($"'{word}' has no length, as in E5:4");
            if (word[0] != 'r') Open.Notes.Add((step, instrument, 0, Harmony.Note(word[..colon]) + up, length, volume,
                pan, Role.Tune));
            step += length;
        }
        if (step > Open.Steps) throw new FormatException($"the tune has {step} steps, the part {Open.Steps}");
    }

    /// <summary>Lays the parts in their order one after another.</summary>
    public void Write()
    {
        // Without an order, each part is played once, unchanged.
        if (_order.Length == 0) _order = [.. _parts.Values.Select(static part => (part, ""))];
        var from = 0;
        // A fixed start makes the unevenness the same each time the same score is written.
        uint chance = 7;
        foreach (var (part, way) in _order)
        {
            foreach (var (step, instrument, chord, note, steps, volume, pan, role) in part.Notes)
            {
                if (way == "quiet" && role == Role.Tune || way == "bare" && role == Role.Chord) continue;
                var octave = role != Role.Tune ? 0 : way == "high" ? 12 : way == "low" ? -12 : 0;
                // A little unevenness of hand, and the second of each pair of steps late by the swing.
                var at = from + step + (step % 2 == 1 ? _swing : 0);
                var touch = 1 + 0.08f * Tone.Noise(ref chance);
                // The noise lies between -1 and 1, so the added delay is 0 to 6 ms and never
                // negative, which keeps the first note from starting before 0.
                _recipe.Events.Add(new(at * _step + chord * instrument.Strum + 0.003 * (1 + Tone.Noise(ref chance)),
                    instrument, note + octave, (float)(steps * _step), volume * touch, pan));
            }
            from += part.Steps;
        }
        // The length of the steps alone, without what still rings: 128 steps of 0.125 s make 16 s.
        _recipe.Round = from * _step;
    }
}
