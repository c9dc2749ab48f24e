namespace Engine.Objects;

/// <summary>
/// A field that holds a part of the component's own tree: the node at this path, or a component on it. Filled before
/// <see cref="Component.Created"/>. An array or list takes every component of its type at the path and below. A field
/// whose type allows null is optional; a missing child of any other is reported.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ChildAttribute(string path = "") : Attribute
{
    public string Path { get; } = path;
}
