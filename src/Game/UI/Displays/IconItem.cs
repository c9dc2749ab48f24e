namespace Game.UI.Displays;

/// <summary>Where an icon's template lies, and its place among others.</summary>
public sealed record IconItem(int Priority, string ResourcePath, string BundleName);
