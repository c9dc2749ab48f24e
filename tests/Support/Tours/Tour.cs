using System.Collections.Concurrent;
using System.Numerics;
using Engine.Layout;

namespace Support.Tours;

/// <summary>
/// Plays stories side by side, and keeps account of the screens that they show and of what is wrong with them.
/// </summary>
public sealed class Tour
{
    public const string Usage = "[NAME...] [--out DIR] [--size WIDTHxHEIGHT] [--full] [--blind]";
    public const string Summary =
        "Plays the stories, draws and inspects their screens. "
            + "Named ones, or all with --full, are also drawn at full size; --blind draws none.";

    readonly ScreenLibrary _library = new(Engine.Files.Content.File("screens"), Vocabulary.Standard);
    readonly ConcurrentDictionary<string, bool> _seen = [];
    readonly ConcurrentDictionary<Flaw, (Flaw Flaw, string Story)> _flaws = [];

    /// <summary>Where the pictures go; empty draws none.</summary>
    public string Folder { get; init; } = "";

    /// <summary>Each picture also gets a file of its own.</summary>
    public bool Full { get; init; }

    public Vector2 Window { get; init; } = new(1280, 720);

    public IEnumerable<Flaw> Flaws => FlawsOf(static _ => true);

    /// <summary>What those stories were the first to meet.</summary>
    public IEnumerable<Flaw> FlawsOf(Func<string, bool> story) => _flaws.Values.Where(found => story(found.Story))
        .Select(static found => found.Flaw).OrderBy(static flaw => flaw.ToString(), StringComparer.Ordinal);

    /// <summary>All scenes and dialogs, without the bases that others only extend.</summary>
    public List<string> Screens =>
        [.. _library.Names.Where(name => _library.Find(name)?.Kind is "Scene" or "Dialog" && !IsBase(name))];

    public List<string> Unseen => Screens.FindAll(name => !_seen.ContainsKey(name));

    public static int Run(string[] args, IReadOnlyList<Story> all)
    {
        var options = new Arguments(args, "out", "size", "full!", "blind!");
        var names = options.Words;
        if (names.Find(name => !all.Any(story => Begins(story.Name, name))) is { } unknown)
            throw new UsageException(
                $"no story begins with '{unknown}'; there are: {string.Join(", ", all.Select(story => story.Name))}");
        if (options.Text("size", "1280x720").Split('x') is not [var wide, var high]
            || !int.TryParse(wide, out var width)
            || !int.TryParse(high, out var height)) throw new UsageException(
                "--size needs a window's size, such as 1024x768");
        var tour = new Tour
        {
            Folder = options.Has("blind") ? "" : Directory.CreateDirectory(options.Text("out", "out/tour")).FullName,
            Full = options.Has("full") || names.Count > 0, Window = new(width, height),
        };
        tour.Play(all.Where(story => Chosen(story.Name))).ForEach(Console.WriteLine);

        // A tour of some stories answers for the screens that are called like them, or lie in a folder that is.
        bool Concerns(string screen) => Chosen(screen) || tour._library.FolderOf(screen).Split('/').Any(Chosen);
        var (flaws, unseen) = (tour.Flaws.ToList(), tour.Unseen.FindAll(Concerns));
        flaws.ForEach(flaw => Console.WriteLine($"flaw: {flaw}"));
        unseen.ForEach(screen => Console.WriteLine($"unseen: {tour._library.FolderOf(screen)}/{screen}"));
        Console.WriteLine($"screens.total: {tour.Screens.Count(Concerns)}");
        Console.WriteLine($"screens.unseen: {unseen.Count}");
        Console.WriteLine($"screens.flaws: {flaws.Count}");
        return unseen.Count + flaws.Count == 0 ? 0 : 1;

        bool Chosen(string name) => names.Count == 0 || names.Exists(start => Begins(name, start));
    }

    /// <returns>The files of the contact sheets.</returns>
    public List<string> Play(IEnumerable<Story> stories)
    {
        var (left, sheets) = (new ConcurrentQueue<Story>(stories), new ConcurrentBag<string>());
        // Half the size is more than a contact sheet shows, for a quarter of the work.
        var scale = Full ? 1 : 0.5f;
        var size = ScreenFit.For(Window).Stage * scale;
        var players = Enumerable.Range(0, Math.Min(left.Count, Environment.ProcessorCount))
            .Select(_ => Task.Factory.StartNew(PlayLeft, TaskCreationOptions.LongRunning)).ToArray();
        Task.WaitAll(players);
        return [.. sheets.Order(StringComparer.Ordinal)];

        void PlayLeft()
        {
            // Kept from story to story, with all shapes and letters that were drawn before.
            var target = new PixelTarget((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
            var painter = new Painter(target) { Density = scale };
            while (left.TryDequeue(out var story))
            {
                if (painter.Atlas.Pages > 2) painter.Atlas.Clear();
                Play(story, new(this, story.Name, painter, target)).ForEach(sheets.Add);
            }
        }
    }

    List<string> Play(Story story, Photographer photographer)
    {
        // Pictures are numbered: those of the last tour would stand between the new ones.
        if (Full && new DirectoryInfo(Path.Combine(Folder, story.Name)) is { Exists: true } last)
            foreach (var picture in last.GetFiles("??-*.png")) picture.Delete();
        try
        {
            story.Run(seat => seat with { Window = Window, Onlooker = photographer });
        }
        catch (Exception e)
        {
            Add(new(story.Name, "", "the story fails", e is PlayException ? e.Message : e.ToString()), story.Name);
        }
        return photographer.Sheets.Save(Path.Combine(Folder, story.Name));
    }

    /// <summary>True when the screen is seen for the first time.</summary>
    internal bool Inspect(Node top, string story)
    {
        Inspector.Flaws(top).ForEach(flaw => Add(flaw, story));
        var first = See(Blueprint.Of(top)?.Name ?? top.Name);
        // Lists of events show dialogs inside themselves.
        foreach (var node in top.Tree())
            if (node.Active && Blueprint.Of(node) is { } inner) See(inner.Name);
        return first;
    }

    /// <summary>With it, the screens that it extends are seen.</summary>
    internal bool See(string screen)
    {
        var first = _seen.TryAdd(screen, true);
        if (first && _library.BaseOf(screen) is { } below) See(below);
        return first;
    }

    internal void Add(Flaw flaw, string story) => _flaws.TryAdd(flaw with { Detail = "" }, (flaw, story));

    bool IsBase(string screen) => _library.FolderOf(screen).Split('/').Contains("base");

    static bool Begins(string name, string start) => name.StartsWith(start, StringComparison.OrdinalIgnoreCase);
}
