namespace Server.Events.DefendFarm;

public sealed class DefendFarmRules : EventRules
{
    public int Cows = 6;

    /// <summary>From one attack to the next.</summary>
    public double Minutes = 3;

    /// <summary>Paid spins at the usual bet that charge one defence, and how much faster a booster spin does.</summary>
    public double Spins = 20, Boost = 2;

    /// <summary>What each cow that is left brings, and what comes on top when none is lost.</summary>
    public List<object?> Cow = [], Herd = [];
}
