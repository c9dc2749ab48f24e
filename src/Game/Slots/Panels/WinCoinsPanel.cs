using Engine.Graphics;
using Engine.Input;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Numbers in digits of a machine's own, for those who fill them.</summary>
public class WinCoinsPanel : Component
{
    public SpriteTextPanel? winCoins;
}
