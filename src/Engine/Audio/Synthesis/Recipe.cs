namespace Engine.Audio.Synthesis;

/// <param name="Time">Seconds from the beginning.</param>
/// <param name="Note">See <see cref="Harmony"/>.</param>
/// <param name="Seconds">How long it is held.</param>
/// <param name="Pan">−1 left, 1 right.</param>
readonly record struct NoteEvent(double Time, Instrument Instrument, float Note, float Seconds, float Volume,
    float Pan);

/// <summary>A sound as written: which notes sound when, and in what room.</summary>
sealed class Recipe(string name)
{
    public string Name { get; } = name;
    public List<NoteEvent> Events { get; } = [];

    /// <summary>Seconds of one round of a sound that loops; 0 for one that ends by itself.</summary>
    public double Round { get; set; }

    /// <summary>Music lies below everything else and is made for long listening.</summary>
    public bool Music { get; set; }

    /// <summary>
    /// Decibels against other sounds of its kind. An owner's sound that says nothing is as loud as the common one of
    /// its name.
    /// </summary>
    public float? Level { get; set; }

    /// <summary>Seconds in which it dies away when it is stopped.</summary>
    public float Release { get; set; } = 0.12f;

    public float RoomTime { get; set; } = 1.2f;

    /// <summary>Seconds between echoes from side to side, and how much of each comes back; 0 for none.</summary>
    public float EchoTime { get; set; }
    public float EchoBack { get; set; } = 0.35f;

    public double Seconds
    {
        get
        {
            if (Round > 0) return Round;
            var end = 0.05;
            foreach (var note in Events)
            {
                var rings = note.Seconds;
                foreach (var layer in note.Instrument.Layers) rings = Math.Max(rings, Tone.Length(layer, note.Seconds));
                end = Math.Max(end, note.Time + rings + (note.Instrument.Room > 0 ? RoomTime * 0.7 : 0));
            }
            return end;
        }
    }
}
