/*
 * Tests AudioMixer without a loudspeaker: RecordedAudio takes the mixed sound and gives it back as
 * samples. Mixer and stage share one clock, so Hear moves the stage on and then records the same
 * span. Most clips have one constant level, so that a different value must come from volume, fade,
 * pause or end.
 */
using Engine.Audio;
using Engine.Objects;

namespace Engine.Tests.Audio;

public class AudioMixerTests
{
    readonly Stage _stage = new(seed: 1);
    readonly RecordedAudio _ear = new();
    readonly AudioMixer _mixer;

    public AudioMixerTests() => _mixer = new AudioMixer(_ear, _stage.Clock);

    /// <summary>
    /// 8192 of 32768 is 0.25, the value expected below at full volume.
    /// </summary>
    static SoundClip Flat(double seconds, short level = 8192)
    {
        var samples = new short[(int)(seconds * AudioMixer.Rate)];
        Array.Fill(samples, level);
        return new("flat", samples, stereo: false);
    }

    /// <summary>Lets game and loudspeaker go on together and gives the last sample.</summary>
    float Hear(double seconds)
    {
        _stage.Advance(seconds);
        return MathF.Round(_ear.Record(seconds)[^1], 3);
    }

    [Fact]
    public void A_player_plays_to_the_end_or_in_a_loop_and_keeps_its_clip_until_stopped()
    {
        var player = _mixer.NewPlayer();
        player.Play(Flat(1));
        Assert.Equal((0.25f, true), (Hear(0.5), player.Playing));
        // 1.1 seconds into a clip of 1 second it is silent, yet Clip is kept; Stop below empties
        // it.
        Assert.Equal((0, false, "flat"), (Hear(0.6), player.Playing, player.Clip?.Name));
        player.Play(Flat(0.1), loop: true, volume: 0.5f);
        Assert.Equal((0.125f, true), (Hear(3), player.Playing));
        player.Volume = 1;
        Assert.Equal(0.25f, Hear(0.1));
        player.Stop();
        Assert.Equal((0, false, null), (Hear(0.1), player.Playing, player.Clip));
    }

    [Fact]
    public void What_is_held_has_its_beginning_once_and_goes_on_until_it_is_stopped()
    {
        // Half a second at 0.25, then half at 0.125, which is held. If the whole clip went round
        // instead, some of the ten samples, 0.7 seconds apart, would be 0.25 again.
        short[] samples = [.. Flat(0.5).Samples!, .. Flat(0.5, level: 4096).Samples!];
        var player = _mixer.NewPlayer();
        player.Play(new("held", samples, stereo: false) { HeldFrom = 0.5 });
        Assert.Equal((0.25f, 0.125f), (Hear(0.4), Hear(0.4)));
        for (var i = 0; i < 10; i++) Assert.Equal((0.125f, true), (Hear(0.7), player.Playing));
        player.Stop();
        Assert.Equal((0, false), (Hear(0.1), player.Playing));
    }

    [Fact]
    public void Music_comes_and_goes_within_half_a_second_and_what_varies_is_never_the_same_twice()
    {
        // Music rises over 0.5 seconds, so after 0.25 it has half its level, 0.125, and Release
        // lets it fall likewise. With Varies the level differs from play to play by enough to show
        // in three decimals.
        SoundClip Of(bool music) => new("flat", Flat(9).Samples!, stereo: false)
        {
            Music = music, Release = music ? 0.5f : 0, Varies = !music,
        };
        var player = _mixer.NewPlayer();
        player.Play(Of(music: true));
        Assert.Equal((0.125f, 0.25f), (Hear(0.25), Hear(0.3)));
        player.Stop();
        Assert.Equal((0.125f, 0f), (Hear(0.25), Hear(0.3)));
        var stop = Of(music: false);
        var heard = new HashSet<float>();
        for (var i = 0; i < 3; i++)
        {
            player.Play(stop);
            heard.Add(Hear(0.1));
        }
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void Pauses_hold_the_place_of_one_player_or_of_all()
    {
        var player = _mixer.NewPlayer();
        player.Play(Flat(1));
        Hear(0.5);
        player.Pause();
        Assert.Equal((0, false), (Hear(5), player.Playing));
        player.Resume();
        Assert.Equal((0.25f, true), (Hear(0.2), player.Playing));
        // Held in the frame in which it begins, not even its first samples are heard.
        var covered = _mixer.NewPlayer();
        // Lets the first player run out, so that the silence below is that of the covered one.
        Hear(1);
        covered.Play(Flat(1));
        covered.Pause();
        Assert.All(_ear.Record(0.1), static sample => Assert.Equal(0, sample));
        player.Play(Flat(1));
        Hear(0.7);
        _mixer.Paused = true;
        Assert.Equal(0, Hear(5));
        // A window that was away brings no sound back that is switched off.
        _mixer.Resting = true;
        _mixer.Resting = false;
        Assert.Equal(0, Hear(5));
        _mixer.Paused = false;
        // The ten seconds of pause do not count: from 0.7 it goes on to 0.9, still playing, and
        // then past its end at 1.
        Assert.Equal((0.25f, true), (Hear(0.2), player.Playing));
        Assert.Equal((0, false), (Hear(0.2), player.Playing));
        player.Play(new("flat", Flat(9).Samples!, stereo: false) { Release = 0.5f });
        Hear(0.1);
        _mixer.Paused = true;
        Hear(0.1);
        // Stopped during the pause, it has no fading left for afterwards, though its release of
        // 0.5 seconds would outlast the 0.2 that follow.
        player.Stop();
        Hear(0.1);
        _mixer.Paused = false;
        Assert.Equal(0, Hear(0.1));
    }

    [Fact]
    public void Changes_do_not_crack_and_crowds_are_turned_down()
    {
        // Eight times 30000 / 32768 would add up to about 7.3; the mixer has to bring that below
        // 1.
        for (var i = 0; i < 8; i++) _mixer.NewPlayer().Play(Flat(1, 30000));
        Assert.InRange(Hear(0.2), 0.9f, 0.95f);
        var player = _mixer.NewPlayer();
        Hear(1);
        player.Play(Flat(1));
        var last = Hear(0.3);
        player.Stop();
        AssertSmooth();
        // One that goes round begins within what rings from its end.
        player.Play(Flat(1), loop: true);
        AssertSmooth();

        void AssertSmooth()
        {
            var sound = _ear.Record(0.1);
            // Compares neighbours on one side, hence steps of 2. As last is kept outside, the step
            // from the recording before is checked too; a bare stop would jump by 0.25.
            for (var i = 0; i < sound.Length; last = sound[i], i += 2)
                Assert.InRange(Math.Abs(sound[i] - last), 0, 0.01f);
        }
    }

    [Fact]
    public async Task A_clip_that_is_still_being_made_begins_when_it_is_ready()
    {
        using var gate = new SemaphoreSlim(0);
        var clip = new SoundClip("late", 1, false, () =>
        {
            gate.Wait();
            return Flat(1).Samples!;
        });
        // The clip's maker waits for the gate. Silence in the meantime shows that the mixer does
        // not wait with it.
        _mixer.NewPlayer().Play(clip);
        Assert.Equal(0, Hear(0.1));
        gate.Release();
        await clip.Ready;
        Assert.Equal(0.25f, Hear(0.1));
    }
}
