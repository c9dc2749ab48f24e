namespace Server.Events.Travel;

public sealed class TravelRules : EventRules
{
    /// <summary>For one chest, at the usual bet.</summary>
    public double Spins = 10;

    public double FreeBoxHours = 4;

    /// <summary>What a point beyond the last bar pays, in hourly bonuses.</summary>
    public double SpareBrick;

    public List<Box> Boxes = [];

    public sealed class Box
    {
        public string Type = "";

        /// <summary>Its bricks.</summary>
        public int Least, Most;

        /// <summary>Among the chests of spins, and among the free ones.</summary>
        public double Weight, FreeWeight;

        /// <summary>A purchase from this price on brings one.</summary>
        public double Price;
    }
}
