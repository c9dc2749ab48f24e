using Dev.Machines;
using Engine.Audio;
using Game.Data;
using Game.Slots.Design;

namespace Dev.Sounds;

/// <summary>How each machine's own tune goes with the sounds that are heard over it in every spin.</summary>
static class MachineTunes
{
    static readonly string[] Heard = ["ReelSpin1", "ReelSpin2", "ReelSpin3", "WheelStopAndWin", "RollUp1", "RollEnd1"];

    /// <summary>The part of the notes that may be foreign.</summary>
    const double MostForeign = 0.08;

    public static int Print(SoundLibrary library)
    {
        var machines = new MachineLibrary(MachineCheck.Folder);
        Console.WriteLine($"{"",-26}{"loop",6}{"foreign",9}{"moved",7}{"foreign",9}");
        foreach (var machine in machines.Names.Select(machines.Describe))
        {
            var palette = DictionaryUtil.GetStringValue(machine.Root, "", "palette");
            var tune = library.Notes("Background_BaseGame", machine.Name, palette);
            var effects = new double[12];
            foreach (var name in Heard)
                foreach (var (note, weight) in library.Notes(name, machine.Name, palette).Index())
                    effects[note] += weight;
            var best = Enumerable.Range(-5, 12).OrderBy(step => Foreign(tune, effects, step) > MostForeign)
                .ThenByDescending(step => Shared(tune, effects, step)).First();
            var seconds = library.Find("Background_BaseGame", machine.Name, palette)!.Seconds;
            var (now, moved) = (Foreign(tune, effects, 0), Foreign(tune, effects, best));
            Console.WriteLine(FormattableString.Invariant(
                $"{machine.Name,-26}{seconds,6:0}{now,9:0%}{best,7:+0;-0;0}{moved,9:0%}"));
        }
        return 0;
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
