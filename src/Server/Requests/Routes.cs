namespace Server.Requests;

/// <summary>
/// Every path that clients may post to. A file adds its own rows from a module initializer, so that a new path is one
/// new file.
/// </summary>
public static class Routes
{
    private static readonly Dictionary<string, Action<Call>> Table = new(StringComparer.Ordinal);

    public static void Add(string path, Action<Call> handle) => Table.Add(path, handle);

    internal static bool Knows(string path) => Table.ContainsKey(path);

    internal static Action<Call> Find(string path) => Table[path];
}
