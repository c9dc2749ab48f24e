namespace Engine.Controls;

/// <summary>Where a value grows to.</summary>
public enum Direction { Right, Up, Left, Down }
