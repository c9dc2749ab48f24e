namespace Server.Events.Stamps;

public sealed class StampsState : EventState
{
    /// <summary>Those of the card, then those that wait for the next; 1 is a diamond stamp.</summary>
    public List<int> Stamps = [];

    /// <summary>What the purchase behind each stamp adds to the pools.</summary>
    public List<long> Coins = [];

    /// <summary>So many were there before the last purchase.</summary>
    public int Seen;

    /// <summary>Cards that are collected.</summary>
    public int Card;

    /// <summary>Drawn as soon as the card is full.</summary>
    public int? Wedge;

    /// <summary>Of this card's prize, and of the next one's.</summary>
    public int Multiplier = 1, NextMultiplier = 1;

    /// <summary>Spins since the last diamond wedge.</summary>
    public int Misses;

    public bool Introduced;
}
