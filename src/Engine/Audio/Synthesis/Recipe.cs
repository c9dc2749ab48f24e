namespace Engine.Audio.Synthesis;

/// <param name="Time">Seconds from the beginning.</param>
/// <param name="Note">See <see cref="Harmony"/>.</param>
/// <param name="Seconds">How long it is held.</param>
/// <param name="Pan">−1 left, 1 right.</param>
/// <param name="Falls">Semitones that it lies lower when a sound in C major turns to minor.</param>
readonly record struct NoteEvent(double Time, Instrument Instrument, float Note, float Seconds, float Volume,
    float Pan, int Falls = 0)
{
    /// <summary>Seconds until nothing is left of it but the room's echo.</summary>
    public float Rings
    {
        get
        {
            var rings = Seconds;
            foreach (var layer in Instrument.Layers) rings = Math.Max(rings, Tone.Length(layer, Seconds));
            return rings;
        }
    }
}

/// <summary>A sound as written: which notes sound when, and in what room.</summary>
sealed class Recipe(string name)
{
    public string Name { get; } = name;
    public List<NoteEvent> Events { get; } = [];

    /// <summary>Seconds of one round of a sound that loops; 0 for one that ends by itself.</summary>
    public double Round { get; set; }

    /// <summary>
    /// Seconds between which it goes round until it is stopped, as an organ holds a chord; what comes before is heard
    /// once.
    /// </summary>
    public (double From, double To)? Held { get; set; }

    /// <summary>Music lies below everything else and is made for long listening.</summary>
    public bool Music { get; set; }

    /// <summary>
    /// Decibels against other sounds of its kind. An owner's sound that says nothing is as loud as the common one of
    /// its name.
    /// </summary>
    public float? Level { get; set; }

    /// <summary>
    /// Seconds that its loudness is taken over. What rings longer than a knock is equally loud in every key only over
    /// what the ear takes for one moment: notes that ring together swell and fade.
    /// </summary>
    public float Moment { get; set; } = 0.2f;

    /// <summary>Seconds in which it dies away when it is stopped.</summary>
    public float Release { get; set; } = 0.12f;

    /// <summary>
    /// Semitones from C major to its key. What is common moves from there to the key of whoever plays it.
    /// </summary>
    public int Key { get; set; }

    /// <summary>
    /// Of a tune whose wins are in minor: semitones from C to their first note. A common tune tells so which minor wins
    /// fit it, if not those of its key.
    /// </summary>
    public int? WinsIn { get; set; }

    /// <summary>It tells what has been won, and turns to minor with a tune that asks for it.</summary>
    public bool IsWin { get; set; }

    /// <summary>Seconds of a quarter note of music.</summary>
    public double Beat { get; set; }

    /// <summary>
    /// The tune that it accompanies, whoever's is being played, and how much faster that goes. The times of its own
    /// notes are parts of a beat then, and they come on every beat.
    /// </summary>
    public (string Tune, float Faster)? Over { get; set; }

    /// <summary>It comes often: no two in a row sound the same.</summary>
    public bool Varies { get; set; }

    public float RoomTime { get; set; } = 1.2f;

    /// <summary>Seconds between echoes from side to side, and how much of each comes back; 0 for none.</summary>
    public float EchoTime { get; set; }
    public float EchoBack { get; set; } = 0.35f;

    public double Seconds
    {
        get
        {
            if (Round > 0) return Round;
            if (Held is { } held) return held.To;
            var end = 0.05;
            foreach (var note in Events)
                end = Math.Max(end, note.Time + note.Rings + (note.Instrument.Room > 0 ? RoomTime * 0.7 : 0));
            return end;
        }
    }

    /// <summary>
    /// How much of it lies on each of the twelve notes from C on, in whichever octave; drums don't count.
    /// </summary>
    /// <param name="heard">Seconds from its beginning on; what goes round comes again in them.</param>
    public double[] Notes(double heard)
    {
        var notes = new double[12];
        foreach (var note in Events)
        {
            if (!note.Instrument.Pitched || note.Time >= heard) continue;
            var (from, to) = Held ?? (0, Round);
            var times = note.Time < from || to == 0 ? 1 : Math.Ceiling((heard - note.Time) / (to - from));
            notes[(int)MathF.Round(note.Note) % 12] += note.Volume * note.Seconds * times;
        }
        return notes;
    }

    /// <summary>The same in another key, and in minor if wanted; drums stay what they are.</summary>
    public Recipe Moved(int semitones, bool minor = false)
    {
        if (semitones == 0 && !minor || !Events.Exists(static note => note.Instrument.Pitched)) return this;
        var moved = Like(this);
        moved.Key = Key + semitones;
        foreach (var note in Events)
            moved.Events.Add(note.Instrument.Pitched
                ? note with { Note = note.Note + semitones - (minor ? note.Falls : 0) } : note);
        return moved;
    }

    /// <summary>So many notes of a key higher: no note leaves it. Drums stay what they are.</summary>
    /// <param name="key">As <see cref="Key"/>.</param>
    public Recipe Raised(int steps, int key)
    {
        var raised = Like(this);
        foreach (var note in Events)
            raised.Events.Add(note.Instrument.Pitched
                ? note with { Note = Harmony.Raise(note.Note - key, steps) + key } : note);
        return raised;
    }

    /// <summary>A tune with these notes on every beat of it.</summary>
    public Recipe Accompany(Recipe tune, float faster)
    {
        var result = Like(tune);
        (result.Level, result.Round, result.Beat) = ((tune.Level ?? 0) + (Level ?? 0), tune.Round / faster,
            tune.Beat / faster);
        foreach (var note in tune.Events)
            result.Events.Add(note with { Time = note.Time / faster, Seconds = note.Seconds / faster });
        for (var beat = 0; beat < Math.Round(result.Round / result.Beat); beat++)
            foreach (var note in Events) result.Events.Add(note with { Time = (beat + note.Time) * result.Beat });
        return result;
    }

    Recipe Like(Recipe model) => new(Name)
    {
        Round = model.Round, Held = model.Held, Music = model.Music, Level = model.Level, Release = model.Release,
        Key = model.Key, Beat = model.Beat, Varies = model.Varies, RoomTime = model.RoomTime, Moment = model.Moment,
        EchoTime = model.EchoTime, EchoBack = model.EchoBack,
    };
}
