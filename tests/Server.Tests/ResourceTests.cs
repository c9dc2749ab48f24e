/*
 * Runs the game's resource loading against a live server, to see what is downloaded and what is
 * kept between starts. Each test goes through two rounds with a new GameClient on the same data. A
 * round signs up, runs the manager's Load routine to its end and then asks for resources. Answers
 * come through callbacks, so client.Until has to drive the client until they are in.
 */
using Game.Data;
using Game.Network;
using Game.Resources;

namespace Server.Tests;

public sealed class ResourceTests : ClientFixture
{
    [Fact]
    public void A_machine_is_downloaded_once_and_stays_for_the_next_start()
    {
        for (var start = 0; start < 2; start++)
        {
            using var client = new GameClient(_server.Live, _data);
            Assert.True(client.SignUp(), string.Join('\n', client.Errors));
            var manager = ResourceManager.Instance;
            client.Stage.Routines.Start(manager.Load());
            Assert.True(client.Until(() => manager.isForceLoadComplete));
            Assert.True(AssetBundleManager.SetSourceAssetBundleURL());
            // The first start must find nothing in the cache, the second what the first has left
            // there. This is asked before LoadAssetBundle, which would blur the difference.
            Assert.Equal(start == 1, AssetBundleManager.IsCustomCaching("CloverKettle"));

            byte[]? machine = null;
            bool? loaded = null;
            manager.LoadResourceName("Machines/cloverkettle", (_, request) => machine = request?.GetDownLoadData());
            AssetBundleManager.LoadAssetBundle("CloverKettle", null, ok => loaded = ok);
            Assert.True(client.Until(() => loaded != null && machine != null));
            Assert.True(loaded);
            Assert.IsType<Dict>(Json.Parse(DESUtil.Decrypt(machine!, TestServer.FileKey)));
            Assert.NotEmpty(AssetBundleManager.GetLoadedAssetBundle("cloverkettle", out _)!.Bundle.AssetNames);
            Game.Platform.QuillmoreSdkObject.Instance.OnApplicationPause(true);
        }
    }

    [Fact]
    public void What_a_new_version_of_the_game_brings_is_downloaded_whatever_its_date()
    {
        var file = Path.Combine(_server.ResourceFolder, "news.txt");
        // The second text bears the earlier date, 2020 after 2021, so a client that fetched just
        // what is newer by date would still show "old".
        foreach (var (text, year) in new[] { ("old", 2021), ("new", 2020) })
        {
            // The file is written between stop and start, so that the new server finds it there
            // from its beginning.
            _server.Restart(() =>
            {
                Directory.CreateDirectory(_server.ResourceFolder);
                File.WriteAllText(file, text);
                File.SetLastWriteTimeUtc(file, new(year, 1, 1));
            });
            using var client = new GameClient(_server.Live, _data);
            Assert.True(client.SignUp(), string.Join('\n', client.Errors));
            var manager = ResourceManager.Instance;
            client.Stage.Routines.Start(manager.Load());
            Assert.True(client.Until(() => manager.isForceLoadComplete));

            string? found = null;
            // A missing request gives an empty text rather than null. So the wait below ends, and
            // the comparison shows the failure.
            manager.LoadResourceName("news.txt", (_, request) => found = request?.GetDownLoadText() ?? "");
            Assert.True(client.Until(() => found != null));
            Assert.Equal(text, found);
        }
    }
}
