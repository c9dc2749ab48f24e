using Engine.Objects;
using Engine.Timing;

namespace Engine.Audio;

/// <summary>Mixes the players of a stage into one sound. Without an output the players work all the same.</summary>
public sealed class AudioMixer : IDisposable
{
    /// <summary>Samples a second, everywhere.</summary>
    public const int Rate = 44100;

    readonly IAudioOutput _output;
    readonly Clock _clock;
    readonly Lock _lock = new();
    readonly List<Voice> _voices = [];

    /// <summary>Without a device no sound is worked out, nor kept for one that never asks.</summary>
    readonly bool _heard;

    double _pausedAt, _lost;
    bool _off, _resting;
    volatile bool _paused;
    float _level = 1, _open = 1;

    public AudioMixer(IAudioOutput output, Clock clock)
    {
        (_output, _clock) = (output, clock);
        _heard = output.Start(Fill);
    }

    /// <summary>The stage's mixer; a silent one if the program has set none.</summary>
    public static AudioMixer Of(Stage stage) => stage.Service(() => new AudioMixer(new NoAudio(), stage.Clock));

    /// <summary>Holds everything, as while an advert plays or the player wants no sound.</summary>
    public bool Paused
    {
        get => _paused;
        set => Hold(_off = value, _resting);
    }

    /// <summary>Holds everything while the program lies in the background, whatever else does.</summary>
    public bool Resting
    {
        set => Hold(_off, _resting = value);
    }

    /// <summary>Seconds that sound has been running.</summary>
    internal double Now => _paused ? _pausedAt : _clock.Real - _lost;

    /// <summary>
    /// Ends when all that is under way has been worked out. A recording, which runs ahead of the clock, waits for it.
    /// </summary>
    public Task Ready
    {
        get
        {
            lock (_lock) return Task.WhenAll(_voices.Select(static voice => voice.Ready));
        }
    }

    /// <summary>Has a sound worked out that will be wanted on the beat. A silent machine does without.</summary>
    public void Prepare(SoundClip clip)
    {
        if (_heard) _ = clip.Ready;
    }

    void Hold(bool off, bool resting)
    {
        var paused = off || resting;
        if (_paused == paused) return;
        if (paused) _pausedAt = Now;
        else _lost += _clock.Real - _lost - _pausedAt;
        _paused = paused;
    }

    public AudioPlayer NewPlayer() => new(this);

    internal void Add(Voice voice)
    {
        if (!_heard) return;
        lock (_lock) _voices.Add(voice);
    }

    void Fill(Span<float> stereo)
    {
        stereo.Clear();
        var open = _paused ? 0f : 1f;
        lock (_lock)
        {
            if (open == 0 && _open == 0)
            {
                // What ends in silence has nothing left to die away when sound comes back.
                _voices.RemoveAll(static voice => voice.Ending);
                return;
            }
            for (var i = _voices.Count - 1; i >= 0; i--)
                if (!_voices[i].Mix(stereo)) _voices.RemoveAt(i);
        }
        // Many sounds at once are turned down together instead of being cut off; the level comes back slowly.
        for (var i = 0; i < stereo.Length; i += 2)
        {
            var peak = Math.Max(Math.Abs(stereo[i]), Math.Abs(stereo[i + 1]));
            if (peak * _level > 0.95f) _level = 0.95f / peak;
            if (_open != open) _open = Math.Clamp(_open + (open - _open > 0 ? 0.002f : -0.002f), 0, 1);
            stereo[i] *= _level * _open;
            stereo[i + 1] *= _level * _open;
            _level += (1 - _level) * 0.00005f;
        }
    }

    public void Dispose() => _output.Dispose();
}
