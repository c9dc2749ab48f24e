using Dev.Machines;
using Dev.Sounds;
using Engine.Audio;
using Engine.Files;
using Engine.Graphics;
using Engine.Screens;

namespace Dev.Screens;

public sealed class CheckCommand : ICommand
{
    public string Name => "check";
    public string Usage => "[NAME...]";
    public string Summary => "Reads all content without a window and reports every mistake with file and line.";

    public int Run(string[] args)
    {
        var library = Workshop.Open();
        if (args.FirstOrDefault(a => !library.Has(a)) is { } unknown)
            throw new UsageException($"no screen '{unknown}'");
        var names = args.Length > 0 ? args : [.. library.Names];
        // The clips are read with the screens that name them.
        var problems = names.SelectMany(library.Check).ToList().Concat(library.Clips.Problems);
        if (args.Length == 0) problems = problems.Concat(new SoundLibrary(Content.File("sounds")).Problems)
            .Concat(Files());
        // What a base screen gets wrong is said by everything that extends it.
        var lines = problems.Select(FromRoot).Distinct().OrderBy(p => p.Spot.File, StringComparer.Ordinal)
            .ThenBy(p => p.Spot.Line).Select(p => p.ToString()).ToList();
        if (args.Length == 0)
        {
            var machines = MachineCheck.Problems(library).ToList();
            lines.AddRange(machines.Concat(ConfigCheck.Problems()));
            // It reads every machine's description, and can't while one has a mistake.
            if (machines.Count == 0) lines.AddRange(MachineTunes.Problems());
        }
        lines.ForEach(Console.WriteLine);
        // Faulty style records name themselves when they are read.
        var faults = lines.Count + Styles.Game.Problems.Count;
        Console.WriteLine(faults switch
        {
            0 => $"{names.Length} screens, no mistakes",
            1 => "1 mistake",
            _ => $"{faults} mistakes",
        });
        return faults == 0 ? 0 : 1;
    }

    /// <summary>Clips and sounds name their files from the content folder on; editors want the whole way.</summary>
    static Problem FromRoot(Problem problem) =>
        problem.Spot.File.Split('/')[0] is "content" or "tests"
            ? problem : problem with { Spot = problem.Spot with { File = "content/" + problem.Spot.File } };

    /// <summary>Pictures and fonts that can't be read to their end.</summary>
    static IEnumerable<Problem> Files() =>
        Directory.GetFiles(Content.Root, "*", SearchOption.AllDirectories).AsParallel().Select(static file =>
        {
            try
            {
                if (file.EndsWith(".png", StringComparison.Ordinal)) PictureFile.Read(File.ReadAllBytes(file));
                if (file.EndsWith(".ttf", StringComparison.Ordinal)) _ = new TrueTypeFont(File.ReadAllBytes(file));
                return null;
            }
            catch (Exception e)
                when (e is IOException or ArgumentException or InvalidDataException or IndexOutOfRangeException)
            {
                return new Problem(new($"content/{Path.GetRelativePath(Content.Root, file)}", 0), e.Message);
            }
        }).OfType<Problem>();
}
