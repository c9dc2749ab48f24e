namespace Engine.Screens;

/// <summary>A place in a text file of the content folder.</summary>
public readonly record struct Spot(string File, int Line)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}" : File;
}

/// <summary>A mistake in a content file. The rest of the file is used all the same.</summary>
public sealed record Problem(Spot Spot, string Text)
{
    public override string ToString() => $"{Spot}: {Text}";
}

/// <summary>Content that can't be used or only in part; the message names each mistake with its place.</summary>
public sealed class ContentException(IReadOnlyCollection<Problem> problems)
    : Exception(string.Join("\n", problems.Select(p => p.ToString())))
{
    public IReadOnlyCollection<Problem> Problems { get; } = problems;
}
