namespace Themes.Links;

/// <summary>What free spins count, on a board of its own. At other times it is away.</summary>
public sealed class LinkSign : Component
{
    /// <summary>Makes room for it.</summary>
    public Node? place;

    public void ShowFreeSpins(bool running)
    {
        Node.ActiveSelf = running;
        place?.ActiveSelf = !running;
    }
}
