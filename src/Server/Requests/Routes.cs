using System.Collections.Concurrent;

namespace Server.Requests;

/// <summary>
/// Every path that clients may post to. A file adds its own rows from a module initializer, so that a new path is one
/// new file.
/// </summary>
public static class Routes
{
    // Tests add paths while other servers run.
    private static readonly ConcurrentDictionary<string, Action<Call>> Table = new(StringComparer.Ordinal);

    public static void Add(string path, Action<Call> handle)
    {
        if (!Table.TryAdd(path, handle)) throw new ArgumentException($"The path \"{path}\" is taken.");
    }

    internal static bool Knows(string path) => Table.ContainsKey(path);

    internal static Action<Call> Find(string path) => Table[path];
}
