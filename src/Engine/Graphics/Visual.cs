using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A component that has a say in how its node and what lies below it are drawn.</summary>
public abstract class Visual : Component;
