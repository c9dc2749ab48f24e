using Engine.Graphics;
using Engine.Input;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <inheritdoc cref="WinCoinsPanel"/>
public class WinFreespin : Component
{
    public SpriteTextPanel? winFreespins;
}
