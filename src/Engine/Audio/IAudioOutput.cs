namespace Engine.Audio;

/// <summary>
/// Fills the buffer with the next sound: left and right by turns, −1 to 1, <see cref="AudioMixer.Rate"/> pairs a
/// second.
/// </summary>
public delegate void AudioFill(Span<float> stereo);

/// <summary>A loudspeaker.</summary>
public interface IAudioOutput : IDisposable
{
    /// <summary>
    /// Begins to play what it is given. It may ask from a thread of its own, and asks until it is disposed.
    /// </summary>
    /// <returns>Whether anything will be heard. To have no device is no error.</returns>
    bool Start(AudioFill fill);
}
