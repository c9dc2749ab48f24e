namespace Spare.Tools;

public static class UriHelper
{
    /// <summary>The file that an address names, still percent-encoded.</summary>
    public static string GetFileName(string url) =>
        new Uri(url).AbsolutePath is var path ? path[(path.LastIndexOf('/') + 1)..] : "";
}
