using System.Globalization;

namespace Game.Slots.Data;

/// <summary>
/// Progress that may keep something for each bet. What was kept for a bet that can't be chosen any more goes to one
/// that can, and all that a machine has kept for a bet goes there together.
/// </summary>
public abstract class BetProgress(string key) : Progress(key)
{
    private (long Number, string Text) _bet = (0, "0");
    private long _settled;

    /// <summary>The player's bet in decimal text.</summary>
    public string Bet
    {
        get
        {
            var bet = Services.Player.currentBetNumber;
            if (bet != _bet.Number) _bet = (bet, Text(bet));
            return _bet.Text;
        }
    }

    private protected static string Text(long bet) => bet.ToString(CultureInfo.InvariantCulture);

    /// <summary>By bets in decimal text, and perhaps by names of the machine's own.</summary>
    private protected abstract IEnumerable<string> Names { get; }

    /// <summary>There is no more in the record than in a new one.</summary>
    private protected abstract bool IsNew(string name);

    /// <summary>Whatever the machine's records of this bet hold, none of it was won.</summary>
    internal virtual bool Frees(string name) => false;

    private protected abstract void Move(string from, string to);

    /// <summary>Two records of this kind can become one, so that nothing of either is lost.</summary>
    private protected virtual bool CanJoin => false;

    /// <summary>Instead of <see cref="Move"/> where there is a record already.</summary>
    private protected virtual void Join(string from, string to) => Move(from, to);

    /// <summary>Looks for such bets whenever the machine is opened or the player's bet has changed.</summary>
    private protected void Settle()
    {
        var bet = Services.Player.currentBetNumber;
        if (_settled == bet) return;
        var machine = Services.Progress.Values.OfType<BetProgress>().Append(this).Distinct().ToList();
        foreach (var progress in machine) progress._settled = bet;
        if (Services.WinnerClub is { IsWinnerClubMachine: true }) return;

        var ladder = Services.Bets.Open;
        var lost = machine.SelectMany(static progress => progress.Names).Distinct()
            .Select(static name => long.TryParse(name, CultureInfo.InvariantCulture, out var of) ? of : 0)
            .Except(ladder).Where(of => of > 0 && of != bet && !HoldsNone(machine, of)).OrderDescending().ToList();
        if (lost.Count == 0) return;

        // The ladder has caught up with an Ultra Bet, and that has risen. At a higher bet than it was filled with, the
        // record would make coins out of nothing.
        foreach (var old in lost.Intersect(Services.UltraBet.Former()).Where(old => old <= ladder[^1]))
            if (ladder.LastOrDefault(step => step <= old && IsFree(step)) is > 0 and var step) Pass(old, step);

        // A level-up has taken the lowest bet off the ladder.
        if (lost.Find(of => of < Math.Min(bet, ladder[0])) is > 0 and var gone && IsFree(ladder[0]))
            Pass(gone, ladder[0]);

        bool IsFree(long of) => HoldsNone(machine, of)
            || machine.TrueForAll(progress => progress.CanJoin || progress.IsNew(Text(of)));

        // Stored together and at once: whichever the machine saves next, none is doubled.
        void Pass(long from, long to)
        {
            if (HoldsNone(machine, to)) machine.ForEach(progress => progress.Move(Text(from), Text(to)));
            else machine.ForEach(progress => progress.Join(Text(from), Text(to)));
            machine.ForEach(static progress => progress.Save());
        }
    }

    /// <summary>The open machine has something that was won at this bet.</summary>
    internal static bool Keeps(long bet) => !HoldsNone([.. Services.Progress.Values.OfType<BetProgress>()], bet);

    private static bool HoldsNone(List<BetProgress> machine, long bet) =>
        machine.Exists(progress => progress.Frees(Text(bet)))
        || machine.TrueForAll(progress => progress.IsNew(Text(bet)));

    /// <summary>A used record may keep its names, with counts that have gone back to 0 and empty lists.</summary>
    private protected static bool HoldsNothing<T>(T record) where T : new()
    {
        var text = Json.Write(record);
        return text == Json.Write(new T()) || Empty(Json.Parse(text));

        static bool Empty(object? value) => value switch
        {
            Dict members => members.Values.All(Empty),
            List<object?> items => items.TrueForAll(Empty),
            _ => value is null or false or 0L or 0.0 or "",
        };
    }
}
