namespace Game.Slots.Data;

/// <summary>
/// The bets that have filled a meter or a card, as they are stored. What it wins is paid by their average: so nobody
/// gains who raises his bet when it is nearly full.
/// </summary>
public class AverageBet
{
    public int spinCount;
    public long totalSpent;

    /// <summary>Counts a bet, once or for each thing that it has brought.</summary>
    public void Add(long bet, int count = 1) =>
        (spinCount, totalSpent) = (spinCount + count, totalSpent + count * bet);

    /// <summary>A record that was stored before it counted begins with what another has counted.</summary>
    public void AtLeast(AverageBet other)
    {
        if (spinCount < other.spinCount) (spinCount, totalSpent) = (other.spinCount, other.totalSpent);
    }

    /// <summary>0 when nothing has been counted.</summary>
    public long Get() => spinCount == 0 ? 0 : totalSpent / spinCount;

    /// <summary>The average; the count begins anew.</summary>
    public long Take()
    {
        var bet = Get();
        (spinCount, totalSpent) = (0, 0);
        return bet;
    }
}
