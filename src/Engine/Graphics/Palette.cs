namespace Engine.Graphics;

/// <summary>
/// Three colours and their kin, from which a style that names "light", "main" or "deep" takes its own.
/// </summary>
public sealed record Palette(string Name)
{
    public Colour Light { get; init; } = new(0xC9A6FF);
    public Colour Main { get; init; } = new(0x6C35D0);
    public Colour Deep { get; init; } = new(0x280D6B);

    /// <summary>Pay lines.</summary>
    public Colour Accent { get; init; } = new(0xFFD752);

    /// <summary>Edge and middle of a reel's strip.</summary>
    public Colour ReelEdge { get; init; } = new(0x3B1204);
    public Colour ReelMiddle { get; init; } = Colour.White;

    /// <summary>The picture that stands for it, as of an event.</summary>
    public string Picture { get; init; } = "";

    public static readonly Palette Default = new("");

    public Colour Role(string role) => role switch
    {
        "light" => Light,
        "main" => Main,
        "deep" => Deep,
        "accent" => Accent,
        "edge" => ReelEdge,
        "middle" => ReelMiddle,
        "shade" => ReelEdge * ReelEdge * ReelEdge * new Colour(0.45f, 0.45f, 0.45f),
        _ => throw new FormatException($"'{role}' is no colour and no role of a palette"),
    };
}
