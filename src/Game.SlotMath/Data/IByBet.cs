namespace Game.Slots.Data;

/// <summary>A record for all bets that has maps of its own for each.</summary>
public interface IByBet
{
    /// <summary>In decimal text.</summary>
    IEnumerable<string> Bets { get; }

    void Move(string from, string to);
}
