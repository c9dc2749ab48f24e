/*
 * Checks the game's sound by starting and stopping clips through AudioManager, AudioEntity and
 * AudioBGManager, moving time on with Stage.Advance, and reading which players are sounding. The
 * strings Music and Effects turn the two queues of players into text, so one comparison covers
 * what is heard and in which place of the queue. Time stands still between two Advance calls, so
 * sounds started without one in between count as the same moment. Tests that need separate sounds
 * put about 0.1 seconds between them.
 */
using Engine.Objects;
using Game.Audio;

namespace Game.Tests.Audio;

public sealed class AudioTests : GameFixture
{
    static AudioManager Manager => AudioManager.Instance;

    /// <summary>
    /// A player turned down to 0 is still listed as long as it plays, so "Lobby:0" means running
    /// but unheard, and an empty string means that no music runs.
    /// </summary>
    string Music => string.Join(" ",
        Manager.MusicAudioSourceQueue.Where(p => p.Playing).Select(p => $"{p.Clip!.Name}:{p.Volume}"));
    string Effects => string.Join(" ", Manager.EffectAudioSourceQueue.Where(p => p.Playing).Select(p => p.Clip!.Name));

    [Fact]
    public void Effects_restart_share_twenty_players_and_stop_by_name()
    {
        Manager.PlayEffectAudio("RollUp1", loop: true);
        Manager.PlayEffectAudio("Spin");
        Manager.StopEffectAudio("RollUp1");
        Stage.Advance(0.1);
        // The second Spin goes back to the start of the one already playing: the name appears once
        // and its position is 0 in spite of the 0.1 seconds before. The clip "null" at volume 0
        // leaves no entry.
        Manager.PlayEffectAudio("Spin");
        Manager.PlayEffectAudio("null", volume: 0);
        Assert.Equal("Spin", Effects);
        Assert.Equal(0, Manager.FindAudio("Spin")!.Position);
        // Thirty loops beside Spin ask for more than the twenty players there are. bingo3 must be
        // among those still heard, as stopping it leaves 19, and the empty name must stop nothing.
        for (var i = 1; i <= 30; i++) Manager.PlayEffectAudio($"bingo{i}", loop: true);
        Assert.Equal(20, Effects.Split(' ').Length);
        Manager.StopEffectAudio("bingo3");
        Manager.StopEffectAudio("");
        Assert.Equal(19, Effects.Split(' ').Length);
        // Switching sound off ends the 19 running effects as well as refusing the new Spin.
        Manager.EnableSound = false;
        Manager.PlayEffectAudio("Spin");
        Assert.Equal("", Effects);
    }

    [Fact]
    public void What_begins_in_the_same_moment_under_two_names_is_heard_once()
    {
        // The two names share one player when they start together, and the louder request wins:
        // 0.5 is raised to the default volume of 1.
        Manager.PlayEffectAudio("BonusTrigger", volume: 0.5f);
        Manager.PlayEffectAudio("BagTrigger");
        Assert.Equal(1, Manager.FindAudio("BonusTrigger")!.Volume);
        Stage.Advance(1 / 30.0);
        Manager.PlayEffectAudio("BonusTrigger");
        // Asking again 1/30 second later does not restart the clip: its position is still 2/60 of
        // a second. Only after another 0.1 seconds does the other name get a player of its own.
        Assert.Equal(("BonusTrigger", 2), (Effects, (int)Math.Round(Manager.FindAudio("BonusTrigger")!.Position * 60)));
        Stage.Advance(0.1);
        Manager.PlayEffectAudio("BagTrigger");
        Assert.Equal("BonusTrigger BagTrigger", Effects);
    }

    /// <summary>
    /// Reels and symbols land in rising and in mixed order, and both must give the same result, so
    /// the choice cannot rest on which came first or last. Index 4 wins in each group: ReelStop5_5,
    /// SmartSound5 and Blink+7. SmartSoundJ00 is a group of its own and stays beside them.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 2, 3, 4)]
    [InlineData(4, 3, 0, 2, 1)]
    public void Of_reels_and_symbols_that_land_together_the_highest_is_heard(params int[] order)
    {
        var sounds = AudioEntity.Instance;
        sounds.PlaySmartSoundEffect(2, "SmartSoundJ00");
        foreach (var index in order)
        {
            sounds.PlayReelStopEffect($"ReelStop5_{index + 1}");
            sounds.PlaySmartSoundEffect(index);
            sounds.PlaySmartSoundEffect(index, "Blink");
        }
        Assert.Equal(["Blink+7", "ReelStop5_5", "SmartSound5", "SmartSoundJ00+2"],
            Effects.Split(' ').Order(StringComparer.Ordinal));
        // After 0.1 seconds a new moment begins, so the lower reel stop is heard beside the higher
        // one that still rings.
        Stage.Advance(0.1);
        sounds.PlayReelStopEffect("ReelStop5_1");
        Assert.Contains("ReelStop5_1", Effects);
        Assert.Contains("ReelStop5_5", Effects);
    }

