using System.Numerics;

namespace Support.Tours;

/// <summary>What a node showed in the last frame.</summary>
sealed class Sighting
{
    public long Since, Last;
    public Vector2 Centre;

    /// <summary>It has been large and clear enough to be noticed.</summary>
    public bool Noticed;

    /// <summary>Changes when something above it comes, goes or is put in another order.</summary>
    public int Order;

    /// <summary>How bright and clear it was, 0 for what wasn't there.</summary>
    public Vector4 Light;

    /// <summary>Its part of the window.</summary>
    public Area Area;

    /// <summary>In square pixels.</summary>
    public float Size => Area.Width * Area.Height;

    /// <summary>Empty for text and glows, which cover nothing.</summary>
    public Image? Cover;

    /// <summary>What a cover shows.</summary>
    public (string Picture, string Style) Look;

    public UIDialog? Dialog;

    /// <summary>It belongs to the reels of a machine and what lies over them.</summary>
    public bool IsMachine;

    /// <summary>Its turn in the order of drawing, in this frame and in the one before.</summary>
    public int Turn, LastTurn;

    /// <summary>In this frame it came, went, or turned bright or dark.</summary>
    public bool IsCut;
}
