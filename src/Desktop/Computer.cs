using System.Globalization;

namespace Desktop;

/// <summary>What the program finds out about the machine that it runs on.</summary>
static class Computer
{
    /// <summary>The country of the user's language, such as "DE"; empty when nothing tells it.</summary>
    public static string Region
    {
        get
        {
            var known = RegionInfo.CurrentRegion.TwoLetterISORegionName;
            if (known.Length == 2 && known != "IV") return known;
            // Without the system's language data the setting itself still has it, as in "de_DE.UTF-8".
            var setting = Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all ? all : Environment.GetEnvironmentVariable("LANG") ?? "";
            return setting.IndexOf('_') is >= 0 and var cut && setting.Length >= cut + 3 ? setting.Substring(cut + 1, 2).ToUpperInvariant() : "";
        }
    }

    /// <summary>Takes a file for this program alone, until it ends in whatever way. Null when another one has it.</summary>
    public static IDisposable? Claim(string file)
    {
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }
}
