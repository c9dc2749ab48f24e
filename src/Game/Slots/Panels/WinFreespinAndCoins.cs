/*
 * Holds separate panels for free spins and coins won together.
 */
namespace Game.Slots.Panels;

/// <inheritdoc cref="WinCoinsPanel"/>
public class WinFreespinAndCoins : Component
{
    public SpriteTextPanel? winFreespin, winCoins;
}