    [Fact]
    public void Effects_from_before_or_during_a_silence_do_not_come_after_it()
    {
        Manager.PlayMusicAudio("Lobby");
        Manager.PlayEffectAudio("UltimateWin");
        Manager.PlayEffectAudio("RollUp2", loop: true);
        Manager.SetAudioListenerPause(true);
        Manager.PlayEffectAudio("Spin");
        // These go on longer than the silence may.
        AudioEntity.Instance.PlayReelSpinEffect();
        Manager.PlayEffectAudio("DiceRoll", loop: true);
        Manager.PlayEffectAudio("RollUp1", loop: true);
        Manager.StopEffectAudio("RollUp1");
        Manager.SetAudioListenerPause(false);
        // The single sounds UltimateWin and Spin are gone, while loops from before and during the
        // silence come back, except RollUp1, which was stopped meanwhile. The list follows the
        // queue and not the starting times, which is why ReelSpin3 precedes the older RollUp2.
        Assert.Equal(("ReelSpin3 RollUp2 DiceRoll", "Lobby:1"), (Effects, Music));
    }

    [Fact]
    public void What_accompanies_reels_keeps_its_place_under_a_dialog_and_ends_with_them()
    {
        AudioEntity.Instance.PlayReelSpinEffect();
        AudioEntity.Instance.PlayAnticipationSoundEffect();
        Stage.Advance(20);
        AudioEntity.Instance.PauseReelSpinEffect();
        Assert.Equal("", Effects);
        Manager.PlayEffectAudio("Settlement");
        // Resuming takes effect after a short delay. A pause that follows within it, as when one
        // dialog replaces another, must cancel it, or the reels would be heard briefly between the
        // two.
        AudioEntity.Instance.UnpauseRellSpinEffect();
        Stage.Advance(1 / 30.0);
        // The next dialog opens a frame or two after the last one has gone.
        Assert.Equal("Settlement", Effects);
        AudioEntity.Instance.PauseReelSpinEffect();
        Stage.Advance(0.1);
        Assert.Equal("Settlement", Effects);
        AudioEntity.Instance.UnpauseRellSpinEffect();
        Stage.Advance(0.1);
        // Both sounds stand before Settlement because they kept their players during the pause.
        Assert.Equal("ReelSpin3 Anticipation Settlement", Effects);
        // The player's switch holds them too: the reels may still run when he wants sound again.
        Manager.SetAudioListenerPause(true);
        Manager.SetAudioListenerPause(false);
        // Settlement is a single sound and does not survive the silence, unlike the two that go
        // with the reels.
        Assert.Equal("ReelSpin3 Anticipation", Effects);
        AudioEntity.Instance.StopReelSpinEffect();
        AudioEntity.Instance.StopAnticipationSoundEffect();
        Assert.Equal("", Effects);
    }

    [Fact]
    public void What_rings_on_from_a_feature_dies_away_under_the_next_fanfare()
    {
        Manager.PlayEffectAudio("Settlement");
        Manager.PlayEffectAudio("RollUp1", loop: true);
        Stage.Advance(0.5);
        Manager.PlayEffectAudio("WheelStopAndWin");
        // The new fanfare must start before this call, which spares what has just begun.
        // Settlement is 0.5 seconds old and fades over about half a second: near 0.5 after 0.25
        // seconds, gone after 0.55. The loop RollUp1 is left alone.
        Manager.EndOldEffects();
        Stage.Advance(0.25);
        Assert.InRange(Manager.FindAudio("Settlement")!.Volume, 0.4f, 0.6f);
        Stage.Advance(0.3);
        Assert.Equal("RollUp1 WheelStopAndWin", Effects);
    }

