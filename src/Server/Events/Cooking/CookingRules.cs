namespace Server.Events.Cooking;

public sealed class CookingRules : EventRules
{
    /// <summary>The spin tasks that pay the currency, in turns.</summary>
    public List<TaskRow> Orders = [];

    /// <summary>The materials that baskets count as tools; all others are ingredients.</summary>
    public List<string> Tools = [];

    /// <summary>How much likelier a basket holds what the level still lacks.</summary>
    public double Lacking = 1;

    /// <summary>The share that the basket booster adds.</summary>
    public double BasketBoost;

    /// <summary>Hourly bonuses for each material that is left at a level's end, and the least for all.</summary>
    public double Leftover, LeastLeftover;

    public int FirstWildBaskets, WheelGems, DashSteps = 1;

    /// <summary>The boosters are on sale for so many days before the end.</summary>
    public double SaleDays;
}
