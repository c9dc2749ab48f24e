namespace Support;

/// <summary>The names of awaited.txt: what may be asked for although it isn't built yet.</summary>
public static class Awaited
{
    public static IReadOnlySet<string> Names { get; } = File
        .ReadLines(Path.Combine(Engine.Files.Content.Root, "..", "tests", "Support", "awaited.txt"))
        .Select(static line => line.Trim()).Where(static line => line is not ("" or ['#', ..])).ToHashSet();
}
