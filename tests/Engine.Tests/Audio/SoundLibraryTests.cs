/*
 * Tests SoundLibrary, which turns text files into clips. Most tests write small files through
 * Write and examine what comes out; the last ones read the game's own sounds. A file in a
 * subfolder such as Sea belongs to the owner of that name, and the key of its tune changes how
 * common sounds are heard there. Samples may still be in the making when Find returns, so tests
 * await Ready before they read them, while Notes gives the pitches without that.
 */
using Engine.Audio;
using Engine.Files;

namespace Engine.Tests.Audio;

public sealed class SoundLibraryTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    SoundLibrary Write(params (string File, string Text)[] files)
    {
        foreach (var (file, text) in files)
        {
            // A name such as Sea/b.txt needs its folder first. The library is made last, when the
            // files are there.
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(_folder, file))!);
            File.WriteAllText(Path.Combine(_folder, file), text);
        }
        return new SoundLibrary(_folder);
    }

    /// <summary>
    /// Both are plain sines, so counting zero crossings gives the pitch. A ping dies away by
    /// itself; a hum lasts as long as its note and then rings on.
    /// </summary>
    const string Instruments =
        "ping room 0\n  sine attack 0.001 decay 0.3\nhum room 0.5\n  sine attack 0.05 sustain 1 release 0.3\n";

    /// <summary>Counts how often the left side rises through zero.</summary>
    static double Hertz(SoundClip clip, double from, double to)
    {
        // Left and right alternate, so 2 * i is the left sample of moment i. A window of 0.1
        // seconds counts in steps of 10 hertz, which the tolerance of 12 in the test covers.
        int first = (int)(from * AudioMixer.Rate), last = (int)(to * AudioMixer.Rate), rises = 0;
        for (var i = first + 1; i < last; i++)
            if (clip.Samples![2 * i - 2] < 0 && clip.Samples[2 * i] >= 0) rises++;
        return rises / (to - from);
    }

    [Fact]
    public async Task Notes_sound_at_their_time_and_pitch()
    {
        var clip = Write(("instruments.txt", Instruments), ("a.txt", "Two\n  0 ping A4\n  0.5 hum A5 for 0.4\n"))
            .Find("Two")!;
        await clip.Ready;
        Assert.Equal(440, Hertz(clip, 0.01, 0.11), 12.0);
        Assert.Equal(880, Hertz(clip, 0.6, 0.8), 12.0);
        Assert.True(clip.Samples!.Skip(40000).Take(1000).All(s => Math.Abs((int)s) < 50)); // Silence between them.
        Assert.Equal(0, clip.Samples![^1]);
    }

    [Fact]
    public async Task What_is_read_ahead_is_not_read_again_for_the_first_sound()
    {
        var library = Write(("instruments.txt", Instruments), ("a.txt", "Two\n  0 ping A4\n"));
        await library.Preload();
        // With the file gone, the sound can come from nothing but what Preload has kept.
        File.Delete(Path.Combine(_folder, "a.txt"));
        Assert.NotNull(library.Find("Two"));
    }

    [Fact]
    public async Task Music_goes_round_without_a_seam()
    {
        // Two bars of four beats at 120 take 4 seconds, and A comes twice: 8. That length is
        // exact, so what rings on after the end has to be mixed into the beginning.
        var library = Write(("instruments.txt", Instruments),
            ("a.txt", "Tune\n  tempo 120\n  part A\n    chords Am | F C\n    play hum x-------x------.\n"
                + "    tune ping A5:4 r:12 | C6:16\n  order A A\n"));
        Assert.Empty(library.Problems);
        var clip = library.Find("Tune")!;
        await clip.Ready;
        Assert.Equal(8, clip.Seconds);
        var samples = clip.Samples!;
        // The largest step between neighbours on the left side; the step from the last sample to
        // the first may not exceed it.
        var largest = Enumerable.Range(1, samples.Length / 2 - 1)
            .Max(i => Math.Abs(samples[2 * i] - samples[2 * i - 2]));
        Assert.InRange(Math.Abs(samples[0] - samples[^2]), 0, largest);
        Assert.Contains(samples.Take(2000), s => Math.Abs((int)s) > 20); // The end still rings at the beginning.
    }

    [Fact]
    public async Task What_is_held_goes_on_without_a_seam_in_any_key()
    {
        // The held second ends in the middle of a wave.
        var library = Write(("instruments.txt", Instruments),
            ("a.txt", "Long\n  hold 1 2.001\n  0 hum A4 for 3\n"),
            ("Sea/b.txt", "Long\n  like Long up 2\nTune\n  key D\n  tempo 90\n  part A\n    chords D\n"));
        // Sea's Long has another pitch, so its waves meet the seam elsewhere; a fit for A4 alone
        // would not do for both.
        foreach (var clip in new[] { library.Find("Long")!, library.Find("Long", "Sea")! })
        {
            await clip.Ready;
            Assert.Equal(1, clip.HeldFrom);
            var samples = clip.Samples!;
            var largest = Enumerable.Range(1, samples.Length / 2 - 1)
                .Max(i => Math.Abs(samples[2 * i] - samples[2 * i - 2]));
            // After its last sample the sound goes on at second 1, so these two are neighbours
            // when it is heard.
            Assert.InRange(Math.Abs(samples[2 * AudioMixer.Rate] - samples[^2]), 0, largest);
        }
    }

    [Fact]
    public void An_owners_sounds_come_first_and_families_answer_for_the_rest()
    {
        var library = Write(("instruments.txt", Instruments),
            ("a.txt", "Spin\n  0 ping A4\nStop*, *Fly*\n  0 ping A4\nStopLong*\n  0 hum A4\n"),
            ("Sea/b.txt", "Spin\n  like Spin up 3\n  1 ping\n"));
        // Sea's Spin has a ping at 1 second and so lasts longer than that; the common one has
        // faded before.
        Assert.True(library.Find("Spin", "Sea")!.Seconds > 1 && library.Find("Spin")!.Seconds < 1);
        Assert.Equal("Stop3", library.Find("Stop3", "Sea")!.Name);
        // StopLong1 fits Stop* too; the longer sound, made with hum, shows that the closer family
        // wins.
        Assert.True(library.Find("StopLong1")!.Seconds > library.Find("Stop1")!.Seconds);
        Assert.All(new[] { "Stop_-1", "null", "", "spin" }, name => Assert.Null(library.Find(name)));
        // StopFlying has no sounds of its own here and gets the very clip that others share.
        Assert.Same(library.Find("Spin"), library.Find("Spin", "StopFlying"));
    }

    [Fact]
    public async Task An_owners_sounds_are_as_loud_as_the_common_ones_of_their_names_and_small_signs_without()
    {
        var library = Write(("instruments.txt", Instruments),
            ("a.txt", "Win\n  level -8\n  0 ping A4\nFull\n  0 ping A4\n"),
            ("Sea/b.txt", "Win\n  0 ping A4\nOwn\n  0 ping A4\n"));
        // The sounds are the same note, so their levels alone tell them apart. Sea's Win states no
        // level and takes the -8 of the common Win; Own has no common namesake and comes out 4
        // below Full.
        var full = await Loud("Full");
        Assert.Equal((-8, -4), (await Loud("Win") - full, await Loud("Own") - full));

        async Task<double> Loud(string name)
        {
            var clip = library.Find(name, "Sea")!;
            await clip.Ready;
            return Math.Round(Loudness.Of(clip.Samples).Loudest());
        }
    }

    /// <summary>The notes that a sound has, from C on, as half tones.</summary>
    static string Notes(SoundLibrary library, string name, params string[] owners) =>
        string.Join(' ', library.Notes(name, owners).Index().Where(static note => note.Item > 0)
            .Select(static note => note.Index));

    [Fact]
    public void Common_sounds_take_the_key_of_the_tune_they_are_heard_with()
    {
        var library = Write(("instruments.txt", Instruments),
            ("a.txt", "Win\n  0 ping C4 E4\nBonus\n  key Am\n  tempo 90\n  part A\n    chords C\n    play ping x\n"),
            ("Sea/effects.txt", "Own\n  0 ping C4\nLikeWin\n  like Win\n"),
            ("Sea/music.txt", "Tune\n  key Bm\n  tempo 90\n  part A\n    chords D\n    play ping x\n"));
        // Bm has the scale of D, two half tones above C, so Win's 0 4 becomes 2 6, also through
        // "like". Own is Sea's and stays as written. Bonus goes from Am to Bm in the same way: its
        // chord 0 4 7 becomes 2 6 9.
        Assert.Equal(["0 4", "2 6", "2 6", "0", "2 6 9"],
            new[] { Notes(library, "Win"), Notes(library, "Win", "Sea"), Notes(library, "LikeWin", "Sea"),
                Notes(library, "Own", "Sea"), Notes(library, "Bonus", "Sea") });
    }

    [Fact]
    public void What_slides_up_to_a_note_and_stays_there_takes_the_key_too()
    {
        var library = Write(
            ("instruments.txt", "swell\n  saw sustain 1 slide -12 1\ntom\n  sine decay 0.3 slide 6 0.03\n"),
            ("a.txt", "Tension\n  0 swell C4 for 2\n  0 tom C3\n"),
            ("Sea/music.txt", "Tune\n  key D\n  tempo 90\n  part A\n    chords D\n    play swell x\n"));
        // The swell arrives at C4, which the key of D moves to 2; the tom on C leaves no 0 beside
        // it.
        Assert.Equal("2", Notes(library, "Tension", "Sea"));
    }

    [Fact]
    public void Wins_turn_to_minor_with_a_tune_that_asks_for_it()
    {
        const string tune = "  tempo 90\n  part A\n    chords Am\n    play ping x\n";
        // "wins Am" sets End, written in C major, in A minor: C E A B become A C F G sharp, or 9 0
        // 5 8, with third and sixth lowered but not the seventh. Climb's D and E become B and C
        // sharp, 11 and 1. Stop is no win and follows the key of Dm, from C to F: 5 9. Sky asks
        // for no minor, so End stays as it is.
        var library = Write(("instruments.txt", Instruments), ("reels.txt", "Stop\n  0 ping C4 E4\n"),
            ("wins.txt", "End\n  0 ping C4 E4 A4 B4\nClimb\n  0 ping D4 times 2 rise 2\n"),
            ("Sea/music.txt", $"Tune\n  key Dm\n  wins Am\n{tune}"), ("Sky/music.txt", $"Tune\n  key Am\n{tune}"),
            ("Bad/music.txt", $"Tune\n  wins F\n{tune}"));
        // What is written as a climb keeps its steps.
        Assert.Equal(["0 5 8 9", "1 11", "5 9", "0 4 9 11"], new[] { Notes(library, "End", "Sea"),
            Notes(library, "Climb", "Sea"), Notes(library, "Stop", "Sea"), Notes(library, "End", "Sky") });
        Assert.Equal("sounds/Bad/music.txt:2", Assert.Single(library.Problems).Spot.ToString());
    }

    [Fact]
    public void A_sound_climbs_by_the_notes_of_the_key_it_is_heard_in()
    {
        var library = Write(("instruments.txt", Instruments), ("a.txt", "*Blink*\n  0 ping C4 G4\n"),
            ("Sea/effects.txt", "Own\n  0 ping B4\n"),
            ("Sea/music.txt", "Tune\n  key D\n  tempo 90\n  part A\n    chords D\n    play ping x\n"));
        // The number after the plus counts steps of the scale, not half tones. In C, two steps
        // lead from C to E and from G to B: 4 11. In D the notes first become D and A, then F
        // sharp and C sharp: 6 and 1. Seven steps are an octave, so Own+7 is B again, 11.
        Assert.Equal(["0 7", "4 11", "1 6", "1", "11"],
            new[] { Notes(library, "Blink"), Notes(library, "Blink+2"), Notes(library, "Blink+2", "Sea"),
                Notes(library, "Own+1", "Sea"), Notes(library, "Own+7", "Sea") });
        Assert.Null(library.Find("Unknown+1"));
    }

    [Fact]
    public async Task A_part_with_few_instruments_does_not_vanish()
    {
        var library = Write(("instruments.txt", Instruments), ("a.txt", "Tune\n  tempo 60\n"
            + "  part A\n    chords C | C | C\n    play hum vol 0.35 1---------------\n    play hum x---------------\n"
            + "  order A A A:bare A:bare\n"));
        Assert.Empty(library.Problems);
        var clip = library.Find("Tune")!;
        await clip.Ready;
        var loudness = Loudness.Of(clip.Samples);
        // A takes 12 seconds, so the bare rounds begin at 24. Both spans keep 4 seconds away from
        // that change and from the ends.
        Assert.InRange(loudness.Average(4, 20) - loudness.Average(28, 44), 1, 9);
        Assert.InRange(loudness.Average(), -28.4, -26.4);
    }

    [Fact]
    public async Task Music_keeps_its_level_through_a_thin_passage_of_a_few_seconds()
    {
        // Four seconds of a soft voice between chords.
        var library = Write(("instruments.txt", Instruments), ("a.txt", "Tune\n  tempo 60\n"
            + "  part A\n    chords C | C | C\n    play hum x---------------\n"
            + "  part B\n    chords C\n    play hum vol 0.5 1---------------\n  order A B A\n"));
        Assert.Empty(library.Problems);
        var clip = library.Find("Tune")!;
        await clip.Ready;
        var loudness = Loudness.Of(clip.Samples);
        // B lies between 12 and 16 seconds. The softest 3 seconds must begin there, softer than
        // the average by at least 1, so the passage is still thinner, but by no more than 4.
        Assert.InRange(loudness.Average() - loudness.Softest(3, out var at), 1, 4);
        Assert.InRange(at, 12, 13.5);
        // What comes after it begins no louder for it.
        Assert.InRange(loudness.Loudest(16, 18) - loudness.Loudest(20, 24), -1, 2);
    }

    [Fact]
    public async Task The_level_of_a_slow_tune_does_not_breathe_with_its_bars()
    {
        var library = Write(("instruments.txt", "bell room 0\n  sine attack 0.001 decay 12\n"), ("a.txt",
            "Effect\n  0 bell C5 for 3 times 8 gap 3\nTune\n  tempo 80\n  part A\n    chords C\n    play bell 1---------------\n"
            + "  order A A A A A A A A\n"));
        Assert.Empty(library.Problems);
        // Four beats at 80 take 3 seconds, so both sounds strike the bell at the same moments, one
        // of them 12. Effect shows how far the bell falls by itself in the 1.3 seconds after; if
        // the level of music were evened out within a bar, Tune would fall less.
        Assert.Equal(await Fall("Effect"), await Fall("Tune"), 1.0);

        async Task<double> Fall(string name)
        {
            var clip = library.Find(name)!;
            await clip.Ready;
            var loudness = Loudness.Of(clip.Samples);
            return loudness.Mean(12.1, 12.4) - loudness.Mean(13.4, 13.7);
        }
    }

    [Fact]
    public void Parts_that_come_again_may_differ_and_a_tune_may_go_on_faster_with_drums()
    {
        const string part = "  part A\n    chords C\n    play hum x\n    tune ping A4:16\n  order ";
        var library = Write(("instruments.txt", Instruments),
            ("a.txt", $"Faster\n  over Tune 1.5\n  0.5 ping D4\nTune\n  tempo 60\n{part}A A:high A:quiet\n"
                + $"Bare\n  tempo 60\n{part}A:bare\nQuiet\n  tempo 60\n{part}A:quiet\n"
                + $"Wrong\n  tempo 60\n{part}A:loud\n"));
        // The chord gives 0 4 7 and the tune's A gives 9: "bare" leaves the tune, "quiet" the
        // chord. Faster has the notes of Tune and its own D, 2.
        Assert.Equal(["0 4 7 9", "9", "0 4 7", "0 2 4 7 9"],
            new[] { "Tune", "Bare", "Quiet", "Faster" }.Select(name => Notes(library, name)));
        // Three bars of 4 seconds make 12; at 1.5 times the speed they take 8.
        Assert.Equal((12, 8), (library.Find("Tune")!.Seconds, library.Find("Faster")!.Seconds));
        Assert.Contains("'loud' is none of", Assert.Single(library.Problems).ToString());
    }

    [Fact]
    public void Mistakes_are_named_with_their_place()
    {
        var library = Write(("instruments.txt", Instruments + "bad\n  sinus\n"),
            ("a.txt", "A\n  0 pong\n  0 ping H4\n  like B\n  hold 2 1\n"
                + "M\n  tempo 100\n  part A\n    chords Hm\n    play ping x?\n"));
        // Instruments has four lines, so "sinus" stands at 6. Reading goes on after a mistake: an
        // unknown instrument, an unknown note, a missing sound and a hold that ends before it
        // begins are named in one go.
        Assert.Equal(["sounds/instruments.txt:6", "sounds/a.txt:2", "sounds/a.txt:3", "sounds/a.txt:4",
            "sounds/a.txt:5", "sounds/a.txt:9", "sounds/a.txt:10"],
            library.Problems.Select(p => p.Spot.ToString()));
    }

    [Theory]
    // Each respin feature ends so, with the tune at full volume.
    [InlineData("RiruzuzizOrad", "featureGameBG")]
    // Wheels and boxes beside the reels.
    [InlineData("ZarevIdu", "Wheel_bgm")]
    [InlineData("VizivaViravoz", "PickBgMusic")]
    public void Wins_in_minor_fit_the_common_tunes_under_them(string machine, string under)
    {
        var library = new SoundLibrary(Content.File("sounds"));
        var tune = library.Notes(under, machine);
        var wins = new double[12];
        foreach (var name in (string[])["WheelStopAndWin", "RollUp2", "WinEnd2", "WinEnd4", "Settlement"])
            foreach (var (note, weight) in library.Notes(name, machine).Index()) wins[note] += weight;
        // A half tone with less than 1.2 percent of the tune's weight counts as foreign to it; at
        // most 8 percent of what the wins play may fall on such notes.
        Assert.InRange(wins.Where((_, note) => tune[note] < tune.Sum() * 0.012).Sum() / wins.Sum(), 0, 0.08);
    }

    /// <summary>A nice win stands above line wins by little more than one key was softer than another.</summary>
    [Theory]
    [InlineData("WinEnd1")]
    [InlineData("WinEnd5")]
    public async Task The_last_chord_of_a_win_is_as_loud_in_every_key(string name)
    {
        var library = new SoundLibrary(Content.File("sounds"));
        List<double> loud = [];
        foreach (var machine in new[] { "VovizAdar", "RezeziZudedi", "VozoDereVada", "RiruzuzizOrad" })
        {
            var clip = library.Find(name, machine)!;
            await clip.Ready;
            loud.Add(Loudness.Of(clip.Samples).Loudest());
        }
        Assert.InRange(loud.Max() - loud.Min(), 0, 0.15);
    }

    [Fact]
    public async Task Every_effect_of_the_game_is_clean_and_about_as_loud_as_the_others()
    {
        var library = new SoundLibrary(Content.File("sounds"));
        Assert.True(library.Problems.Count == 0, string.Join('\n', library.Problems));
        // "Bet+" has no number after its sign and must be found as a name of its own, not as a
        // climb of "Bet". Case counts, so "LevelUp" and "Levelup" are two names.
        string[] needed =
        [
            "Tournament", "LevelUp", "Levelup", "Sliding", "Respin1", "Respin2", "Lock", "EnterRoom", "Spin", "RollUp1",
            "RollUp2", "RollUp3",
            "RollEnd1", "RollEnd2", "RollEnd3", "ReelSpin1", "ReelSpin2", "ReelSpin3", "SmartSound1", "SmartSound5",
            "Anticipation", "Multiplier",
            "BonusTrigger", "DiceRoll", "WheelStopAndWin", "CoinCollect", "BigWin", "MegaWin", "ReelStop3_3",
            "ReelStop5_5", "FreeSpinIn", "BonusIn",
            "BonusSelect", "Settlement", "wheelin", "WheelWin", "Respin", "respinLeft", "linkReelSpin", "JackpotUnlock",
            "Bet+", "Bet-", "BetMax", "roll",
        ];
        foreach (var name in needed)
        {
            var clip = library.Find(name);
            Assert.True(clip != null, name);
            await clip.Ready;
            var samples = clip.Samples!;
            double sum = 0, loud = 0;
            // Goes through the clip in pieces of 8820 samples. The root mean square of the loudest
            // piece counts, so that a short effect is not judged by the quiet after it.
            for (var at = 0; at + 8820 <= samples.Length; at += 8820)
            {
                var squares = 0.0;
                foreach (var sample in samples.AsSpan(at, 8820))
                    (sum, squares) = (sum + sample, squares + (double)sample * sample);
                loud = Math.Max(loud, Math.Sqrt(squares / 8820));
            }
            var offset = sum / samples.Length;
            // A negative index means that no sample leaves the range, which ends a little before
            // the limits of a short, where peaks would be cut off. A mean far from 0 would be a
            // constant shift, heard as a click when the sound begins or ends.
            Assert.True(samples.AsSpan().IndexOfAnyExceptInRange<short>(-32000, 32000) < 0 && Math.Abs(offset) < 30
                && loud is > 800 and < 12000,
                $"{name}: offset {offset:0}, loud {loud:0}");
        }
    }
}
