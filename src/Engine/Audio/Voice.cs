namespace Engine.Audio;

/// <summary>One sound as the mixing thread sees it. The game's thread only writes the plain fields above.</summary>
sealed class Voice(SoundClip clip, bool loop, float volume)
{
    /// <summary>Samples for a full change of volume: short enough to be at once, long enough not to crack.</summary>
    const float Ramp = 400;

    public volatile bool Loop = loop, Paused, Ending;
    public volatile float Volume = volume;

    // A sound begins with its own attack, so it starts at full volume.
    float _gain = volume;
    int _at;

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
        var fall = Ending ? Math.Max(Ramp, clip.Release * AudioMixer.Rate) : Ramp;
        for (var i = 0; i < stereo.Length; i += 2)
        {
            if (_at >= samples.Length)
            {
                if (!Loop || samples.Length == 0) return false;
                _at = 0;
            }
            if (_gain != wanted) _gain += Math.Clamp(wanted - _gain, -1 / fall, 1 / Ramp);
            if (silent && _gain == 0) return !Ending;
            var gain = _gain / 32768;
            var left = samples[_at++] * gain;
            stereo[i] += left;
            stereo[i + 1] += clip.Stereo ? samples[_at++] * gain : left;
        }
        return true;
    }
}
