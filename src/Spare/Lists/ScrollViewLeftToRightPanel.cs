namespace Spare.Lists;

/// <inheritdoc/>
public sealed class ScrollViewLeftToRightPanel : ScrollViewPanel;
