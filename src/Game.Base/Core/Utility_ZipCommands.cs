/*
 * Packs chosen files of a folder into a gzipped tar and unpacks such an archive again. Packing
 * walks the folder tree recursively, writing each subfolder's entry before its contents, with
 * names relative to the source folder.
 */
using System.Formats.Tar;
using System.IO.Compression;

namespace Game.Core;

/// <summary>Folders in compressed tar archives.</summary>
public static class Utility_ZipCommands
{
    /// <param name="inPackageFiles">Full paths: a listed file goes in, and a listed folder with the files directly in
    /// it.</param>
    public static void CreateTarGZ_FromDirectory(string tgzFilename, string sourceDirectory,
        ICollection<string> inPackageFiles)
    {
        using var file = File.Create(tgzFilename);
        using var zip = new GZipStream(file, CompressionLevel.Optimal);
        using var tar = new TarWriter(zip);
        // Listed paths are matched as text against paths that begin with sourceDirectory as
        // passed, so both must be spelled alike.
        AddDirectoryFilesToTar(tar, Path.GetFullPath(sourceDirectory), sourceDirectory, inPackageFiles, allIn: false);
    }

    /// <summary>Nothing is written outside the folder.</summary>
    public static void ExtractTGZ(string gzArchiveName, string destFolder)
    {
        // The tar extraction requires an existing target folder.
        Directory.CreateDirectory(destFolder);
        using var file = File.OpenRead(gzArchiveName);
        using var zip = new GZipStream(file, CompressionMode.Decompress);
        TarFile.ExtractToDirectory(zip, destFolder, overwriteFiles: true);
    }

    static void AddDirectoryFilesToTar(TarWriter tar, string root, string folder, ICollection<string> listed,
        bool allIn)
    {
        // The root's relative path is ".", which gets no entry; subfolders get one even when
        // nothing in them is listed.
        if (Path.GetRelativePath(root, folder) is not "." and var name) tar.WriteEntry(folder, Plain(name) + "/");
        foreach (var file in Directory.GetFiles(folder).Order(StringComparer.Ordinal))
        {
            if (file.EndsWith(".DS_Store", StringComparison.Ordinal)
                || file.EndsWith(".meta", StringComparison.Ordinal))
                continue;
            if (allIn || listed.Contains(file)) tar.WriteEntry(file, Plain(Path.GetRelativePath(root, file)));
        }
        // A listing isn't inherited: with "a" listed, "a/b/x" goes in only if "a/b" or the file
        // itself is listed too.
        foreach (var inner in Directory.GetDirectories(folder).Order(StringComparer.Ordinal))
            AddDirectoryFilesToTar(tar, root, inner, listed, listed.Contains(inner));
    }

    static string Plain(string path) => path.Replace('\\', '/');
}
