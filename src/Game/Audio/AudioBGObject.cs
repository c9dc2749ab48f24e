/*
 * Remembers a sound's name, bundle and loop setting, so that AudioBGManager can start it, lower it
 * and start it again later. AudioManager does the playing.
 */
using Engine.Animation;

namespace Game.Audio;

/// <summary>A sound that a dialog lays over the music.</summary>
public sealed class AudioBGObject
{
    public string MusicName = "", BundleName = "";
    public bool Loop = true;
    public float Volume = 1;

    public AudioBGObject() { }
    public AudioBGObject(string musicName, bool loop = true, float volume = 1) =>
        (MusicName, Loop, Volume) = (musicName, loop, volume);

    public AudioBGObject(string bundleName, string musicName, bool loop = true, float volume = 1)
        : this(musicName, loop, volume) =>
        BundleName = bundleName;

    public void PlayMusicAudio()
    {
        // An empty bundle name means the sound is looked up by name alone.
        if (BundleName == "") AudioManager.Instance.PlayMusicAudio(MusicName, Loop);
        else AudioManager.Instance.PlayMusicAudio(BundleName, "Audio/", MusicName, Loop);
    }

    public void PlayEffectAudio()
    {
        if (BundleName == "") AudioManager.Instance.PlayEffectAudio(MusicName);
        else AudioManager.Instance.PlayEffectAudio(BundleName, "Audio/", MusicName);
    }

    /// <summary>
    /// Goes by MusicName only; the bundle plays no part.
    /// </summary>
    public void PlayMusicAudioByVolume(float volume) => AudioManager.Instance.ChangeAudioVolume(MusicName, volume);

    public void PlayMusicAudioFadeIn()
    {
        // Playing comes first, because the volume can only be set on a player that holds the clip.
        // The tween then climbs from 0 to Volume in half a second.
        PlayMusicAudio();
        Tween.Run(0f, Volume, 0.5, PlayMusicAudioByVolume, ActionCurve.Linear);
    }
}
