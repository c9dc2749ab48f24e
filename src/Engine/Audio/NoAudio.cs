namespace Engine.Audio;

/// <summary>Silence, for machines without sound and for tests.</summary>
public sealed class NoAudio : IAudioOutput
{
    public bool Start(AudioFill fill) => false;
    public void Dispose() { }
}
