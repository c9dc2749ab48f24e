/*
 * Tests how bundles are loaded, shared and released, against the file server of FileHost. Start
 * publishes a manifest of bundles and their needs and waits for the forced downloads;
 * SetSourceAssetBundleURL then makes the bundles known, and Load notes in _ended how each request
 * ended. Loads and unloads are counted, so a bundle stays while a user or a dependent bundle still
 * holds it. The last test uses no server files, but picks screen templates by bundle name.
 */
using System.IO.Compression;
using System.Text;
using Engine.Screens;
using Game.Data;
using Game.Network;
using Game.Resources;

namespace Game.Tests.Resources;

public class BundleTests : FileHost
{
    const string Folder = ResourceManager.bundlePath;

    /// <summary>
    /// One for all: an archive holds the time at which it was made, so a second one would have another digest.
    /// </summary>
    static readonly byte[] Archive = Pack();

    static byte[] Pack()
    {
        // The archive writes its directory when it is disposed, so the bytes may be taken only
        // after the inner using has ended.
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true)) archive.CreateEntry(
            "pictures/a.png");
        return bytes.ToArray();
    }

    /// <summary>Starts the game with these bundles on the server; "fox:base,lost" needs two others.</summary>
    void Start(params string[] bundles)
    {
        var manifest = new Dict();
        foreach (var text in bundles)
        {
            // "fox:base,lost" gives the name "fox" and the needs "base" and "lost"; a text without
            // a colon is a name with no needs.
            var (name, needs) = text.Split(':') is [var first, var rest] ? (first, rest.Split(',')) : (text, []);
            Files[Folder + name] = Archive;
            manifest[name] = new Dict { ["hash"] = DESUtil.GetMD5(Files[Folder + name]),
                ["needs"] = new List<object?>(needs) };
        }
        // The manifest goes in before List is called, because the list takes the digests of the
        // files present at that moment.
        Files[ResourceManager.bundleVersionFile] =
            Encoding.UTF8.GetBytes(new Dict { ["bundles"] = manifest }.ToString());
        // Only the manifest is marked for forced loading; the bundles wait until a test asks for
        // them.
        Files[ResourceManager.resourceVersion] =
            List(change: (name, info) => info.f = name == ResourceManager.bundleVersionFile);
        // Removed after the list is made, so "lost" is promised with a digest but the server
        // answers 404.
        Files.Remove(Folder + "lost");
        Stage.Routines.Start(ResourceManager.Instance.Load());
        Until(() => ResourceManager.Instance.isForceLoadComplete);
    }

    /// <summary>
    /// Holds the name as it was asked for and the result, in the order in which the loads ended.
    /// </summary>
    readonly List<string> _ended = [];

    void Load(string name, Action<float>? progress = null) =>
        AssetBundleManager.LoadAssetBundle(name, progress, ok => _ended.Add($"{name} {ok}"));

    [Fact]
    public void A_bundle_comes_with_what_it_needs_and_goes_with_its_last_user()
    {
        Start("fox:base", "base");
        Load("Fox"); // Waits until the bundles are known.
        Assert.True(AssetBundleManager.SetSourceAssetBundleURL());
        // The load was asked for as "Fox", so names are compared without regard to case.
        Assert.True(AssetBundleManager.IsLoading("fox"));
        Load("fox"); // Joins.
        Until(() => _ended.Count == 2);
        // The bundle is already there, so this load ends within the call and needs no waiting.
        Load("fox");
        Assert.Equal(["Fox True", "fox True", "fox True"], _ended);
        Assert.True(AssetBundleManager.IsLoaded("base") && AssetBundleManager.IsCustomCaching("fox"));
        // Three loads, one download.
        Assert.Equal(1, Asked.Count(a => a.StartsWith("GET " + Folder + "fox")));

        // Three loads need three unloads. "base" was never asked for by itself, yet it stays as
        // long as "fox" and goes with it.
        for (var users = 3; users > 0; users--)
        {
            Assert.True(AssetBundleManager.IsLoaded("fox") && AssetBundleManager.IsLoaded("base"));
            AssetBundleManager.UnloadAssetBundle("fox");
        }
        Assert.False(AssetBundleManager.IsLoaded("fox") || AssetBundleManager.IsLoaded("base"));
    }

    [Fact]
    public void What_several_bundles_need_stays_for_the_last_of_them()
    {
        // The chain is owl, fox, base, and cat needs base as well. Unloading "owl" releases "fox"
        // too, but "base" remains for "cat".
        Start("owl:fox", "fox:base", "cat:base", "base");
        AssetBundleManager.SetSourceAssetBundleURL();
        Load("owl");
        Load("cat");
        Until(() => _ended.Count == 2);
        AssetBundleManager.UnloadAssetBundle("owl");
        Assert.False(AssetBundleManager.IsLoaded("fox"));
        Assert.NotNull(AssetBundleManager.GetLoadedAssetBundle("cat", out _));
        AssetBundleManager.UnloadAssetBundle("cat");
        Assert.False(AssetBundleManager.IsLoaded("base"));
    }

    [Fact]
    public void A_bundle_that_needs_a_lost_one_ends_with_an_error_and_can_be_tried_again()
    {
        Start("fox:lost", "lost");
        AssetBundleManager.SetSourceAssetBundleURL();
        Load("fox");
        Until(() => _ended.Count == 1);
        Assert.Null(AssetBundleManager.GetLoadedAssetBundle("fox", out var error));
        Assert.Contains("lost", error);
        // These are the same bytes from which the list took its digest, so the second try passes
        // the check.
        Files[Folder + "lost"] = Archive;
        Load("fox");
        Until(() => _ended.Count == 2);
        Assert.Equal(["fox False", "fox True"], _ended);
        Assert.All(TakeErrors(), error => Assert.Contains("lost", error));
    }

    [Fact]
    public void A_spoilt_manifest_is_replaced_by_the_last_good_one()
    {
        Start("fox");
        // Spoils the copy on the device after it was loaded. The bundles must still be known, at
        // the price of exactly one reported error.
        File.WriteAllText(OnDevice(ResourceManager.bundleVersionFile), "no manifest");
        Assert.True(AssetBundleManager.SetSourceAssetBundleURL());
        Assert.True(AssetBundleManager.HasFile("fox"));
        Assert.Contains("Bad JSON", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_bundle_has_its_own_template_or_the_common_one()
    {
        var folder = Directory.CreateDirectory(OnDevice("screens")).FullName;
        File.WriteAllText(Path.Combine(folder, "PrizeDialog.xml"), "<Dialog tag=\"common\"/>");
        File.WriteAllText(Path.Combine(folder, "RedFox.PrizeDialog.xml"), "<Dialog tag=\"fox\"/>");
        Stage.SetService(new ScreenLibrary(folder, Vocabulary.Standard));
        // Gives the node's name and tag, or an empty text if there is no template. The tag tells
        // which of the two files was used.
        string Made(string bundle, string path) =>
            ResourceManager.LoadFromBundleFirstObject(path, bundle) is { } node ? $"{node.Name} {node.Tag}" : "";
        // The file says "RedFox" and the bundle "redfox", so case doesn't matter here either.
        // "BlueOwl" has no template of its own and gets the common one.
        Assert.Equal("PrizeDialog fox", Made("redfox", "redfox/Dialog/PrizeDialog"));
        Assert.Equal("PrizeDialog common", Made("BlueOwl", "PrizeDialog"));
        Assert.Equal("", Made("redfox", "redfox/Dialog/OtherDialog"));
    }
}
