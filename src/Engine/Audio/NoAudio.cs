namespace Engine.Audio;

/// <summary>Silence, for machines without sound and for tests.</summary>
public sealed class NoAudio : IAudioOutput
{
    public void Start(AudioFill fill) { }
    public void Dispose() { }
}
