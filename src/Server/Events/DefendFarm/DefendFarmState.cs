namespace Server.Events.DefendFarm;

/// <summary>The player's latest night on the farm.</summary>
public sealed class DefendFarmState : EventState
{
    /// <summary>When it began; 0 before the first.</summary>
    public long Begun;

    /// <summary>Attacks that are over; all of them between two nights.</summary>
    public int Round = DefendFarmEvent.Attacks;

    /// <summary>Of the last attack: 0 defended, 1 a cow lost, -1 none yet.</summary>
    public int Result = -1;

    public int Defences, BoosterSpins;
    public double Charge;

    /// <summary>Fixed as the night begins.</summary>
    public long CoinsPerCow;

    /// <summary>The cows on the farm, and those that the player has last seen there.</summary>
    public List<long> Cows = [], Seen = [];
}
