namespace Server.Events.Lotto;

/// <summary>The score is the player's stars.</summary>
public sealed class LottoState : EventState
{
    public int Level, Draws;

    /// <summary>Cells that are drawn and paid for, and wait for their claim.</summary>
    public List<int> Won = [];

    /// <summary>The grand jackpot of this board is claimed.</summary>
    public bool Cleared;

    /// <summary>By cell, when it is back in the pool.</summary>
    public List<long> Back = [0, 0, 0, 0, 0, 0, 0, 0, 0];
}
