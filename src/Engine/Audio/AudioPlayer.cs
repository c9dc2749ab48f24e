namespace Engine.Audio;

/// <summary>
/// Plays one clip at a time. Whether it plays is told by the game's real clock, so it means the same with and without a
/// sound device.
/// </summary>
public sealed class AudioPlayer
{
    readonly AudioMixer _mixer;
    Voice? _voice;
    double _began, _stoodAt;
    float _volume = 1, _share = 1;
    bool _started, _enabled = true;

    internal AudioPlayer(AudioMixer mixer) => _mixer = mixer;

    /// <summary>What it holds: it stays after the end, until it is stopped or given another.</summary>
    public SoundClip? Clip { get; private set; }

    public bool Loop { get; private set; }

    /// <summary>It has no end of its own: whoever began it stops it.</summary>
    public bool Lasts => Loop || Clip?.HeldFrom != null;

    public bool Paused { get; private set; }

    /// <summary>Under way: neither paused nor at its end.</summary>
    public bool Playing => _started && !Paused && _enabled && (Lasts || Position < Clip!.Seconds);

    /// <summary>Seconds since the clip began, pauses left out.</summary>
    public double Position => !_started ? 0 : Paused ? _stoodAt : _mixer.Now - _began;

    /// <summary>0 to 1; changes are smoothed.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0;
            Tell();
        }
    }

    /// <summary>What it is heard at, 0 to 1 of its volume, while something else has the floor.</summary>
    public float Share
    {
        get => _share;
        set
        {
            _share = Math.Clamp(value, 0, 1);
            Tell();
        }
    }

    /// <summary>Off, it stops and takes no clip.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            if (!value) End();
        }
    }

    /// <summary>Plays a clip from its beginning, in place of what was under way.</summary>
    public void Play(SoundClip clip, bool loop = false, float volume = 1)
    {
        End();
        Clip = clip;
        (Loop, _volume) = (loop, Math.Clamp(volume, 0, 1));
        if (!_enabled) return;
        (_started, _began) = (true, _mixer.Now);
        _voice = new Voice(clip, loop, _volume * _share);
        _mixer.Add(_voice);
    }

    public void SetLoop(bool loop)
    {
        Loop = loop;
        if (_voice != null) _voice.Loop = loop;
    }

    /// <summary>Ends the sound and lets go of the clip.</summary>
    public void Stop()
    {
        End();
        Clip = null;
    }

    public void Pause()
    {
        if (!_started || Paused) return;
        (_stoodAt, Paused) = (Position, true);
        Tell();
    }

    public void Resume()
    {
        if (!Paused) return;
        (_began, Paused) = (_mixer.Now - _stoodAt, false);
        Tell();
    }

    void End()
    {
        _started = Paused = false;
        if (_voice != null) _voice.Ending = true;
        _voice = null;
    }

    void Tell()
    {
        if (_voice == null) return;
        (_voice.Volume, _voice.Paused) = (_volume * _share, Paused);
    }
}
