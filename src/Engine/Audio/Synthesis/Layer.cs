namespace Engine.Audio.Synthesis;

/// <summary>One of the sounds that an instrument is made of. Times are seconds, pitches Hertz.</summary>
sealed record Layer(Wave Wave)
{
    public float Volume { get; init; } = 1;

    /// <summary>
    /// Its pitch as a multiple of the note's; or, if <see cref="Fixed"/> is set, that pitch whatever the note.
    /// </summary>
    public float Ratio { get; init; } = 1;
    public float Fixed { get; init; }

    /// <summary>
    /// Seconds to rise; to fall by 60 dB, or to <see cref="Sustain"/>; and to fall by 60 dB after the note's end.
    /// </summary>
    public float Attack { get; init; } = 0.002f;
    public float Decay { get; init; } = 0.5f;
    public float Sustain { get; init; }
    public float Release { get; init; } = 0.1f;

    /// <summary>Two oscillators this many cents apart, one on each side.</summary>
    public float Detune { get; init; }

    /// <summary>
    /// A sine at a multiple of the pitch bends the phase; its strength falls to a tenth within <see cref="BendTime"/>.
    /// </summary>
    public float BendRatio { get; init; }
    public float Bend { get; init; }
    public float BendTime { get; init; } = 0.3f;

    /// <summary>Semitones above the note from which the pitch glides to it.</summary>
    public float Slide { get; init; }
    public float SlideTime { get; init; } = 0.05f;

    public float Vibrato { get; init; }
    public float VibratoRate { get; init; } = 5;

    public FilterKind Filter { get; init; }

    /// <summary>Corner frequencies that the filter passes through over the note, evenly spread in time.</summary>
    public float[] Corners { get; init; } = [];

    /// <summary>Corners are multiples of the pitch.</summary>
    public bool CornersFollow { get; init; }
    public float Sharpness { get; init; } = 0.7f;
}
