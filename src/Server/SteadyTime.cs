namespace Server;

/// <summary>
/// The game's time is the computer's clock, but it never goes back. Where that does, the game goes on from where it was,
/// at the usual pace, until the clock is there again. Nothing else asks what the clock did.
/// </summary>
/// <param name="kept">What <see cref="Kept"/> was when the game was left.</param>
/// <param name="zone">The <see cref="Zone"/> of a game that begins.</param>
public sealed class SteadyTime(TimeProvider computer, string? kept = null, TimeSpan zone = default) : TimeProvider
{
    private readonly Lock gate = new();

    /// <summary>The last moment that the game has seen, and what the computer's clock showed then.</summary>
    private DateTimeOffset seen = DateTimeOffset.FromUnixTimeMilliseconds(Read(kept, 0)),
        shown = DateTimeOffset.FromUnixTimeMilliseconds(Read(kept, 1));

    /// <summary>
    /// The game has a time zone of its own, in which its days turn at midnight: how far it is ahead of UTC. It never
    /// changes, so that each day has 24 hours.
    /// </summary>
    public TimeSpan Zone { get; } = kept == null ? zone : TimeSpan.FromMilliseconds(Read(kept, 2));

    /// <summary>To be saved with the players.</summary>
    public string Kept
    {
        get
        {
            lock (gate)
                return string.Join(' ', seen.ToUnixTimeMilliseconds(), shown.ToUnixTimeMilliseconds(),
                    (long)Zone.TotalMilliseconds);
        }
    }

    /// <summary>The time in the game's <see cref="Zone"/>, which server and game take for UTC.</summary>
    public override DateTimeOffset GetUtcNow()
    {
        lock (gate)
        {
            var now = computer.GetUtcNow() + Zone;
            var passed = now > shown ? now - shown : TimeSpan.Zero;
            // A clock that is put right leaps to about the game's time: those years haven't passed.
            if ((now - seen).Duration() > passed) seen += passed;
            else if (now > seen) seen = now;
            shown = now;
            return seen;
        }
    }

    /// <summary>Earlier versions have kept less.</summary>
    private static long Read(string? kept, int part) =>
        long.Parse(kept?.Split(' ').ElementAtOrDefault(part) ?? "0", null);
}
