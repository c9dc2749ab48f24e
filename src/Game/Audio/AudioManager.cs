using Engine.Animation;
using Engine.Audio;
using Engine.Screens;

namespace Game.Audio;

/// <summary>
/// Plays sounds by name on a fixed number of players: effects once, restarting one that still plays; music in a loop. A
/// machine's own sounds come before the common ones. Unknown names stay silent, and so does what finds no free player.
/// </summary>
public sealed class AudioManager
{
    public const int MaxAudioEffectAudioSource = 20, MaxAudioMusicAduioSource = 10;

    /// <summary>The part of its volume that lowered music keeps.</summary>
    const float Lowered = 0.12f;

    /// <summary>Seconds between two beginnings that the ear takes for one.</summary>
    const double AtOnce = 0.04;

    /// <summary>
    /// Seconds after which nothing follows a dialog: the next opens in the frame in which the last one goes, or soon.
    /// </summary>
    const double Gap = 0.05;

    readonly AudioMixer _mixer = AudioMixer.Of(Stage.Current);
    readonly SoundLibrary _library = SoundLibrary.Of(Stage.Current);
    readonly Dictionary<AudioPlayer, Motion> _fades = [];

    /// <summary>The dialog whose reels an effect accompanies, or null for the machine that is played.</summary>
    readonly Dictionary<AudioPlayer, object?> _accompanied = [];

    string _scene = "";
    Motion? _sharing, _resuming;
    int _lowered;
    bool _enableSound = true;

    AudioManager()
    {
        for (var i = 0; i < MaxAudioEffectAudioSource; i++) EffectAudioSourceQueue.Add(_mixer.NewPlayer());
        for (var i = 0; i < MaxAudioMusicAduioSource; i++) MusicAudioSourceQueue.Add(_mixer.NewPlayer());
        Stage.Current.Bus.Listen<string>(Scenes.LoadedMessage, _ =>
        {
            StopAllEffectAudio();
            StopAllMusicAudio();
        });
    }

    public static AudioManager Instance => Session.Current.Get<AudioManager>(lasting: true);

    /// <summary>Nothing before something has sounded.</summary>
    public static AudioManager? GetInstance() => Session.Current.Find<AudioManager>();

    /// <summary>Whose sounds come first: the machine being played, or empty.</summary>
    public static string senceName { get => Instance._scene; set => Instance._scene = value; }

    /// <summary>
    /// The palette of the machine being played: its music fits the pictures where the machine has none of its own.
    /// </summary>
    public string Mood { get; set; } = "";

    public List<AudioPlayer> EffectAudioSourceQueue { get; } = [];
    public List<AudioPlayer> MusicAudioSourceQueue { get; } = [];

    /// <summary>Off, no effect starts or stops, and all players are silent.</summary>
    public bool EnableSound
    {
        get => _enableSound;
        set
        {
            _enableSound = value;
            EnableAllAudio(value);
        }
    }

    public void EnableAllAudio(bool enable)
    {
        EnableEffectAudio(enable);
        EnableMusicAudio(enable);
    }

    public void EnableEffectAudio(bool enable)
    {
        foreach (var player in EffectAudioSourceQueue) player.Enabled = enable;
    }

    /// <summary>Music that was held comes back from its beginning.</summary>
    public void EnableMusicAudio(bool enable)
    {
        foreach (var player in MusicAudioSourceQueue)
        {
            if (player.Enabled == enable) continue;
            player.Enabled = enable;
            if (enable && player.Clip is { } clip) Start(player, clip, player.Loop, player.Volume);
        }
    }

    /// <summary>
    /// Holds or resumes everything, as the player's switch and adverts do. A fanfare doesn't wait for it: its win is
    /// over by then. What lasts is ended by whoever began it.
    /// </summary>
    public void SetAudioListenerPause(bool setting)
    {
        if (!_enableSound) return;
        if (setting)
            foreach (var player in EffectAudioSourceQueue)
                if (!player.Lasts) player.Stop();
        _mixer.Paused = setting;
    }

    public void PlayEffectAudio(string adioName, bool loop = false, float volume = 1) =>
        PlayEffect(FindEffect(adioName, _scene), loop, volume);

