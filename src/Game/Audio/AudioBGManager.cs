using Engine.Audio;

namespace Game.Audio;

/// <summary>
/// Dialogs lay music, or an effect, over what plays and give the floor back when they close. An effect without a sound
/// holds the floor too: it silences the music for as long as it lies there.
/// </summary>
public sealed class AudioBGManager
{
    /// <summary>Sent when nothing lies over the scene's own music any more: it has to be started again.</summary>
    public const string ResumeDefaultBackGroundMusicMsg = "ResumeDefaultBackGroundMusicMsg";

    static readonly string[] SceneMusic = ["Background_Lobby", "Background_BaseGame", "Lobby"];

    readonly Stack<AudioBGObject> _music = [], _effects = [];

    AudioBGManager() { }

    public static AudioBGManager Instance => Singleton<AudioBGManager>.getInstance(true);

    /// <summary>The dialog's tune that is heard, unless it has moved to the key of the machine that is played.</summary>
    internal SoundClip? Foreign =>
        _music.TryPeek(out var top) && (top.BundleName != "" || AudioManager.senceName == "")
            ? AudioManager.Instance.MusicAudioSourceQueue.Find(p => p.Playing && p.Clip!.Name == top.MusicName)?.Clip
            : null;

    /// <param name="volume">What the music beneath is lowered to.</param>
    public void AddStack(string musicName, bool loop = true, float volume = 0) => AddStack("", musicName, loop, volume);

    public void AddStack(string bundleName, string musicName, bool loop = true, float volume = 0)
    {
        LowerBelow(volume);
        var entry = new AudioBGObject(bundleName, musicName, loop);
        entry.PlayMusicAudio();
        _music.Push(entry);
    }

    public void AddStackEffect(string musicName, bool loop = false, float volume = 0) =>
        AddStackEffect("", musicName, loop, volume);

    public void AddStackEffect(string bundleName, string musicName, bool loop = false, float volume = 0)
    {
        LowerBelow(volume);
        var entry = new AudioBGObject(bundleName, musicName, loop);
        entry.PlayEffectAudio();
        _effects.Push(entry);
    }

    public void PopStack(bool fade = false) => Pop(_music, fade);
    public void PopEffectStack(bool fade = false) => Pop(_effects, fade);

    void LowerBelow(float volume)
    {
        if (_music.TryPeek(out var top)) top.PlayMusicAudioByVolume(volume);
        else
            foreach (var name in SceneMusic) AudioManager.Instance.ChangeAudioVolume(name, volume);
    }

    /// <summary>
    /// A sign-up may have emptied the stacks under an open dialog: then there is nothing to take away.
    /// </summary>
    void Pop(Stack<AudioBGObject> stack, bool fade)
    {
        stack.TryPop(out _);
        if (_effects.Count > 0) return;
        AudioManager.Instance.StopAllMusicAudio();
        if (!_music.TryPeek(out var top)) Stage.Current.Bus.Send(ResumeDefaultBackGroundMusicMsg);
        else if (fade) top.PlayMusicAudioFadeIn();
        else top.PlayMusicAudio();
    }
}
