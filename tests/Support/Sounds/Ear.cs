using Engine.Audio;
using Game.Audio;

namespace Support.Sounds;

/// <summary>Hears what a player hears, frame by frame, as fast as the game is played.</summary>
public sealed class Ear
{
    /// <summary>Part of its volume below which a tune has stepped back for another.</summary>
    const float Faint = 0.2f;

    readonly float[] _frame = new float[2 * AudioMixer.Rate / 60];

    /// <summary>A tune takes 16 MB, and some stories play dozens: those that were heard last may come again.</summary>
    const int Remembered = 4;

    // Its own: a game that leaves a machine frees the sounds that another may just be playing.
    readonly SoundLibrary _library = new(Engine.Files.Content.File("sounds")) { Keeps = true };
    readonly List<SoundClip> _tunes = [];

    // Clips are held only while they are heard.
    readonly Dictionary<AudioPlayer, (HeardSound Sound, SoundClip Clip, double Position)> _playing = [];
    RecordedAudio _air = new();
    AudioMixer? _mixer;
    long _frames;

    public Loudness Loudness { get; } = new();

    /// <summary>In the order in which they began.</summary>
    public List<HeardSound> Sounds { get; } = [];

    public double Now => _frames / 60.0;

    /// <summary>Takes the place of a stage's loudspeaker, before anything has sounded.</summary>
    public void SitDown(Stage stage)
    {
        _playing.Clear();
        stage.SetService(_library);
        stage.SetService(_mixer = new AudioMixer(_air = new RecordedAudio(), stage.Clock));
    }

    /// <summary>Hears the frame that has just been played.</summary>
    public void Listen()
    {
        if (AudioManager.GetInstance() is { } audio)
        {
            var began = Sounds.Count;
            foreach (var player in audio.EffectAudioSourceQueue) Note(player, false);
            foreach (var player in audio.MusicAudioSourceQueue) Note(player, true);
            NoteClashes();
            // A dialog's tune silences the machine's.
            var tune = _playing.Where(static playing => playing.Value.Sound.Tune)
                .OrderBy(static playing => playing.Key.Volume).LastOrDefault().Value.Sound;
            foreach (var sound in Sounds.Skip(began)) sound.Over = tune;
        }
        // The game runs faster than the clock, and sounds are worked out when they are first played.
        _mixer!.Ready.Wait();
        _air.Record(_frame);
        for (var i = 0; i < _frame.Length; i += 2) Loudness.Add(_frame[i], _frame[i + 1]);
        _frames++;
    }

    void Note(AudioPlayer player, bool music)
    {
        if (!player.Playing)
        {
            if (_playing.Remove(player, out var ended)) End(ended.Sound, ended.Clip);
            return;
        }
        var clip = player.Clip!;
        var heard = _playing.GetValueOrDefault(player);
        if (heard.Clip != clip || player.Position < heard.Position)
        {
            // An effect that goes round is one too, if it's longer than the few beats of a count.
            var tune = clip.Music || player.Loop && (music || clip.Seconds > 3);
            if (clip.Music) Remember(clip);
            if (heard.Clip != null) End(heard.Sound, heard.Clip);
            var place = AudioManager.senceName is { Length: > 0 } machine ? machine : "the lobby";
            heard = (new(clip.Name, Now, tune) { Place = place }, clip, 0);
            if (tune) heard.Sound.Notes = clip.Notes(clip.Seconds);
            Sounds.Add(heard.Sound);
        }
        heard.Sound.To = Now + 1 / 60.0;
        _playing[player] = heard with { Position = player.Position };
    }

    static void End(HeardSound sound, SoundClip clip)
    {
        if (!sound.Tune) sound.Notes = clip.Notes(sound.To - sound.From);
    }

    void Remember(SoundClip tune)
    {
        _tunes.Remove(tune);
        _tunes.Add(tune);
        if (_tunes.Count > Remembered) _tunes.RemoveAt(0);
    }

    void NoteClashes()
    {
        HeardSound? first = null;
        foreach (var (player, (heard, _, _)) in _playing)
        {
            if (!heard.Tune || player.Volume * player.Share < Faint) continue;
            if (first == null)
            {
                first = heard;
                continue;
            }
            var (later, earlier) = heard.From >= first.From ? (heard, first) : (first, heard);
            later.Clash += 1 / 60.0;
            later.ClashesWith = earlier.Name;
        }
    }
}
