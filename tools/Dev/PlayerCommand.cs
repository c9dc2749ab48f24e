/*
 * Makes a data folder that holds a player ready to go on with. Run reads the options into a Seat,
 * then either has a regular player live through a number of days or leaves a seasoned one behind
 * at once. The last line printed is the command that starts the game with that folder.
 */
using Support.Wear;

namespace Dev;

public sealed class PlayerCommand : ICommand
{
    public string Name => "player";
    public string Usage => "FOLDER [--level N] [--coins N] [--events all|NAME...] [--days N]";
    public string Summary => "Makes a data folder for ./play --data: a seasoned player, with those events just begun; "
        + "or one who has played for some days.";

    public int Run(string[] args)
    {
        // This option takes several words, so it is cut out before Arguments sees the rest. From
        // "out --events A B --level 5", A and B are taken and "out --level 5" remains.
        var at = Array.IndexOf(args, "--events");
        var events = at < 0 ? []
            : args.Skip(at + 1).TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal)).ToArray();
        var options = new Arguments(at < 0 ? args : [.. args[..at], .. args[(at + 1 + events.Length)..]], "level",
            "coins", "days");
        if (options.Words is not [var folder]) throw new UsageException("which folder?");
        if (Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any())
            throw new UsageException($"{folder} isn't empty: it may hold somebody's game");
        var seat = Seat.Seasoned with
        {
            Folder = Path.GetFullPath(folder), Level = (int)options.Number("level", Seat.Seasoned.Level),
            Coins = options.Number("coins", Seat.Seasoned.Coins), AllEvents = events is ["all"], Events = events,
            // The sign-up's frames pass faster than real time, and nothing may lie in the future afterwards.
            Start = DateTime.UtcNow.AddSeconds(-10),
            Options = static options => options with { Zone = Server.ServerOptions.ZoneFor(TimeZoneInfo.Local) },
        };
        // Only a newcomer is met by the guide.
        if (seat.Level > 1) seat = seat with { Prepare = Seat.Welcomed };
        try
        {
            // The start moves back by as many days as are played, so that the player's last day
            // ends near the present.
            if (options.Number("days", 0) is var days and > 0)
                Regular.Live(seat with { Start = seat.Start.AddDays(-days) }, Habit.All[0], (int)days, static _ => { });
            else PlayedGame.Leave(seat);
        }
        catch (ArgumentException e)
        {
            // A folder with files in it would be refused at the next try.
            Directory.Delete(seat.Folder, recursive: true);
            throw new UsageException(e.Message);
        }
        Console.WriteLine($"./play --data {seat.Folder}");
        return 0;
    }
}
