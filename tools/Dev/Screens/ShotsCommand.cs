/*
 * Draws screens into PNG files and gathers them on contact sheets. Run checks names and options
 * before it makes the folder, then has one Easel film each screen, saving every frame as it comes.
 * Without names it takes the scenes and dialogs outside "base" that no other screen extends.
 * Errors met on the stages are kept by the easel and told at the end, where they decide the exit
 * code.
 */
using System.Globalization;
using Support.Tours;

namespace Dev.Screens;

public sealed class ShotsCommand : ICommand
{
    public string Name => "shots";
    public string Usage =>
        "[NAME...] [--out DIR] [--size WIDTHxHEIGHT] [--at SECONDS] [--film FRAMES] [--every SECONDS]";
    public string Summary =>
        "Draws scenes and dialogs with sample data into numbered contact sheets, "
            + "and each into a picture of its own; or one at several moments.";

    public int Run(string[] args)
    {
        var options = new Arguments(args, "out", "size", "at", "film", "every");
        var library = Workshop.Open();
        if (options.Words.FirstOrDefault(n => !library.Has(n)) is { } unknown)
            throw new UsageException($"no screen '{unknown}'");
        // The invariant culture reads "2.5" alike on machines that write a decimal comma.
        if (!double.TryParse(options.Text("at", "2.5"), CultureInfo.InvariantCulture, out var seconds))
            throw new UsageException("--at needs seconds");
        if (!int.TryParse(options.Text("film", "1"), out var frames) || frames < 1)
            throw new UsageException("--film needs a number of frames");
        if (!double.TryParse(options.Text("every", "0.0167"), CultureInfo.InvariantCulture, out var every))
            throw new UsageException("--every needs seconds");
        if (options.Text("size", "1280x720").Split('x') is not [var wide, var high]
            || !int.TryParse(wide, out var width) || !int.TryParse(high, out var height)) throw new UsageException(
                "--size needs a window's size, such as 1024x768");
        var folder = Directory.CreateDirectory(options.Text("out", "out/shots")).FullName;
        // What others extend is seen in them, filled.
        string[] names = options.Words.Count > 0 ? [.. options.Words]
            : [.. library.Names.Where(n => library.Find(n)?.Kind is "Scene" or "Dialog"
                && library.FolderOf(n) != "base").Except(library.Names.Select(library.BaseOf))!];

        var easel = new Easel(library, width, height);
        var sheets = new ContactSheets();
        foreach (var name in names)
        {
            // The easel draws all frames into the same picture, so each must be saved before the
            // loop asks for the next.
            foreach (var (at, picture) in easel.Film(name, seconds, every, frames))
            {
                // A film needs the moment in the name, or its frames would overwrite each other:
                // at 2.5 seconds a file is called "NAME 2.500.png".
                var title = frames == 1 ? name : string.Create(CultureInfo.InvariantCulture, $"{name} {at:0.000}");
                picture.SavePng(Path.Combine(folder, title + ".png"));
                sheets.Add(title, picture);
            }
        }
        // A sheet is worth saving from two pictures on; for a single one, its own path is printed.
        if (sheets.Count > 1) sheets.Save(Path.Combine(folder, "sheet")).ForEach(Console.WriteLine);
        else if (names.Length == 1) Console.WriteLine(Path.Combine(folder, names[0] + ".png"));
        foreach (var error in easel.Errors.Values) Console.Error.WriteLine(error);
        return easel.Errors.Count == 0 ? 0 : 1;
    }
}
