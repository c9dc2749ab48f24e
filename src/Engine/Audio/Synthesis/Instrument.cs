namespace Engine.Audio.Synthesis;

enum Wave { Sine, Triangle, Saw, Square, Noise, Pluck }

enum FilterKind { None, Low, High, Band }

sealed record Instrument(string Name)
{
    public List<Layer> Layers { get; init; } = [];

    /// <summary>How much of it goes into the room.</summary>
    public float Room { get; set; } = 0.2f;

    public float Volume { get; set; } = 1;

    /// <summary>The note around which chords are laid, and from which single chord notes count up.</summary>
    public float Centre { get; set; } = 64;

    /// <summary>Seconds between the notes of a chord.</summary>
    public float Strum { get; set; }

    /// <summary>
    /// One hears which note it plays, unlike with a drum. What slides far is heard by the note it ends on, if it stays
    /// there.
    /// </summary>
    public bool Pitched => Layers.Exists(static layer => layer.Wave != Wave.Noise && layer.Bend < 2
        && (layer.Sustain > 0 || Math.Abs(layer.Slide) <= 2 && layer.Decay >= 0.1f));
}
