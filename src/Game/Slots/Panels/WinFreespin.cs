/*
 * Holds the panel for a number of free spins.
 */
namespace Game.Slots.Panels;

/// <inheritdoc cref="WinCoinsPanel"/>
public class WinFreespin : Component
{
    public SpriteTextPanel? winFreespins;
}
