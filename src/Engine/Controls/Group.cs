using Engine.Objects;

namespace Engine.Controls;

/// <summary>Rules for a whole part of the tree. Groups inside one another add up: alphas multiply, one "no" is enough.</summary>
public sealed class Group : Component
{
    /// <summary>0 is invisible, and what can't be seen takes no touches either.</summary>
    public float Alpha = 1;

    /// <summary>Off, the controls inside look and act as if each were switched off.</summary>
    public bool Interactable = true;

    /// <summary>Off, touches fall through to whatever lies behind.</summary>
    public bool Blocks = true;
}
