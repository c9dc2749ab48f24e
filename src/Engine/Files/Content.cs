namespace Engine.Files;

/// <summary>
/// Where the game's content lies: beside the program, or in the folder "content" of the source tree above it.
/// </summary>
public static class Content
{
    static string? _root;

    public static string Root
    {
        get => _root ??= Search();
        set => _root = value;
    }

    /// <summary>The full path of a content file, from a name with "/" between folders.</summary>
    public static string File(string name) => Path.Combine(Root, name.Replace('/', Path.DirectorySeparatorChar));

    static string Search()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            var found = Path.Combine(at.FullName, "content");
            if (Directory.Exists(Path.Combine(found, "styles"))) return found;
        }
        throw new DirectoryNotFoundException($"No folder 'content' beside or above {AppContext.BaseDirectory}");
    }
}
