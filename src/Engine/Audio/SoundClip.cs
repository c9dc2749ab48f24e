namespace Engine.Audio;

/// <summary>
/// A sound that is ready to play, or is made when it is first heard: then it begins as soon as it is there.
/// </summary>
public sealed class SoundClip
{
    /// <summary>8 cents and a decibel to either side: too little to notice, enough not to be the same again.</summary>
    static readonly (float Speed, float Volume)[] Ways = [(1, 1), (1.0046f, 0.89f), (0.9954f, 1.12f)];

    readonly Lazy<Task>? _making;
    volatile short[]? _samples;
    int _plays;

    /// <param name="stereo">Whether left and right lie by turns.</param>
    public SoundClip(string name, short[] samples, bool stereo)
    {
        (Name, Stereo, _samples) = (name, stereo, samples);
        Seconds = (double)samples.Length / (stereo ? 2 : 1) / AudioMixer.Rate;
    }

    /// <param name="make">Gives the samples of a sound of this length. It runs once, on another thread.</param>
    public SoundClip(string name, double seconds, bool stereo, Func<short[]> make)
    {
        (Name, Stereo, Seconds) = (name, stereo, seconds);
        _making = new(() => Task.Run(() => { _samples = make(); }));
    }

    /// <summary>The name it is asked for by, without folders.</summary>
    public string Name { get; }
    public bool Stereo { get; }
    public double Seconds { get; }

    /// <summary>What it is made from: one recipe may go by many names.</summary>
    public object? Recipe { get; init; }

    public bool SoundsLike(SoundClip other) => other == this || Recipe != null && Recipe == other.Recipe;

    /// <summary>
    /// How much of it lies on each of the twelve notes from C on, in whichever octave; drums don't count.
    /// </summary>
    /// <param name="heard">Seconds from its beginning on; what goes round comes again in them.</param>
    public double[] Notes(double heard) => (Recipe as Synthesis.Recipe)?.Notes(heard) ?? new double[12];

    /// <summary>A tune: of those, one plays at a time.</summary>
    public bool Music { get; init; }

    /// <summary>Seconds in which it dies away when it is stopped.</summary>
    public float Release { get; init; }

    /// <summary>Seconds from which it goes round until it is stopped; null for one that ends.</summary>
    public double? HeldFrom { get; init; }

    /// <summary>It comes often: no two in a row sound the same.</summary>
    public bool Varies { get; init; }

    /// <summary>How it is played this time.</summary>
    internal (float Speed, float Volume) NextWay() => Ways[Varies ? _plays++ % Ways.Length : 0];

    /// <summary>
    /// Ends when the samples are there, or could not be made. Asking for it begins the work; a silent machine never
    /// does.
    /// </summary>
    public Task Ready => _making?.Value ?? Task.CompletedTask;

    /// <summary>16 bit, <see cref="AudioMixer.Rate"/> a second; nothing while they are being made.</summary>
    public short[]? Samples => _samples;
}