    [Fact]
    public void Dialogs_lay_music_over_music_and_give_the_floor_back()
    {
        var resumed = 0;
        Stage.Bus.Listen(AudioBGManager.ResumeDefaultBackGroundMusicMsg, () => resumed++);
        var floor = AudioBGManager.Instance;
        Manager.PlayMusicAudio("Background_Lobby");
        floor.AddStack("Bonus_BGM");
        Assert.Equal("Background_Lobby:0 Bonus_BGM:1", Music);
        // The volume given here shows in the layer below: Bonus_BGM goes on at 0.2 under the new
        // tune. The stacked effect then brings Wheel_bgm itself down to 0.
        floor.AddStack("Wheel_bgm", volume: 0.2f);
        floor.AddStackEffect("null");
        Assert.Equal("Background_Lobby:0 Bonus_BGM:0.2 Wheel_bgm:0", Music);
        floor.PopStack();
        Assert.Equal("Background_Lobby:0 Bonus_BGM:0.2 Wheel_bgm:0", Music); // The silent effect still holds the floor.
        floor.PopEffectStack();
        Assert.Equal(("Bonus_BGM:1", 0), (Music, resumed));
        floor.PopStack();
        // The stack starts no floor music by itself. Taking off the last layer sends the resume
        // message, and popping the empty stack sends it again, hence two.
        floor.PopStack();
        Assert.Equal(("", 2), (Music, resumed));
    }

    [Fact]
    public void Common_effects_take_the_key_of_an_events_tune_while_its_window_lies_over_a_machine()
    {
        AudioManager.senceName = "VovizAdar";
        var floor = AudioBGManager.Instance;
        var machine = Chord();
        floor.AddStack("Wheel_bgm");
        Assert.Equal(machine, Chord());
        // The second argument makes the difference: Wheel_bgm without it left the chord as the
        // machine's own, while this tune changes it until its layer is popped.
        floor.AddStack("CookingMasterMain", "BGM");
        Assert.Equal("0 5 9", Chord());
        floor.PopStack();
        floor.PopStack();
        Assert.Equal(("1 4 9", "1 4 9"), (machine, Chord()));

        // Plays the effect afresh, so that its clip is chosen for the present music, and joins the
        // indexes whose value in Notes(1) is above zero: "0 5 9" means entries 0, 5 and 9.
        string Chord()
        {
            Manager.PlayEffectAudio("BetMax");
            return string.Join(' ', Manager.FindAudio("BetMax")!.Clip!.Notes(1).Index()
                .Where(static note => note.Item > 0).Select(static note => note.Index));
        }
    }

    [Fact]
    public void Music_goes_on_fades_and_comes_back()
    {
        Manager.PlayMusicAudio("Lobby");
        Manager.PlayMusicAudio("Wheel_bgm");
        Manager.StopMusicAudio("Lobby");
        // Asking for a tune that already plays changes its volume and adds no second player.
        Manager.PlayMusicAudio("Wheel_bgm", volume: 0.5f);
        Assert.Equal("Wheel_bgm:0.5", Music);
        Manager.PauseAllMusicAudio(1);
        Stage.Advance(0.5);
        Assert.Equal("Wheel_bgm:0.25", Music);
        // Playing the tune again calls off the one-second fade, which stood half way from 0.5 to
        // 0. Otherwise it would be silent a second later.
        Manager.PlayMusicAudio("Wheel_bgm");
        Stage.Advance(1);
        Assert.Equal("Wheel_bgm:1", Music);
    }

    [Fact]
    public void Numbered_sounds_take_turns()
    {
        var entity = AudioEntity.Instance;
        // The turn starts at the third clip and wraps round to the first. Each one is stopped
        // before the next so that a single name is listed.
        foreach (var expected in new[] { "ReelSpin3", "ReelSpin1", "ReelSpin2" })
        {
            entity.PlayReelSpinEffect();
            Assert.Equal(expected, Effects);
            entity.StopReelSpinEffect();
        }
        // An index below zero counts as the first sound. The pause before the next call keeps both
        // audible, since within one moment the highest alone would be heard.
        entity.PlaySmartSoundEffect(-1);
        Stage.Advance(0.1);
        entity.PlaySmartSoundEffect(4);
        Assert.Equal("SmartSound1 SmartSound5", Effects);
        Assert.Null(AudioEntity.SetAudioEntityClass<Quiet>());
    }

    sealed class Quiet : AudioEntity;
}
