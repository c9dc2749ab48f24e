using System.Diagnostics.CodeAnalysis;

namespace Engine.Objects;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface ILife
{
    bool Destroyed { get; }
}

public static class Life
{
    /// <summary>The one test for callbacks that come late: neither missing nor destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this ILife? thing) => thing is { Destroyed: false };

    /// <summary>The thing itself, or nothing once it was destroyed.</summary>
    public static T? Living<T>(this T? thing) where T : class, ILife => thing is { Destroyed: false } ? thing : null;
}
