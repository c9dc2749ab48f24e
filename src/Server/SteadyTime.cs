namespace Server;

/// <summary>
/// The game's time is the computer's clock, but it never goes back. Where that does, the game goes on from where it was,
/// at the usual pace, until the clock is there again. Nothing else asks what the clock did.
/// </summary>
/// <param name="kept">What <see cref="Kept"/> was when the game was left.</param>
public sealed class SteadyTime(TimeProvider computer, string? kept = null) : TimeProvider
{
    private readonly Lock gate = new();

    /// <summary>The last moment that the game has seen, and what the computer's clock showed then.</summary>
    private DateTimeOffset seen = Read(kept?.Split(' ')[0]), shown = Read(kept?.Split(' ')[^1]);

    /// <summary>To be saved with the players.</summary>
    public string Kept
    {
        get
        {
            lock (gate) return $"{seen.ToUnixTimeMilliseconds()} {shown.ToUnixTimeMilliseconds()}";
        }
    }

    public override DateTimeOffset GetUtcNow()
    {
        lock (gate)
        {
            var now = computer.GetUtcNow();
            var passed = now > shown ? now - shown : TimeSpan.Zero;
            // A clock that is put right leaps to about the game's time: those years haven't passed.
            if ((now - seen).Duration() > passed) seen += passed;
            else if (now > seen) seen = now;
            shown = now;
            return seen;
        }
    }

    private static DateTimeOffset Read(string? time) =>
        time == null ? default : DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(time, null));
}
