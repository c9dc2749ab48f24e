namespace Server.Events.Lotto;

/// <summary>The score is the player's stars.</summary>
public sealed class LottoState : EventState
{
    public int Level, Draws;

    /// <summary>By cell, when it is back in the pool.</summary>
    public List<long> Back = [0, 0, 0, 0, 0, 0, 0, 0, 0];
}
