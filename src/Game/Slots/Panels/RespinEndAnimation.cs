using Engine.Controls;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <inheritdoc cref="RespinStartAnimation"/>
public class RespinEndAnimation : RespinStartAnimation;
