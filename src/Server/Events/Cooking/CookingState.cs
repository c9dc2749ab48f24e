namespace Server.Events.Cooking;

/// <summary>The score is the currency, the points are those of the dishes.</summary>
public sealed class CookingState : EventState
{
    /// <summary>From 0.</summary>
    public int Round, Level;

    public int WildBaskets, OrdersGiven;
    public bool LevelAwardWaits, RoundAwardWaits;
    public List<string> Cooked = [];
    public Dictionary<string, int> Materials = [];

    public void Add(string material, int count) => Materials[material] = Materials.GetValueOrDefault(material) + count;
}
