using System.Numerics;
using Engine.Animation;
using Engine.Controls;

namespace Game.UI.Lists;

/// <inheritdoc/>
public sealed class ScrollViewLeftToRightPanel : ScrollViewPanel;
