namespace Server.Live;

/// <summary>A task as rules describe it: <c>{ "type": "Win", "bets": 150, "reward": [...] }</c>.</summary>
public sealed class TaskRow
{
    /// <summary>One of <see cref="TaskKinds"/>.</summary>
    public string Type = "";

    /// <summary>The goal as a number ("targetx").</summary>
    public long Count;

    /// <summary>The goal as coins, in usual bets of the player's level.</summary>
    public double Bets;

    /// <summary>"targety": how often for "BiggerBet" and "BiggerWin", within how many spins for "WinInTime".</summary>
    public long Times;

    /// <summary>The only machine that counts; any when empty.</summary>
    public string Machine = "";

    /// <summary>The feature or symbol that the description names.</summary>
    public string Feature = "";

    public List<string>? SubType;

    /// <summary>The price of finishing it at once; 0 when that isn't offered.</summary>
    public long Gems;

    public List<object?> Reward = [];

    public long Goal(Call call) => Bets > 0 ? Levels.Round(Bets * Economy.Bets.Usual(call)) : Count;

    /// <exception cref="InvalidDataException">Nobody could finish it.</exception>
    public void Check()
    {
        if (!TaskKinds.Knows(Type)) throw new InvalidDataException($"no task is of the kind \"{Type}\".");
        if (Count <= 0 && Bets <= 0 && Times <= 0) throw new InvalidDataException($"a task \"{Type}\" has no goal.");
    }
}
