namespace Engine.Graphics;

/// <summary>Four bytes, each from 0 (off) to 255.</summary>
public static class Effects
{
    /// <summary>The page holds distances in its alpha, not a picture.</summary>
    public const uint Field = 0x000000FF;

    /// <summary>Colours turn to grays.</summary>
    public const uint Gray = 0x0000FF00;

    /// <summary>Only the picture's shape counts; the colour is the vertex's own.</summary>
    public const uint Flat = 0x00FF0000;
}