    /// <summary>Common ones are in the key of the tune that they are heard over.</summary>
    SoundClip? FindEffect(string name, string owner) =>
        _library.Find(name, AudioBGManager.Instance.Foreign, owner, Mood);

    /// <summary>Effects that will soon be wanted on the beat: working them out takes a moment.</summary>
    public void Prepare(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            if (_enableSound && FindEffect(name, _scene) is { } clip) _mixer.Prepare(clip);
    }

    /// <param name="audioPath">The folder; sounds go by their names alone.</param>
    public void PlayEffectAudio(string bunldeName, string audioPath, string adioName, bool loop = false,
        float volume = 1) =>
        PlayEffect(FindEffect(LastPart(adioName), bunldeName), loop, volume);

    /// <summary>
    /// One of several sounds that climb, as reels land or symbols light up on them. Of those that begin in the same
    /// moment the highest is heard, in whichever order they come, as reels that are stopped by hand do: five at once
    /// would be as loud as a great win.
    /// </summary>
    /// <param name="stair">What all their names begin with; numbers follow, and the highest comes last.</param>
    public void PlayStep(string stair, string name)
    {
        if (!_enableSound || FindEffect(name, _scene) is not { } clip) return;
        foreach (var player in EffectAudioSourceQueue)
        {
            if (!JustBegun(player) || !IsStep(player.Clip!.Name)) continue;
            if (player.Clip.SoundsLike(clip) || string.CompareOrdinal(player.Clip.Name, name) > 0) return;
            player.Stop();
        }
        PlayEffect(clip, loop: false, volume: 1);

        // "SmartSoundJ00" is none of "SmartSound1" to "5": another symbol's sound goes on beside them.
        bool IsStep(string other) =>
            other.StartsWith(stair, StringComparison.Ordinal) && !other[stair.Length..].Any(char.IsLetter);
    }

    static bool JustBegun(AudioPlayer player) => player is { Playing: true, Loop: false, Position: < AtOnce };

    void PlayEffect(SoundClip? clip, bool loop, float volume, object? dialog = null)
    {
        if (!_enableSound || clip == null) return;
        // While all is held, effects would gather and come out together when sound is switched on again. What lasts is
        // stopped in time, or still belongs to what is seen then.
        if (_mixer.Paused && !loop && clip.HeldFrom == null) return;
        // Reels that land together, or two names of one sound in the same moment, would only be louder.
        if (!loop && EffectAudioSourceQueue.Find(p => JustBegun(p) && p.Clip!.SoundsLike(clip) && IsOurs(p))
            is { } same)
        {
            same.Volume = Math.Max(same.Volume, volume);
            return;
        }
        // One that still plays begins again, also where a player before it is free: two would sound beside each other.
        var free = EffectAudioSourceQueue.Find(p => p.Clip?.Name == clip.Name && IsOurs(p))
            ?? EffectAudioSourceQueue.Find(static p => p is { Playing: false, Paused: false });
        if (free == null) return;
        Start(free, clip, loop, volume);
        _accompanied[free] = dialog;

        // Other reels may still need theirs when these have landed.
        bool IsOurs(AudioPlayer player) => clip.HeldFrom == null || _accompanied.GetValueOrDefault(player) == dialog;
    }

    public void PlayMusicAudio(string adioName, bool loop = true, float volume = 1) =>
        PlayMusic(_library.Find(adioName, _scene, Mood), loop, volume);

    public void PlayMusicAudio(string bundleName, string audioPath, string audioName, bool loop = true,
        float volume = 1, bool isNeedLoad = false) =>
        PlayMusic(LoadSound(bundleName, audioPath + audioName, isNeedLoad: isNeedLoad), loop, volume);

    /// <summary>Music that plays already goes on where it is.</summary>
    void PlayMusic(SoundClip? clip, bool loop, float volume)
    {
        if (clip == null) return;
        // What a machine begins under a dialog's tune is heard when that has gone.
        if (AudioBGManager.Instance.Silences(clip.Name)) volume = 0;
        if (MusicAudioSourceQueue.Find(p => p.Playing && p.Clip!.Name == clip.Name) is { } same)
        {
            EndFade(same);
            same.Volume = volume;
            same.SetLoop(loop);
        }
        else if (MusicAudioSourceQueue.Find(p => !p.Playing) is { } free) Start(free, clip, loop, volume);
    }

