/*
 * Stores the archive's bytes as a file and then extracts from that file, which stays on disk until
 * a caller deletes it. Files already there are overwritten. Bytes that are no valid archive throw
 * only after they have been written.
 */
using System.IO.Compression;

namespace Spare.Tools;

public static class ZipFile
{
    /// <summary>
    /// Writes the archive to the path and unpacks it beside itself. Entries that would leave that folder are skipped.
    /// </summary>
    public static void UnZip(string filePath, byte[] data)
    {
        var folder = Path.GetFullPath(Path.GetDirectoryName(Path.GetFullPath(filePath))!);
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(filePath, data);
        using var archive = System.IO.Compression.ZipFile.OpenRead(filePath);
        foreach (var entry in archive.Entries)
        {
            var target = Path.GetFullPath(Path.Combine(folder, entry.FullName));
            // The added separator keeps a sibling such as "data2" from passing as part of "data".
            if (!target.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal)
                || entry.FullName.Contains("__MACOSX", StringComparison.Ordinal))
                continue;
            // An entry whose name ends in a slash is a folder and has an empty Name.
            if (entry.Name == "")
            {
                Directory.CreateDirectory(target);
                continue;
            }
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            entry.ExtractToFile(target, overwrite: true);
        }
    }
}
