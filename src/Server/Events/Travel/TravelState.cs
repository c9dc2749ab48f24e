namespace Server.Events.Travel;

/// <summary>The score is the way to the next chest.</summary>
public sealed class TravelState : EventState
{
    /// <summary>By rarity, the poorest first.</summary>
    public List<int> Boxes = [0, 0, 0, 0];

    /// <summary>The node is 6 while the level's award waits.</summary>
    public int Level = 1, Node = 1, Material;

    /// <summary>The player's journeys are counted from 1.</summary>
    public long Season = 1;

    public bool FinalPaid;
    public long FreeBoxAt;

    /// <summary>For each landmark that has a stage, when its next souvenir is ready.</summary>
    public List<long> SouvenirAt = [];
}