    void Start(AudioPlayer player, SoundClip clip, bool loop, float volume)
    {
        EndFade(player);
        player.Play(clip, loop, volume);
    }

    void EndFade(AudioPlayer player)
    {
        if (_fades.Remove(player, out var fade)) fade.Kill();
    }

    public void StopEffectAudio(string? adclipName) =>
        Each(EffectAudioSourceQueue, _enableSound ? adclipName : "", p => p.Stop());
    public void PauseEffectAudio(string? adclipName) =>
        Each(EffectAudioSourceQueue, _enableSound ? adclipName : "", p => p.Pause());
    public void UnPauseEffectAudio(string? adclipName) =>
        First(EffectAudioSourceQueue, _enableSound ? adclipName : "", p => p.Resume());

    /// <param name="fadeout">Taken, but music always dies away within half a second.</param>
    public void StopMusicAudio(string? adClipName, float fadeout = -1) =>
        Each(MusicAudioSourceQueue, adClipName, p => p.Stop());
    public void PauseMusicAudio(string? acName, float fadeout = -1) =>
        Each(MusicAudioSourceQueue, acName, p => p.Pause());
    public void UnPauseMusicAudio(string? acName) => First(MusicAudioSourceQueue, acName, p => p.Resume());

    void Each(List<AudioPlayer> players, string? name, Action<AudioPlayer> action)
    {
        if (string.IsNullOrEmpty(name)) return;
        foreach (var player in players)
        {
            if (player.Clip?.Name != name) continue;
            EndFade(player);
            action(player);
        }
    }

    void First(List<AudioPlayer> players, string? name, Action<AudioPlayer> action)
    {
        if (string.IsNullOrEmpty(name) || players.Find(p => p.Clip?.Name == name) is not { } player) return;
        EndFade(player);
        action(player);
    }

    /// <summary>
    /// What accompanies reels for as long as they run: their ratchet, the tension. It is silent while something lies
    /// above them, and ends with the run at the latest.
    /// </summary>
    List<AudioPlayer> Accompaniment => EffectAudioSourceQueue.FindAll(static p => p.Clip?.HeldFrom != null);

    List<AudioPlayer> AccompanimentOf(object? dialog) =>
        Accompaniment.FindAll(p => _accompanied.GetValueOrDefault(p) == dialog);

    /// <summary>Plays a sound that only the reels of this dialog, or the machine's, restart, hold or stop.</summary>
    internal void PlayAccompaniment(string name, object? dialog) =>
        PlayEffect(FindEffect(name, _scene), loop: false, volume: 1, dialog);

    internal void StopAccompaniment(string name, object? dialog) =>
        Each(EffectAudioSourceQueue.FindAll(p => _accompanied.GetValueOrDefault(p) == dialog),
            _enableSound ? name : "", static p => p.Stop());

    /// <summary>Something lies above these reels.</summary>
    internal void PauseAccompaniment(object? dialog) => AccompanimentOf(dialog).ForEach(static p => p.Pause());

    public void PauseAccompaniment()
    {
        _resuming?.Kill();
        Accompaniment.ForEach(static p => p.Pause());
    }

    public void ResumeAccompaniment() => Resume(() => Accompaniment);

    /// <summary>Nothing lies above this dialog any more.</summary>
    internal void ResumeAccompaniment(object dialog) => Resume(() => AccompanimentOf(dialog));

    /// <summary>This dialog has just opened: its reels may have begun to run while it was made.</summary>
    internal void UncoverAccompaniment(object dialog) => AccompanimentOf(dialog).ForEach(static p => p.Resume());

    // Between two dialogs it would crack.
    void Resume(Func<List<AudioPlayer>> held)
    {
        _resuming?.Kill();
        _resuming = Later.After(Gap, () => held().ForEach(static p => p.Resume()));
    }

