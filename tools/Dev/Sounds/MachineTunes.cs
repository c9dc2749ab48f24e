using Dev.Machines;
using Engine.Audio;
using Engine.Files;
using Game.Data;
using Game.Slots.Design;

namespace Dev.Sounds;

/// <summary>How each machine's own tune goes with the sounds that are heard over it in every spin.</summary>
static class MachineTunes
{
    static readonly string[] Heard = ["ReelSpin1", "ReelSpin2", "ReelSpin3", "WheelStopAndWin", "RollUp1", "RollEnd1"];

    /// <summary>A big win of any tier, with the line win before it.</summary>
    static readonly string[] BigWin =
    [
        "WheelStopAndWin", "RollUp2", .. Enumerable.Range(1, 7).Select(static step => $"WinCount{step}"),
        .. Enumerable.Range(1, 5).Select(static tier => $"WinEnd{tier}"),
    ];

    /// <summary>The part of those sounds' notes that may be foreign to the tune.</summary>
    const double MostForeign = 0.08;

    /// <summary>Seconds: people hear a tune for an hour.</summary>
    const double Shortest = 60;

    /// <param name="Foreign">The part of the effects' notes that the tune doesn't have.</param>
    /// <param name="Step">Semitones that would fit them best, and what would be foreign then.</param>
    /// <param name="BigWin">The part of a big win's notes that the tune doesn't have.</param>
    record Fit(string Machine, double Seconds, double Foreign, int Step, double Moved, double BigWin);

    public static int Print(SoundLibrary library)
    {
        Console.WriteLine($"{"",-26}{"loop",6}{"foreign",9}{"moved",7}{"foreign",9}{"big win",9}");
        foreach (var fit in All(library))
            Console.WriteLine(FormattableString.Invariant(
                $"{fit.Machine,-26}{fit.Seconds,6:0}{fit.Foreign,9:0%}{fit.Step,7:+0;-0;0}{fit.Moved,9:0%}")
                + FormattableString.Invariant($"{fit.BigWin,9:0%}"));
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
            if (fit.Foreign > MostForeign)
                yield return FormattableString.Invariant(
                    $"content/sounds: {fit.Foreign:0%} of the notes of {fit.Machine}'s reels and wins are foreign to ")
                    + FormattableString.Invariant($"its tune; its key should be {fit.Step:+0;-0} semitones away");
            if (fit.BigWin > MostForeign)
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
            var palette = DictionaryUtil.GetStringValue(machine.Root, "", "palette");
            var tune = library.Notes("Background_BaseGame", machine.Name, palette);
            double[] effects = Notes(Heard), bigWin = Notes(BigWin);
            var best = Enumerable.Range(-5, 12).OrderBy(step => Foreign(tune, effects, step) > MostForeign)
                .ThenByDescending(step => Shared(tune, effects, step)).First();
            yield return new(machine.Name,
                library.Find("Background_BaseGame", machine.Name, palette)!.Seconds,
                Foreign(tune, effects, 0), best, Foreign(tune, effects, best), Foreign(tune, bigWin, 0));

            double[] Notes(string[] names)
            {
                var notes = new double[12];
                foreach (var name in names)
                    foreach (var (note, weight) in library.Notes(name, machine.Name, palette).Index())
                        notes[note] += weight;
                return notes;
            }
        }
    }

    /// <summary>How much the notes of both are the same, if the effects move by so many semitones.</summary>
    static double Shared(double[] tune, double[] effects, int step) =>
        effects.Select((weight, note) => weight * tune[(note + step + 12) % 12]).Sum();

    /// <summary>The part of the effects' notes that the tune hardly has, if they move by so many semitones.</summary>
    static double Foreign(double[] tune, double[] effects, int step)
    {
        var least = tune.Sum() * 0.012;
        return effects.Where((_, note) => tune[(note + step + 12) % 12] < least).Sum() / Math.Max(1e-9, effects.Sum());
    }
}
