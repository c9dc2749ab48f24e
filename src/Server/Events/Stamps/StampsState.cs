namespace Server.Events.Stamps;

public sealed class StampsState : EventState
{
    /// <summary>Those of the card, then those that wait for the next; 1 is a diamond stamp.</summary>
    public List<int> Stamps = [];

    /// <summary>What the purchase behind each stamp adds to the pools.</summary>
    public List<long> Coins = [];

    /// <summary>So many were there before the last purchase.</summary>
    public int Seen;

    public int Multiplier = 1;

    /// <summary>Spins since the last diamond wedge.</summary>
    public int Misses;

    public bool Introduced;
}
