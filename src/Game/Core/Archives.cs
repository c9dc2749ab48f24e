/*
 * Unpacks zip archives, packs and unpacks compressed tar archives, and takes file names out of
 * addresses. UnZip stores the downloaded bytes before it reads them back as an archive.
 * CreateTarGZ_FromDirectory walks the source tree through AddDirectoryFilesToTar, which picks
 * files by a list of paths, and ExtractTGZ reverses the packing. The helpers keep no state between
 * calls, and errors from the file system reach the caller.
 */
using System.Formats.Tar;
using System.IO.Compression;

namespace Game.Core;

/// <summary>
/// The class has the same name as the library's ZipFile, which is why that one is written with its
/// full namespace inside.
/// </summary>
public static class ZipFile
{
    /// <summary>Writes the archive to the path and unpacks it beside itself. Entries that would leave that folder are skipped.</summary>
    public static void UnZip(string filePath, byte[] data)
    {
        var folder = Path.GetFullPath(Path.GetDirectoryName(Path.GetFullPath(filePath))!);
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(filePath, data);
        using var archive = System.IO.Compression.ZipFile.OpenRead(filePath);
        foreach (var entry in archive.Entries)
        {
            var target = Path.GetFullPath(Path.Combine(folder, entry.FullName));
            // GetFullPath has already resolved any "..", so a prefix test is enough. The separator
            // matters: without it, a folder /data/a would also accept /data/ab/x.
            if (!target.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) || entry.FullName.Contains("__MACOSX", StringComparison.Ordinal)) continue;
            // A zip entry with an empty Name stands for a folder, as its full name ends in a
            // slash.
            if (entry.Name == "")
            {
                Directory.CreateDirectory(target);
                continue;
            }
            // An archive need not list a folder before the files in it.
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            entry.ExtractToFile(target, overwrite: true);
        }
    }
}

/// <summary>Folders in compressed tar archives.</summary>
public static class Utility_ZipCommands
{
    /// <param name="inPackageFiles">Full paths: a listed file goes in, and a listed folder with the files directly in it.</param>
    public static void CreateTarGZ_FromDirectory(string tgzFilename, string sourceDirectory, ICollection<string> inPackageFiles)
    {
        // Disposal runs in reverse order, so the tar and gzip endings are written before the file
        // closes.
        using var file = File.Create(tgzFilename);
        using var zip = new GZipStream(file, CompressionLevel.Optimal);
        using var tar = new TarWriter(zip);
        AddDirectoryFilesToTar(tar, Path.GetFullPath(sourceDirectory), sourceDirectory, inPackageFiles, allIn: false);
    }

    /// <summary>Nothing is written outside the folder.</summary>
    public static void ExtractTGZ(string gzArchiveName, string destFolder)
    {
        Directory.CreateDirectory(destFolder);
        using var file = File.OpenRead(gzArchiveName);
        using var zip = new GZipStream(file, CompressionMode.Decompress);
        TarFile.ExtractToDirectory(zip, destFolder, overwriteFiles: true);
    }

    /// <summary>
    /// The flag allIn covers the files directly in this folder and isn't passed down: an inner
    /// folder has to be listed itself. Paths are compared as Directory.GetFiles returns them,
    /// beginning with the source directory as it was given, so the list must use the same form.
    /// Folders get an entry even if none of their files do.
    /// </summary>
    static void AddDirectoryFilesToTar(TarWriter tar, string root, string folder, ICollection<string> listed, bool allIn)
    {
        // The root's relative path is ".", and it gets no entry of its own.
        if (Path.GetRelativePath(root, folder) is not "." and var name) tar.WriteEntry(folder, Plain(name) + "/");
        foreach (var file in Directory.GetFiles(folder).Order(StringComparer.Ordinal))
        {
            if (file.EndsWith(".DS_Store", StringComparison.Ordinal) || file.EndsWith(".meta", StringComparison.Ordinal)) continue;
            if (allIn || listed.Contains(file)) tar.WriteEntry(file, Plain(Path.GetRelativePath(root, file)));
        }
        foreach (var inner in Directory.GetDirectories(folder).Order(StringComparer.Ordinal)) AddDirectoryFilesToTar(tar, root, inner, listed, listed.Contains(inner));
    }

    /// <summary>
    /// Tar names use forward slashes, whatever separator the platform has.
    /// </summary>
    static string Plain(string path) => path.Replace('\\', '/');
}

/// <summary>
/// A path of /a/b%20c.zip gives b%20c.zip, and one that ends in a slash gives an empty name. A
/// query isn't part of AbsolutePath, so it is left out.
/// </summary>
public static class UriHelper
{
    /// <summary>The file that an address names, still percent-encoded.</summary>
    public static string GetFileName(string url) => new Uri(url).AbsolutePath is var path ? path[(path.LastIndexOf('/') + 1)..] : "";
}
