namespace Game.UI.Lists;

/// <inheritdoc/>
public sealed class ScrollViewLeftToRightPanel : ScrollViewPanel;
