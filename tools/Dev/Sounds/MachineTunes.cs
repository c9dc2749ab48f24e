using Dev.Machines;
using Engine.Audio;
using Engine.Files;
using Game.Data;
using Game.Slots.Design;
using Support.Sounds;

namespace Dev.Sounds;

/// <summary>How each machine's own tune goes with the sounds that are heard over it.</summary>
static class MachineTunes
{
    /// <summary>What every spin may bring, besides its reels' stops and what the machine has of its own.</summary>
    static readonly string[] Spin =
    [
        "Spin", "ReelSpin1", "ReelSpin2", "ReelSpin3", "SmartSound1", "SmartSound2", "SmartSound3", "Anticipation",
        "WheelStopAndWin", "RollUp1", "RollEnd1",
    ];

    /// <summary>A big win of any tier, with the line win before it.</summary>
    static readonly string[] BigWin =
    [
        "WheelStopAndWin", "RollUp2", .. Enumerable.Range(1, 7).Select(static step => $"WinCount{step}"),
        .. Enumerable.Range(1, 5).Select(static tier => $"WinEnd{tier}"),
    ];

    /// <summary>Seconds: people hear a tune for an hour.</summary>
    const double Shortest = 60;

    /// <param name="Foreign">The part of a spin's notes that the tune doesn't have: each sound counts as much.</param>
    /// <param name="Worst">The sounds with most of them.</param>
    /// <param name="Step">Semitones that would fit them best, and what would be foreign then.</param>
    /// <param name="BigWin">The part of a big win's notes that the tune doesn't have.</param>
    record Fit(string Machine, double Seconds, double Foreign, string Worst, int Step, double Moved, double BigWin);

    public static int Print(SoundLibrary library)
    {
        Console.WriteLine($"{"",-26}{"loop",6}{"foreign",9}{"moved",7}{"foreign",9}{"big win",9}");
        foreach (var fit in All(library))
            Console.WriteLine(FormattableString.Invariant(
                $"{fit.Machine,-26}{fit.Seconds,6:0}{fit.Foreign,9:0%}{fit.Step,7:+0;-0;0}{fit.Moved,9:0%}")
                + FormattableString.Invariant($"{fit.BigWin,9:0%}  {fit.Worst}"));
        return 0;
    }

    /// <summary>What no tune may be, in words.</summary>
    public static IEnumerable<string> Problems()
    {
        var library = new SoundLibrary(Content.File("sounds"));
        foreach (var name in library.Names)
            if (library.Find(name) is { Music: true, Seconds: < Shortest } tune)
                yield return FormattableString.Invariant(
                    $"content/sounds: {name} goes round after {tune.Seconds:0} s; {Shortest} are the least");
        foreach (var fit in All(library))
        {
            if (fit.Foreign > ForeignNotes.Most)
                yield return FormattableString.Invariant(
                    $"content/sounds: {fit.Foreign:0%} of the notes of {fit.Machine}'s spins are foreign to its tune, ")
                    + $"most in {fit.Worst}";
            if (fit.BigWin > ForeignNotes.Most)
                yield return FormattableString.Invariant(
                    $"content/sounds: {fit.BigWin:0%} of the notes of a big win are foreign to {fit.Machine}'s tune; ")
                    + "a tune in minor may need \"wins\" with its key";
        }
    }

    static IEnumerable<Fit> All(SoundLibrary library)
    {
        var machines = new MachineLibrary(MachineCheck.Folder);
        foreach (var machine in machines.Names.Select(machines.Describe))
        {
            string[] owners = [machine.Name, DictionaryUtil.GetStringValue(machine.Root, "", "palette")];
            var tune = library.Notes("Background_BaseGame", owners);
            var reels = DictionaryUtil.GetStringValue(machine.Root, "", "reels").Split(',').Length > 3 ? 5 : 3;
            string[] heard =
            [
                .. Spin, .. Enumerable.Range(1, reels).Select(reel => $"ReelStop{reels}_{reel}"),
                .. library.Names.Where(name => name.StartsWith(machine.Name + "/", StringComparison.Ordinal))
                    .Select(name => name[(machine.Name.Length + 1)..]).SelectMany(Steps),
            ];
            var sounds = heard.Distinct().Select(name => (Name: name, Clip: library.Find(name, owners)!))
                .Where(static sound => !sound.Clip.Music)
                // Reels stay tense for two seconds on most machines.
                .Select(static sound => (sound.Name, Notes: sound.Clip.Notes(Math.Min(2.4, sound.Clip.Seconds))))
                .ToList();
            var bigWin = new double[12];
            foreach (var name in BigWin)
                foreach (var (note, weight) in library.Notes(name, owners).Index()) bigWin[note] += weight;
            var best = Enumerable.Range(-5, 12).OrderBy(step => Math.Round(Foreign(step), 3)).ThenBy(Math.Abs).First();
            yield return new(machine.Name, library.Find("Background_BaseGame", owners)!.Seconds, Foreign(0),
                string.Join(' ', sounds.Select(sound => (sound.Name, Part: ForeignNotes.In(sound.Notes, tune) ?? 0))
                    .Where(static sound => sound.Part > 0.2).OrderByDescending(static sound => sound.Part).Take(4)
                    .Select(static sound => sound.Name)),
                best, Foreign(best), ForeignNotes.In(bigWin, tune) ?? 0);

            double Foreign(int step) =>
                sounds.Select(sound => ForeignNotes.In(sound.Notes, tune, step)).OfType<double>().Average();
        }

        // A symbol's own sound climbs from reel to reel.
        IEnumerable<string> Steps(string name) => !Spin.Contains(name) && library.Find(name) is { } common
            && common.SoundsLike(library.Find("SmartSound1")!) ? [name, name + "+1", name + "+2"] : [name];
    }
}
