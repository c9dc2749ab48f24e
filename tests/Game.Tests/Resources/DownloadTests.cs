/*
 * Tests single downloads and the manager's queues against the server of FileHost. The usual course
 * is to put files on the server, hand the manager a list of their digests, change or break
 * something, and load. Results are judged by the data, by what is left on the device and by the
 * requests in Asked, which show whether something was fetched again. The last test instead sets
 * the clock back to let cached files expire.
 */
using Game.Core;
using Game.Dialogs;
using Game.Resources;

namespace Game.Tests.Resources;

public class DownloadTests : FileHost
{
    const string Name = "Machines/fox";

    /// <summary>
    /// The 100 bytes all differ, so a piece joined at the wrong place would be noticed.
    /// </summary>
    static readonly byte[] Content = [.. Enumerable.Range(0, 100).Select(i => (byte)i)];

    /// <summary>One try of its own: the framework would hide what it does with repeated ones.</summary>
    WebRequestLoadFile Load(string name = Name)
    {
        // A name that is not in the list gets "none" as its hash, which leads to the version error
        // tested below.
        var manager = ResourceManager.Instance;
        var load = WebRequestLoadFile.LoadFile(manager.GetUrl(name), name,
            manager.GetResourceInfo(name)?.GetHash() ?? "none");
        Stage.Routines.Start(load.SendWebRequest());
        Until(() => load.isDone);
        return load;
    }

