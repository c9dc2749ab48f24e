namespace Server.Events.Raffle;

public sealed class RaffleRules : EventRules
{
    /// <summary>For each of the section's "Prizes", the best first: one ticket in so many wins it.</summary>
    public List<double> OneIn = [];
}
