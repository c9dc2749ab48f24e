namespace Server.Events.PickAdventure;

/// <summary>The score is the keys.</summary>
public sealed class PickAdventureState : EventState
{
    /// <summary>States of an urn: the pharaoh waits in it, it is shut, a cat has chased him, it is open.</summary>
    public const int Blocked = -1, Shut = 0, Chased = 1, Opened = 2;

    /// <summary>From 1; one beyond the last while an award waits.</summary>
    public int Level = 1, Node = 1;

    public int Cats;

    /// <summary>The urns of this room.</summary>
    public List<int> Picks = [];

    /// <summary>The share by which finds have raised this level's coins.</summary>
    public double Addition;

    /// <summary>The symbol on each cell of the respins' grid; 0 for none.</summary>
    public List<int> Held = [.. new int[15]];

    /// <summary>Respins.</summary>
    public int Left;

    /// <summary>One of them goes for a waiting pharaoh at once.</summary>
    public void AddCats(int count)
    {
        Cats += count;
        if (Cats < 1 || Picks.IndexOf(Blocked) is not (>= 0 and var urn)) return;
        Picks[urn] = Chased;
        Cats--;
    }
}
