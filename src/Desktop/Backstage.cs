/*
 * Starts a LocalServer on a pool thread and hands it out only through the finished start task.
 * Until Start has been called and its task has succeeded, Setup and Now are null, Zone is zero and
 * Ready refuses. Ready also refuses while Trouble has something to tell; the action in that answer
 * either starts a new attempt or marks the restore as told.
 */
using Game.Core;
using Game.Platform;
using Server;

namespace Desktop;

/// <summary>The game's own server. It starts while the window opens, and the game's sign-up waits for it.</summary>
sealed class Backstage(Options options) : IDisposable
{
    readonly ServerOptions _options =
        ServerOptions.Of(Engine.Files.Content.Root, Path.Combine(options.Data, "server")) with
        {
            Log = Console.Error.WriteLine, Greets = options.Greets, Clock = options.Time, Seed = options.Seed,
            Zone = ServerOptions.ZoneFor(TimeZoneInfo.Local),
        };
    Task<LocalServer>? _start;
    bool _restoreTold;

    /// <summary>
    /// Result neither blocks nor throws here, as it is read only after success.
    /// </summary>
    LocalServer? Running => _start is { IsCompletedSuccessfully: true } ? _start.Result : null;

    public Setup? Setup => Running?.Setup;

    public DateTime? Now => Running?.Now;

    public TimeSpan Zone => Running?.Zone ?? default;

    /// <summary>Also after a failure.</summary>
    public void Start() => _start = Task.Run(() =>
    {
        var server = new LocalServer(_options);
        try
        {
            server.Start();
            return server;
        }
        catch (Exception e)
        {
            _options.Log($"The game's server can't start: {e.Message}");
            throw;
        }
    });

    /// <summary>Asked by the game before it signs up.</summary>
    public bool Ready()
    {
        // A restored backup holds the sign-up back too, until its OK sets _restoreTold.
        if (Running is not { } server || Trouble() != null) return false;
        QuillmoreSettings.Url = server.Url;
        return true;
    }

    /// <summary>Why the server can't start, or that it had to go back to a backup.</summary>
    public Trouble? Trouble()
    {
        // The task wraps what was thrown in an AggregateException. A new attempt replaces the
        // task, so the old failure is no longer told.
        if (_start?.Exception?.InnerException is { } failure)
        {
            if (failure is not InvalidDataException)
                return Game.Platform.Trouble.Unsaved(_options.DataFolder, Start);
            const string what = "Your saved game is damaged, and so is its backup. To begin anew, move away the folder";
            return new("CAN’T START", $"{what}\n{_options.DataFolder}", "TRY AGAIN", Start);
        }
        if (!_restoreTold && Running?.RestoredFrom is { } made)
        {
            var text = FormattableString.Invariant(
                $"Your saved game was damaged. It goes on from its backup of {made:MMMM d}, {made:HH:mm}.");
            return new("GAME RESTORED", text, "OK", () => _restoreTold = true);
        }
        return null;
    }

    public void Dispose()
    {
        // Waits for a start under way, so that its server is disposed too. Unlike Wait, WaitAny
        // doesn't rethrow a failed start.
        if (_start != null) Task.WaitAny(_start);
        Running?.Dispose();
    }
}
