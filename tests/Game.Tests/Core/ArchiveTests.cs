/*
 * Checks the archive helpers with real files, and the seeded random numbers against fixed values.
 * A zip built in memory is unpacked, then a folder of the result is packed as a tgz and unpacked
 * elsewhere, with Files listing what arrived.
 */
using System.IO.Compression;
using Game.Core;
using Game.Data;
using Game.Network;
using Spare.Tools;

namespace Game.Tests.Core;

public class ArchiveTests : CoreFixture
{
    [Fact]
    public void Archives_stay_inside_their_folder()
    {
        using var bytes = new MemoryStream();
        // The zip's directory is written on disposal, so this block must end before ToArray takes
        // the bytes.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var name in new[] { "a/b.txt", "__MACOSX/a/b.txt", "../out.txt", "/etc/out.txt" })
            {
                using var entry = new StreamWriter(zip.CreateEntry(name).Open());
                entry.Write(name);
            }
        }
        var target = Path.Combine(Folder, "zip");
        Spare.Tools.ZipFile.UnZip(Path.Combine(target, "pack.zip"), bytes.ToArray());
        // UnZip stores the bytes under the given path too, hence pack.zip beside the one entry
        // that was accepted.
        Assert.Equal(["a/b.txt", "pack.zip"], Files(target));

        var packed = Path.Combine(Folder, "pack.tgz");
        // A .meta file beside the text must not travel into the tgz.
        File.WriteAllText(Path.Combine(target, "a", "b.txt.meta"), "");
        Utility_ZipCommands.CreateTarGZ_FromDirectory(packed, target, [Path.Combine(target, "a")]);
        Utility_ZipCommands.ExtractTGZ(packed, Path.Combine(Folder, "tar"));
        Assert.Equal(["a/b.txt"], Files(Path.Combine(Folder, "tar")));
        Assert.Equal("pack.zip", UriHelper.GetFileName("https://x.example/files/pack.zip?v=3"));
    }

    /// <summary>
    /// Slashes and order are made uniform, so the expected lists hold on every system.
    /// </summary>
    static IEnumerable<string> Files(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/')).Order(StringComparer.Ordinal);

    [Fact]
    public void Seeded_numbers_are_fixed()
    {
        Assert.Equal((83534u, 1257272723u), (new NewRandom(0).GetUint(), new NewRandom(0x12345678).GetUint()));
        var random = new NewRandom(1);
        // The upper bound is exclusive: 14 is the highest number allowed.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(random.Next(5, 15), 5, 14));
    }
}
