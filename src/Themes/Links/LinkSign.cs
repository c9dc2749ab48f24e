namespace Themes.Links;

/// <summary>The sign beside three reels. In free spins its child "Free" takes the place of its "Base".</summary>
public sealed class LinkSign : Component
{
    [Child("Base")] Node usual = null!;
    [Child("Free")] Node free = null!;

    public void ShowFreeSpins(bool running) => (usual.ActiveSelf, free.ActiveSelf) = (!running, running);
}
