/*
 * Turns the command line into one record that the program's start reads. Read begins with defaults
 * and walks the arguments in pairs of name and value, replacing the record with a changed copy for
 * each, so the last of a repeated option wins. One argument it can't take makes the whole result
 * null, upon which the program prints Usage and ends with code 2.
 */
using System.Globalization;
using Server;

namespace Desktop;

/// <summary>What the program was started with.</summary>
sealed record Options(string Data, string Server, string Picture, double Seconds, bool Driven, string Link)
{
    public const string Usage = """
        play [--data FOLDER]      keeps the player's game there
             [--server URL]       plays on a server that runs already, in place of the game's own
             [--link URL]         follows a link to the game, such as one to a gift
             [--picture FILE]     saves what the window shows after some time, and ends
             [--seconds N]        that time; 3 if nothing else is said
             [--greetings off]    begins without the guide, the daily bonus and the welcome
             [--ahead SECONDS]    plays so much later than it is, for tests
             [--seed N]           draws the same spins in each run, for tests
             [--driven]           takes what a player would do from its input, a line each: see Driver.cs
        """;

    public bool Greets { get; init; } = true;
    public TimeProvider Time { get; init; } = TimeProvider.System;
    /// <summary>
    /// Null leaves chance as the game sets it up; a number seeds the first draw, and each later
    /// draw takes the next one.
    /// </summary>
    public int? Seed { get; init; }

    /// <summary>Null when the arguments make no sense.</summary>
    public static Options? Read(string[] args)
    {
        var options = new Options(ServerOptions.Home, "", "", 3, false, "");
        for (var i = 0; i < args.Length; i += 2)
        {
            if (args[i] == "--driven")
            {
                options = options with { Driven = true };
                // This option has no value, so the loop's two steps must become one: from 0 the
                // index goes to -1, then to 1.
                i--;
                continue;
            }
            if (i + 1 == args.Length) return null;
            var value = args[i + 1];
            switch (args[i])
            {
                case "--data": options = options with { Data = Path.GetFullPath(value) }; break;
                // Ends in exactly one slash, whether the value came with none or several.
                case "--server": options = options with { Server = value.TrimEnd('/') + "/" }; break;
                case "--link": options = options with { Link = value }; break;
                case "--greetings": options = options with { Greets = value != "off" }; break;
                case "--picture": options = options with { Picture = value }; break;
                case "--seconds" when double.TryParse(value, CultureInfo.InvariantCulture,
                    out var seconds): options = options with { Seconds = seconds }; break;
                case "--ahead" when int.TryParse(value, out var ahead):
                    options = options with { Time = new ShiftedTime(TimeSpan.FromSeconds(ahead)) };
                    break;
                case "--seed" when int.TryParse(value, out var seed): options = options with { Seed = seed }; break;
                // A number that doesn't parse fails its case's condition and lands here too:
                // "--seconds abc" is refused like an unknown name.
                default: return null;
            }
        }
        return options;
    }
}
