namespace Engine.Audio;

/// <summary>Hands out the mixed sound on demand, for tests and tools.</summary>
public sealed class RecordedAudio : IAudioOutput
{
    AudioFill? _fill;

    public bool Start(AudioFill fill)
    {
        _fill = fill;
        return true;
    }

    /// <summary>The next seconds, left and right by turns.</summary>
    public float[] Record(double seconds)
    {
        var sound = new float[(int)(seconds * AudioMixer.Rate) * 2];
        Record(sound);
        return sound;
    }

    /// <inheritdoc cref="Record(double)"/>
    public void Record(Span<float> sound)
    {
        // In pieces, as a device asks for them.
        for (var at = 0; at < sound.Length; at += 1024)
            _fill?.Invoke(sound[at..Math.Min(at + 1024, sound.Length)]);
    }

    public void Dispose() => _fill = null;
}
