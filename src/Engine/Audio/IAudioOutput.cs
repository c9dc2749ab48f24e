namespace Engine.Audio;

/// <summary>Fills the buffer with the next sound: left and right by turns, −1 to 1, <see cref="AudioMixer.Rate"/> pairs a second.</summary>
public delegate void AudioFill(Span<float> stereo);

/// <summary>A loudspeaker. Without a device it does nothing: that is no error.</summary>
public interface IAudioOutput : IDisposable
{
    /// <summary>Begins to play what it is given. It may ask from a thread of its own, and asks until it is disposed.</summary>
    void Start(AudioFill fill);
}

/// <summary>Silence, for machines without sound and for tests.</summary>
public sealed class NoAudio : IAudioOutput
{
    public void Start(AudioFill fill) { }
    public void Dispose() { }
}

/// <summary>Hands out the mixed sound on demand, for tests and tools.</summary>
public sealed class RecordedAudio : IAudioOutput
{
    AudioFill? _fill;

    public void Start(AudioFill fill) => _fill = fill;

    /// <summary>The next seconds, left and right by turns.</summary>
    public float[] Record(double seconds)
    {
        var sound = new float[(int)(seconds * AudioMixer.Rate) * 2];
        // In pieces, as a device asks for them.
        for (var at = 0; at < sound.Length; at += 1024) _fill?.Invoke(sound.AsSpan(at, Math.Min(1024, sound.Length - at)));
        return sound;
    }

    public void Dispose() => _fill = null;
}
