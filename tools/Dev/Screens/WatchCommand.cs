/*
 * Keeps a window open on one screen and rebuilds it after each save. The host calls back while it
 * runs; twice a second the callback compares the newest write time among the watched folders with
 * the last one seen, and calls Show if they differ. Show replaces the stage, which it shares with
 * Run, and Run disposes the last one when the window is done.
 */
using Desktop;
using Engine.Files;
using Engine.Graphics;
using Engine.Objects;

namespace Dev.Screens;

public sealed class WatchCommand : ICommand
{
    public string Name => "watch";
    public string Usage => "NAME";
    public string Summary =>
        "Shows one screen in a window and builds it anew whenever screens, clips or styles are saved.";

    public int Run(string[] args)
    {
        if (args is not [var name]) throw new UsageException("which screen?");
        var library = Workshop.Open();
        if (!library.Has(name)) throw new UsageException($"no screen '{name}'");
        if (VirtualScreen.Missing)
            throw new UsageException(
                $"There is no screen to open a window on; ./dev shots {name} draws it into a file.");
        using var host = new Host(name, fits: true);
        Stage? stage = null;
        // No file is as old as this, so the first look builds the screen.
        var seen = DateTime.MinValue;
        var looked = -1.0;
        var clock = Host.RealClock();
        host.Run(() =>
        {
            // Some editors save in two steps: looking twice a second sees the second one.
            if (clock.Real < looked + 0.5) return false;
            looked = clock.Real;
            var saved = Newest();
            if (saved == seen) return false;
            // Noted before Show, so a build that fails waits for the next save instead of being
            // tried again twice a second.
            seen = saved;
            Show();
            return false;
        });
        stage?.Dispose();
        return 0;

        void Show()
        {
            try
            {
                // Styles and screens are read afresh before the check, which would otherwise judge
                // what was there before the save.
                Styles.Reload();
                library.Refresh();
                var problems = library.Check(name);
                foreach (var problem in problems) Console.WriteLine(problem);
                // A file that is no XML at the moment leaves the last good look in place.
                if (library.Find(name) == null) return;
                stage?.Dispose();
                stage = new Stage();
                stage.OnError = (e, where) => Console.WriteLine($"{where}: {e.Message}");
                stage.SetService(library);
                stage.SetService(library.Clips);
                Easel.Put(stage, library, name);
                host.Show(stage);
                var mistakes = problems.Count == 0 ? "" : $", {problems.Count} mistakes";
                Console.WriteLine($"{DateTime.Now:T} {name}{mistakes}");
            }
            catch (IOException e)
            {
                Console.WriteLine(e.Message);
            }
        }
    }

    /// <summary>
    /// The newest time stands for all files together, so a save anywhere in these folders counts,
    /// whether or not the screen uses that file. Max throws if there are no files at all.
    /// </summary>
    static DateTime Newest() =>
        new[] { "screens", "clips", "styles" }.Select(Content.File).Append(Support.Samples.SampleScreens.Folder)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            .Max(File.GetLastWriteTimeUtc);
}
