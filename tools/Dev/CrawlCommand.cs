/*
 * Turns the options into a seat, lets Crawler go through the screens from there and prints its
 * counts. The seat is built from level, day and events first, and a data folder then replaces part
 * of it, so the order of these two steps matters. The exit code tells a calling script whether a
 * dead or broken control was found.
 */
using Support.Wear;

namespace Dev;

public sealed class CrawlCommand : ICommand
{
    public string Name => "crawl";
    public string Usage => "[--level N] [--events NAME|all|calendar] [--day N] [--taps N] [--jobs N] [--data FOLDER]";
    public string Summary =>
        "Taps each control of every screen that at most so many taps lead to, and names those that do nothing; "
        + "with --data for the player of that folder.";

    public int Run(string[] args)
    {
        var options = new Arguments(args, "level", "events", "day", "taps", "jobs", "data");
        if (options.Words.Count > 0) throw new UsageException("it takes events only with --events");
        var events = options.Text("events", "all");
        var seat = Seat.Seasoned with
        {
            Level = (int)options.Number("level", Seat.Seasoned.Level),
            Start = Seat.Seasoned.Start.AddDays(options.Number("day", 0)),
            AllEvents = events == "all", ByCalendar = events == "calendar",
            Events = events is "all" or "calendar" ? [] : [events],
        };
        // With a folder the start is now and the calendar picks the events, so --day and --events
        // have no effect; --level stays in the seat.
        if (options.Text("data", "") is { Length: > 0 } folder)
            seat = seat with
            {
                Past = Path.GetFullPath(folder), Start = DateTime.UtcNow,
                ByCalendar = true, AllEvents = false, Events = [],
            };
        var found = Crawler.Crawl(seat, (int)options.Number("jobs", Environment.ProcessorCount),
            (int)options.Number("taps", 12), Console.WriteLine);
        Console.WriteLine($"crawl.screens: {found.Screens}\ncrawl.controls: {found.Controls}");
        Console.WriteLine($"crawl.dead: {found.Dead}\ncrawl.broken: {found.Failed}");
        return found.Dead + found.Failed == 0 ? 0 : 1;
    }
}
