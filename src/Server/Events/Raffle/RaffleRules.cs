namespace Server.Events.Raffle;

public sealed class RaffleRules : EventRules
{
    public sealed class Prize
    {
        /// <summary>One ticket in so many wins it.</summary>
        public double OneIn;

        public List<object?> Reward = [];
    }

    /// <summary>The best first; a player wins one at most.</summary>
    public List<Prize> Prizes = [];
}
