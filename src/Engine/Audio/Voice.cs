namespace Engine.Audio;

/// <summary>One sound as the mixing thread sees it. The game's thread only writes the volatile fields.</summary>
sealed class Voice(SoundClip clip, bool loop, float volume)
{
    /// <summary>Samples for a full change of volume: short enough to be at once, long enough not to crack.</summary>
    const float Ramp = 400;

    /// <summary>The same for an effect that goes round, whose first beat has to strike.</summary>
    const float Onset = 100;

    public volatile bool Loop = loop, Paused, Ending;
    public volatile float Volume = volume;

    readonly (float Speed, float Volume) _way = clip.NextWay();
    readonly float _release = Math.Max(Ramp, clip.Release * AudioMixer.Rate);

    // An effect begins with its own attack, so it starts at full volume. One that goes round begins in what still rings
    // from its end, which would crack. Music comes and goes softly.
    float _gain = clip.Music || loop ? 0 : volume;
    double _at;

    public Task Ready => clip.Ready;

    /// <summary>Adds its next samples.</summary>
    /// <returns>Whether more may come.</returns>
    public bool Mix(Span<float> stereo)
    {
        // Asked before the samples, which come first: else a sound that gets ready right now would be dropped.
        var done = clip.Ready.IsCompleted;
        var samples = clip.Samples;
        if (samples == null) return !Ending && !done;
        var silent = Ending || Paused;
        var wanted = silent ? 0 : Volume;
        // Held or ended in the frame in which it began, it isn't heard at all.
        if (silent && _at == 0) _gain = 0;
        var (rise, fall) = (clip.Music ? _release : Loop ? Onset : Ramp, clip.Music || Ending ? _release : Ramp);
        var width = clip.Stereo ? 2 : 1;
        var length = samples.Length / width;
        // What is held goes on from there, all else that goes round from its beginning.
        var back = (int)((clip.HeldFrom ?? 0) * AudioMixer.Rate);
        for (var i = 0; i < stereo.Length; i += 2)
        {
            if (_at >= length)
            {
                if (!Loop && clip.HeldFrom == null || length == 0) return false;
                _at -= length - back;
            }
            if (_gain != wanted) _gain += Math.Clamp(wanted - _gain, -1 / fall, 1 / rise);
            if (silent && _gain == 0) return !Ending;
            var gain = _gain * _way.Volume / 32768;
            var (at, part) = ((int)_at * width, (float)(_at - (int)_at));
            // Played a little faster or slower, it falls between two samples.
            var next = at + width < samples.Length ? at + width : back * width;
            stereo[i] += (samples[at] + (samples[next] - samples[at]) * part) * gain;
            (at, next) = (at + width - 1, next + width - 1);
            stereo[i + 1] += (samples[at] + (samples[next] - samples[at]) * part) * gain;
            _at += _way.Speed;
        }
        return true;
    }
}
