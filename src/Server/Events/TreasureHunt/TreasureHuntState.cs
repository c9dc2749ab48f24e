namespace Server.Events.TreasureHunt;

/// <summary>The score is the dice.</summary>
public sealed class TreasureHuntState : EventState
{
    /// <summary>Where the piece stands; 0 is before the first node.</summary>
    public int Node;

    /// <summary>Rolls since the magic was last used.</summary>
    public int Magic;

    /// <summary>
    /// Nodes of this board that were emptied, that magic has put a box on, and whose box it has raised.
    /// </summary>
    public List<int> Collected = [], Placed = [], Upgraded = [];

    public List<HeldBox> Boxes = [];

    /// <summary>The numbers of the clown who holds the piece up; none while the way is free.</summary>
    public List<int> ClownNumbers = [];

    public int ClownHits;

    /// <summary>Where the move leads that a clown has stopped; 0 when none has.</summary>
    public int HeldUpTo;

    internal bool ClownBeaten => ClownNumbers.Count > 0 && ClownHits >= ClownNumbers.Count;
}

/// <summary>A box in a chest slot.</summary>
public sealed class HeldBox
{
    public int Slot;
    public string Type = "";

    /// <summary>When it opens; 0 until it is unlocked.</summary>
    public long End;
}