    internal void StopAccompaniment(object? dialog) => AccompanimentOf(dialog).ForEach(static p => p.Stop());

    public void StopAllEffectAudio() => StopAll(EffectAudioSourceQueue);
    public void StopAllMusicAudio() => StopAll(MusicAudioSourceQueue);

    /// <summary>The tune of a dialog above the scene goes on.</summary>
    public void StopSceneMusic() => StopAll(MusicAudioSourceQueue.FindAll(static p =>
        p.Clip is { } clip && !AudioBGManager.Instance.IsLaid(clip.Name)));

    public void StopAllAudio()
    {
        StopAllEffectAudio();
        StopAllMusicAudio();
    }

    void StopAll(List<AudioPlayer> players)
    {
        foreach (var player in players)
        {
            EndFade(player);
            player.Stop();
        }
    }

    /// <summary>Fades all music out and holds it; whoever resumes it sets its volume too.</summary>
    public void PauseAllMusicAudio(float delayDuration = 0)
    {
        foreach (var player in MusicAudioSourceQueue)
            if (player.Clip != null) FadeOut(player, delayDuration, player.Pause);
    }

    /// <summary>What rings on from before makes way for a fanfare; what has just begun belongs to it.</summary>
    public void EndOldEffects()
    {
        foreach (var player in EffectAudioSourceQueue)
            if (player is { Playing: true, Loop: false, Position: > 0.3 }) FadeOut(player, 0.5f, player.Stop);
    }

    void FadeOut(AudioPlayer player, float seconds, Action end)
    {
        EndFade(player);
        var fade = Tween.To(() => player.Volume, 0, seconds, v => player.Volume = v, ActionCurve.Linear, end: end);
        if (!fade.Done) _fades[player] = fade;
    }

    /// <summary>
    /// Music steps back for what is told over it, until it has been raised as often as lowered. Its volumes stay what
    /// they are: what was silent stays so.
    /// </summary>
    public void LowerMusic()
    {
        if (_lowered++ == 0) ShareMusic(Lowered);
    }

    public void RaiseMusic()
    {
        if (--_lowered == 0) ShareMusic(1);
    }

    void ShareMusic(float share)
    {
        _sharing?.Kill();
        _sharing = Tween.Run(MusicAudioSourceQueue[0].Share, share, 0.5f,
            now => MusicAudioSourceQueue.ForEach(p => p.Share = now), ActionCurve.Linear);
    }

    /// <summary>One player alone: the effect of that name, else the music.</summary>
    public void ChangeAudioVolume(string clipName, float value)
    {
        if (FindAudio(clipName) is { } player) player.Volume = value;
    }

    public void ChangeAudioEffectVolume(float value) => EffectAudioSourceQueue.ForEach(p => p.Volume = value);
    public void ChangeAudioMusicVolume(float value) => MusicAudioSourceQueue.ForEach(p => p.Volume = value);

    public void ChangeAllAudioVolume(float value)
    {
        ChangeAudioEffectVolume(value);
        ChangeAudioMusicVolume(value);
    }

    public AudioPlayer? FindAudio(string audioName) =>
        EffectAudioSourceQueue.Find(p => p.Clip?.Name == audioName)
            ?? MusicAudioSourceQueue.Find(p => p.Clip?.Name == audioName);

    /// <summary>Seconds; an unknown sound never calls back.</summary>
    public void GetAudioLength(string adioName, Action<float> callBack)
    {
        if (_library.Find(adioName, _scene, Mood) is { } clip) callBack((float)clip.Seconds);
    }

    /// <param name="path">Folders before the name don't matter.</param>
    public SoundClip? LoadSound(string bundleName, string path, bool addToMemery = false, bool isNeedLoad = false) =>
        _library.Find(LastPart(path), bundleName, Mood);

    static string LastPart(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Lets go of the sounds of machines and events; the common ones stay.</summary>
    public static void ClearSpecialAudioOnSenceChanged() => SoundLibrary.Of(Stage.Current).ForgetOwned();

    public void PlayLobbyMusicAudio() => PlayMusicAudio("Background_Lobby");
}
