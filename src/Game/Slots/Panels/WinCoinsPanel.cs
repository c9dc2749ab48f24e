namespace Game.Slots.Panels;

/// <summary>Numbers in digits of a machine's own, for those who fill them.</summary>
public class WinCoinsPanel : Component
{
    public SpriteTextPanel? winCoins;
}
