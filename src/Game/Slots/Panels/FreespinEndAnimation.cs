using Engine.Controls;
using Engine.Graphics;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <inheritdoc cref="FreespinStartAnimation"/>
public class FreespinEndAnimation : FreespinStartAnimation;
