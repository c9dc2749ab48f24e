namespace Themes.Links;

/// <summary>What free spins count, on a board in the place of the hint. At other times it is away.</summary>
public sealed class LinkSign : Component
{
    /// <summary>Makes room for it.</summary>
    public Node? hint;

    public void ShowFreeSpins(bool running)
    {
        Node.ActiveSelf = running;
        hint?.ActiveSelf = !running;
    }
}