    /// <summary>
    /// Empties the record as it is read, so each check sees just the requests made since the last
    /// one.
    /// </summary>
    string Taken()
    {
        var text = string.Join(", ", Asked);
        Asked.Clear();
        return text;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_broken_download_goes_on_where_it_stopped(bool knowsRanges)
    {
        KnowsRanges = knowsRanges;
        Files[Name] = Content;
        ResourceManager.Instance.OnRemoteVesionLoad(List());
        // The first GET breaks off after 40 of the 100 bytes. The queue is then empty, so the next
        // one is sent in full.
        Cuts.Enqueue(40);
        Assert.StartsWith("url  ", Load().error);
        // The part stays on the device, for the next try to go on from.
        Assert.Equal(40, new FileInfo(OnDevice(Name)).Length);
        Taken();
        Assert.Equal(Content, Load().data);
        // The game asks for the rest in both cases. A server without ranges sends the whole file
        // again, and the 40 bytes must then not be put in front of it.
        Assert.Equal("HEAD Machines/fox, GET Machines/fox bytes=40-", Taken());
        Assert.Equal(Content, Load().data);
        Assert.Equal("", Taken()); // Now it comes from the device.
    }

    [Fact]
    public void Only_files_that_match_the_list_are_kept()
    {
        Files[Name] = Content;
        ResourceManager.Instance.OnRemoteVesionLoad(List());
        // The list still has the digest of the old content, so these three bytes don't match and
        // nothing may stay on the device.
        Files[Name] = [1, 2, 3];
        Assert.Equal("file  error", Load().error);
        Assert.False(File.Exists(OnDevice(Name)));
        Assert.Equal("file version error  ", Load("Machines/owl").error);

        // A new version in the list replaces what is on the device.
        Files[Name] = Content;
        Assert.Equal(Content, Load().data);
        Files[Name] = [4, 5];
        // The list now has version 3, above the default 2, and the digest of the new bytes.
        ResourceManager.Instance.OnRemoteVesionLoad(List(3));
        Assert.Equal([4, 5], Load().data!);

        // So does the server's file one that was damaged on the device.
        File.WriteAllBytes(OnDevice(Name), [4, 6]);
        Assert.Equal([4, 5], Load().data!);
    }

    [Fact]
    public void Two_who_want_one_file_get_it_by_one_download()
    {
        Files[Name] = Content;
        ResourceManager.Instance.OnRemoteVesionLoad(List());
        var got = new List<int>();
        // Both ask before the game takes a step, so the second finds the first download
        // unfinished. A failure would add 0 to the results.
        for (var i = 0; i < 2; i++)
            ResourceManager.Instance.LoadResourceName(Name,
                (ok, request) => got.Add(ok ? request!.GetDownLoadData()!.Length : 0));
        Until(() => got.Count == 2);
        Assert.Equal([100, 100], got);
        Assert.Equal("HEAD Machines/fox, GET Machines/fox", Taken());
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_failure_is_told_to_a_player_who_still_waits(bool waits, int told)
    {
        var notices = Stage.Root.Add("Notices").Add<Notices>();
        Files[Name] = Content;
        ResourceManager.Instance.OnRemoteVesionLoad(List());
        // The file is listed but gone, so the load fails after it has begun.
        Files.Remove(Name);
        bool? loaded = null;
        // The answer of "wanted" decides whether the failure opens a dialog; the callback gets
        // false either way.
        ResourceManager.Instance.LoadResourceName(Name, (ok, _) => loaded = ok, oopstRetry: true, wanted: () => waits);
        Until(() => loaded != null);
        Assert.Equal((false, told), (loaded, notices.Told));
    }

    /// <summary>
    /// Counts the calls instead of opening a dialog.
    /// </summary>
    sealed class Notices : GameDialogManager
    {
        public int Told { get; private set; }

        public override void OpenOOPSTDialog(object? baseRequest) => Told++;
    }

    [Fact]
    public void No_name_leads_out_of_the_folder()
    {
        foreach (var name in new[] { "../a", "a/../../b", "/etc/a", "a//b", "C:/a", "a\\..\\b", "" })
            Assert.False(ResourceManager.IsInside(name), name);
        // Both files are listed and forced, but the bad name must be reported without a request
        // for it.
        Files["../evil"] = Files["good"] = Content;
        ResourceManager.Instance.OnRemoteVesionLoad(List(change: (_, info) => info.f = true));
        Until(() => ResourceManager.Instance.isForceLoadComplete);
        Assert.Equal("HEAD good, GET good", Taken());
        Assert.Contains(TakeErrors(), e => e.Contains("../evil"));
    }

    [Fact]
    public void What_play_needs_comes_first_and_a_missing_file_holds_up_nothing()
    {
        foreach (var name in new[] { "AssetBundles/Android/late", "AssetBundles/Android/event", "lost", "plain",
            "other" })
            Files[name] = Content;
        // "lost" is the one file that the list itself forces, and it is taken away after the list
        // is made.
        Files[ResourceManager.resourceVersion] = List(change: (name, info) => info.f = name == "lost");
        Files.Remove("lost");
        var manager = ResourceManager.Instance;
        // "Late" is first asked for as needed and then moved to the background, so it must not
        // delay the end of the forced loading. "other" is never asked for.
        manager.ForceLoadNormal("plain");
        manager.ForceLoadBundle("Event");
        manager.ForceLoadBundle("Late");
        manager.BackLoadBundle("Late");
        var (loaded, progress) = ("", 0f);
        Stage.Bus.Listen<string>(ResourceManager.BackLoadBundleLoadedMsg, name => loaded = name);
        Stage.Routines.Start(manager.Load());
        Until(() =>
        {
            // Progress may stand still but never fall, even as files are added or missed.
            Assert.True(manager.progess >= progress);
            progress = manager.progess;
            return manager.isForceLoadComplete;
        });
        // The missing file counts as done: progress reaches 1 and nothing is marked as failed.
        Assert.Equal((1, false), (manager.progess, manager.isFailed));
        Assert.True(manager.IsBundleFileLoad("event"));
        Assert.False(manager.IsBundleFileLoad("late"));
        Until(() => loaded != "");
        Assert.Equal("AssetBundles/Android/late", loaded);
        // The order is the list, the forced bundle, the plain file and then the background bundle.
        // "lost" has no GET at all.
        Assert.Equal(["GET AndroidresourceVersion.txt", "GET AssetBundles/Android/event", "GET plain",
            "GET AssetBundles/Android/late"], Asked.Where(a => a.StartsWith("GET")));
    }

    [Theory]
    [InlineData(-1, "old kept")]
    [InlineData(60, "kept")]
    public void Files_expire_when_they_have_not_been_used_for_long(int minutes, string left)
    {
        Configure($"{{'Resource': {{'DeleteRes': {minutes}}}}}");
        var book = CustomCaching.Instance;
        // Sets the clock back by 3,700,000 ms, a little over 61 minutes, so the files noted below
        // are older than the limit of 60 once the time is put right.
        ServerTime.SetNowLocalAndServerTime(SystemTime.Now, TimeUtils.CurrentTimeMilliSeconds() - 3_700_000);
        foreach (var name in new[] { "old", "kept" })
        {
            ResourceManager.Write(name, Content);
            // Only "old" may be deleted for its age; "kept" outlasts the limit, and with -1
            // nothing expires.
            book.AssetLoadedWithPara(name, "h", deleteWhenTimeOut: name == "old");
        }
        ServerTime.SetNowLocalAndServerTime(SystemTime.Now, TimeUtils.CurrentTimeMilliSeconds());
        book.CheckBundleIsOverTime();
        // A file counts as left only if the book knows it and it is on the device.
        Assert.Equal(left, string.Join(' ',
            new[] { "old", "kept" }.Where(n => book.IsCaching(n, "h") && File.Exists(OnDevice(n)))));
        // The same name with another hash counts as not cached.
        Assert.Equal(0, book.AssetCachingState("kept", "other"));
    }
}
