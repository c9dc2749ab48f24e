namespace Engine.Objects;

/// <summary>
/// Marks a property or a field that is not public as part of what a screen file may set and a copy keeps.
/// Public fields count without it; <see cref="KeepOutAttribute"/> takes one out.
/// </summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class SetAttribute : Attribute;

/// <summary>
/// A public field that belongs to the running object alone: no screen sets it and no copy takes it over.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeepOutAttribute : Attribute;
