namespace Server.Events.PickAdventure;

public sealed class PickAdventureRules : EventRules
{
    public List<PickAdventureLevel> Levels = [];

    /// <summary>What an urn without the eye may hold: a "Find" with its "Count" and "Weight".</summary>
    public List<object?> Finds = [];

    /// <summary>What finished levels leave on the respins' grid: a "Symbol" and its "Weight".</summary>
    public List<object?> Scarabs = [];

    public int FirstCats;
}

public sealed class PickAdventureLevel
{
    /// <summary>The urns in each room. A level without rooms is played as respins.</summary>
    public List<int> Rooms = [];

    public int Scarabs;
}
