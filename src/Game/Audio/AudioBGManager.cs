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

    readonly Stack<AudioBGObject> _music = [], _effects = [];

    /// <summary>What dialogs have laid over the scene's own music since that was last heard.</summary>
    readonly HashSet<string> _laid = [];

    AudioBGManager() { }

    public static AudioBGManager Instance => Singleton<AudioBGManager>.getInstance(true);

    /// <summary>
    /// What the scene plays beneath the dialogs, such as the tune of free spins: it may have changed under them.
    /// </summary>
    public string? Beneath { get; private set; }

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
        _laid.Add(musicName);
        var entry = new AudioBGObject(bundleName, musicName, loop);
        entry.PlayMusicAudio();
        _music.Push(entry);
    }

    public void AddStackEffect(string musicName, bool loop = false, float volume = 0) =>
        AddStackEffect("", musicName, loop, volume);

    public void AddStackEffect(string bundleName, string musicName, bool loop = false, float volume = 0)
    {
        LowerBelow(volume);
        _laid.Add(musicName);
        var entry = new AudioBGObject(bundleName, musicName, loop);
        entry.PlayEffectAudio();
        _effects.Push(entry);
    }

    public void PopStack(bool fade = false) => Pop(_music, fade);
    public void PopEffectStack(bool fade = false) => Pop(_effects, fade);

    void LowerBelow(float volume)
    {
        if (_music.TryPeek(out var top)) top.PlayMusicAudioByVolume(volume);
        else AudioManager.Instance.ChangeAudioMusicVolume(volume);
    }

    /// <summary>It is a dialog's, not the scene's.</summary>
    internal bool IsLaid(string music) => _laid.Contains(music);

    /// <summary>It is the scene's, and a dialog has the floor.</summary>
    internal bool Silences(string music) => _laid.Count > 0 && !IsLaid(music);

    /// <summary>
    /// A sign-up may have emptied the stacks under an open dialog: then there is nothing to take away.
    /// </summary>
    void Pop(Stack<AudioBGObject> stack, bool fade)
    {
        stack.TryPop(out _);
        if (_effects.Count > 0) return;
        Beneath = AudioManager.Instance.MusicAudioSourceQueue
            .Find(p => p.Playing && !IsLaid(p.Clip!.Name))?.Clip!.Name ?? Beneath;
        AudioManager.Instance.StopAllMusicAudio();
        if (!_music.TryPeek(out var top))
        {
            _laid.Clear();
            Stage.Current.Bus.Send(ResumeDefaultBackGroundMusicMsg);
            Beneath = null;
        }
        else if (fade) top.PlayMusicAudioFadeIn();
        else top.PlayMusicAudio();
    }
}
