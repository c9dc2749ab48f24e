/*
 * Looks up each named sound, or the whole library when no name is given, waits until it is ready,
 * measures it with Hearing and prints a row. With --machines the run ends early in
 * MachineTunes.Print. Otherwise tunes with too quiet a passage are listed after the table, and
 * they or the library's problems make the exit code 1.
 */
using System.Diagnostics;
using Engine.Audio;
using Engine.Files;
using Engine.Graphics;

namespace Dev.Sounds;

public sealed class SoundsCommand : ICommand
{
    public string Name => "sounds";
    public string Usage => "[NAME...] [--out DIR] [--machines]";
    public string Summary =>
        "Works out sounds and measures them, and names tunes that nearly vanish for a while; with --out also writes WAV "
            + "files and pictures of their spectra. --machines tells how long each machine's tune is, and how its "
            + "effects fit the tune's key.";

    /// <summary>Seconds of a tune that may not lie so many LU below the whole of it; a shorter rest is a breath.</summary>
    const double Passage = 3, MostBelow = 4;

    public int Run(string[] args)
    {
        var arguments = new Arguments(args, "out", "machines!");
        var library = new SoundLibrary(Content.File("sounds"));
        foreach (var problem in library.Problems) Console.WriteLine(problem);
        if (arguments.Has("machines")) return MachineTunes.Print(library);
        var folder = arguments.Text("out", "");
        if (folder != "") Directory.CreateDirectory(folder);
        // These widths repeat those of the row below, so change both together.
        Console.WriteLine($"{"",-24}{"seconds",8}{"LUFS",7}{"most",7}{"least",7}"
            + $"{"peak",6}{"offset",8}{"seam",6}{"centre",8}{"air",6}{"made in",9}");
        var faults = new List<string>();
        foreach (var name in arguments.Words.Count > 0 ? arguments.Words : library.Names)
        {
            var watch = Stopwatch.StartNew();
            var clip = library.Find(name) ?? throw new UsageException($"no sound '{name}'");
            // Hearing takes missing samples for an empty sound, so wait first; the time covers
            // this wait but not the measuring.
            clip.Ready.GetAwaiter().GetResult();
            var time = watch.Elapsed.TotalSeconds;
            var heard = new Hearing(clip);
            var (whole, at) = (heard.Loudness.Average(), 0.0);
            // Null unless it is music: the comparison below is then false and the column stays
            // blank. With the whole at −16, a passage at −21 is under −20 and gives a fault of 5.0
            // LU; exactly −20 passes.
            double? softest = clip.Music ? heard.Loudness.Softest(Passage, out at) : null;
            if (softest < whole - MostBelow)
                faults.Add(FormattableString.Invariant(
                    $"{name} nearly vanishes at {at:0} s: {whole - softest:0.0} LU below the whole for {Passage} s"));
            Console.WriteLine(FormattableString.Invariant(
                $"{name,-24}{clip.Seconds,8:0.00}{whole,7:0.0}{heard.Loudness.Loudest(),7:0.0}{softest,7:0.0}")
                + FormattableString.Invariant(
                    $"{heard.Peak,6:0.00}{heard.Offset,8:0.0000}{heard.Seam,6:0.00}{heard.Centre,8:0}{heard.Air,6:0}")
                + FormattableString.Invariant($"{time,9:0.00}"));
            if (folder == "") continue;
            // A slash in a name would point into a subfolder that isn't created here.
            var file = Path.Combine(folder, name.Replace('/', '-'));
            heard.Save(file + ".wav");
            var (width, height, pixels) = heard.Draw(900, 300);
            File.WriteAllBytes(file + ".png", Png.Write(width, height, pixels));
        }
        faults.ForEach(Console.WriteLine);
        return library.Problems.Count + faults.Count > 0 ? 1 : 0;
    }
}
