/*
 * Checks rewarded videos and what surrounds them: loading, the adverts in lobby and machine,
 * letters that offer a video, the spins earned by watching, and the list of other games. Most
 * tests play a whole game through PlayedGame.Run and click by node path. Limits and networks are
 * set by writing into the live QMConfig data, and events by changing the server's setup, after
 * which the game has to restart to see them.
 */
using Game.Actions;
using Game.Ads;
using Game.Core;
using Game.Data;
using Game.Lobby;
using Game.Slots.Data;
using Server.Features;
using Spare.Adverts;

namespace Game.Tests.Videos;

public sealed class AdTests
{
    static readonly Seat Viewer = Seat.Seasoned with { Events = ["Videos"] };

    /// <summary>
    /// Lets the tests write JSON with single quotes. Every one of them is replaced, so a text with
    /// an apostrophe would break.
    /// </summary>
    static Dict Tree(string text) => Json.ParseDict(text.Replace('\'', '"'))!;

    [Fact]
    public void A_show_waits_for_a_network_whose_loads_fail() => PlayedGame.Run(Viewer, game =>
    {
        // Has to be in place before the handler below is made.
        QMConfig.Instant.Data!["AdServer"] = Tree(
            "{'CompanySet': {'Test': {'Enable': true}}, 'FailCool': 5, "
                + "'Reward': [{'ADCompany': 'Vungle'}, {'ADCompany': 'Test'}]}");
        var videos = new AdRewardHandler(AdManager.GetInstance());
        var (paid, waited, seen) = (0, 0, 0);
        videos.customAdHandler = new AdHandler { handleUserEarnedReward = (_, _) => seen++ };
        for (var shown = 1; shown <= 8; shown++)
        {
            // Counts the shows that begin with nothing loaded. Show must still lead to the dialog
            // and pay exactly once, so both counters keep step with the loop.
            if (!videos.IsLoadAd()) waited++;
            videos.Show(new QMAction().SetOnComplete(() => paid++), AdUse.GetUseItem(AdUse.WatchAVideo)!);
            game.Meet("TestRewardDialog");
            game.CloseDialogs();
            Assert.Equal((shown, shown), (paid, seen));
        }
        // At least two shows had to wait, or the test would have proved nothing; at least one did
        // not, so loading does recover.
        Assert.InRange(waited, 2, 7);
    });

    /// <summary>After weeks of videos at a low level, and at the list's end: that one is in no lobby yet.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(100)]
    public void Adverts_are_for_machines_that_are_open_to_the_player(int watched) => PlayedGame.Run(
        Viewer with { Level = 30 }, game =>
        {
            SharedPrefs.SetInt("AdvertTurn", watched);
            game.Click("LobbyVideoButton/Offer");
            game.Meet("AdvertDialog");
            var title = game.Text("AdvertDialog/ContentPanel/Title");
            var machine = DataConfigManager.GetInstance().slotOrderMachineConfigs
                .Find(machine => MachineArt.Of(machine.name).Title == title);
            // A title that belongs to no machine in the list becomes int.MaxValue and fails, as
            // does a machine above level 30.
            Assert.InRange(machine?.requiredLevel ?? int.MaxValue, 0, 30);
        });

    [Fact]
    public void Who_enters_a_machine_right_after_a_purchase_is_soon_offered_its_video() => PlayedGame.Run(Viewer,
        static game =>
        {
            game.Buy("Shop_0_99");
            game.Enter();
            game.Until(() => game.Shows("Video/Offer"), most: 15);
        });

    [Fact]
    public void A_purchase_leaves_the_machines_video_and_takes_the_lobbys_for_this_visit() => PlayedGame.Run(Viewer,
        static game =>
        {
            game.Enter();
            // One point short of the next level, so that the single spin below raises it. The
            // offer has to outlast both the purchase and the new level.
            game.Server.Setup.Change(game.Uid,
                static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            var level = GroupConfig.levelData.lv;
            game.Buy("Shop_0_99");
            game.Spin();
            Assert.Equal(level + 1, GroupConfig.levelData.lv);
            game.Click("Video/Offer");
            game.Meet("AdvertDialog");

            // One purchase in the machine and one in the lobby: together they keep the lobby's
            // offer away for the 15 s that are watched.
            game.Buy("Shop_0_99");
            game.GoToLobby();
            game.Buy("Shop_0_99");
            game.CloseDialogs();
            Assert.False(game.Within(15, () => game.Shows("LobbyVideoButton/Offer")));
            // It leaves no gap in its row.
            Assert.Same(game.Find("LobbyVideoButton").Parent,
                game.Find("BottomBar/Pendants").Children.Last(static place => place.Children.Count > 0));
            // Entering a machine and coming back begins a new visit, and the offer is there again.
            game.Enter();
            game.GoToLobby();
            Assert.True(game.Shows("LobbyVideoButton/Offer"));
        });

    [Fact]
    public void Letters_offer_a_video_say_when_there_is_none_and_run_out() => PlayedGame.Run(Viewer, game =>
    {
        game.Server.Setup.Change(game.Uid, call =>
        {
            ServerEvents.Add(call, "video",
                Tree("{'Result': 'Empty', 'TriggerPoint': 'AtOnce', 'Para': {"
                    + "'inbox': {'Priority': 99, 'prefab': 'Card', 'adapter': 'WatchAd', 'content': 'Win {0}'}, "
                    + "'ButtonAction': {'Type': 'WatchAdAction'}}}"));
            // This letter ends after 600,000 ms, ten minutes, so the eleven skipped below outlast
            // it. Only the first piece is interpolated and needs doubled braces.
            ServerEvents.Add(call, "late",
                Tree($"{{'Result': 'Empty', 'TriggerPoint': 'AtOnce', 'EndTime': {call.Now + 600_000}, 'Para': {{"
                    + "'inbox': {'prefab': 'Game', 'showEndTime': true}, "
                    + "'ButtonAction': {'Type': 'AddCoin', 'Para': {'Count': 9}}}}"));
        });
        // The events were added behind the game's back; it learns of them when it signs in again.
        game.Restart();
        game.CloseDialogs();
        var coins = game.Coins;
        game.Click("BtnMail");
        Assert.Equal("Win 4,000,000", game.Text("InboxItem_Card/Text"));
        game.Find("InboxItem_Game/ExpireTime");
        game.Skip(TimeSpan.FromMinutes(11));
        game.Until(() => !game.Shows("InboxItem_Game"));
        // The letter would have given 9 coins. It is gone without paying them, also by the
        // server's account.
        Assert.Equal(coins, game.Server.Setup.Read(game.Uid).Coins);

        // With room for one video, the advert that is opened and closed below uses up the day. The
        // second click on the same letter therefore opens its tip instead of another advert.
        QMConfig.Instant.GetDictionaryValue("AdServer")!["RewardTotalLimit"] = 1L;
        game.Click("InboxItem_Card/BtnAccept");
        game.Meet("AdvertDialog");
        game.Click("AdvertDialog/BtnClose");
        game.Wait(1);
        game.Click("InboxItem_Card/BtnAccept");
        Assert.True(game.Find("InboxItem_Card/TipPanel").Get<Game.UI.Tips.TipPanel>()!.open);
    });

    /// <summary>Videos that are watched elsewhere count for the day's limit too.</summary>
    [Fact]
    public void No_spins_are_promised_for_videos_that_come_only_tomorrow() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["Videos"] }, static game =>
    {
        const string special = "SpecialRewardsMainDialog/ContentPanel/";
        QMConfig.Instant.GetDictionaryValue("AdServer")!["RewardTotalLimit"] = 3L;
        game.Click("LobbyVideoGiftsButton/Offer");
        game.Meet("SpecialRewardsMainDialog");
        Assert.Equal("1 FREE SPIN", game.Text(special + "SpinLeftPanel"));
        game.CloseDialogs();
        // Lowered before the lobby's video is watched, so that this one video fills the day's
        // limit. The spin already promised must survive that, and no further one may be promised
        // after it.
        QMConfig.Instant.GetDictionaryValue("AdServer")!["RewardTotalLimit"] = 1L;
        game.Click("LobbyVideoButton/Offer");
        game.WatchVideo();
        game.Click("WatchAnotherVideoDialog/ContentPanel/BtnAcceptCollect");
        game.CloseDialogs();
        game.Click("LobbyVideoGiftsButton/Offer");
        game.Meet("SpecialRewardsMainDialog");
        Assert.Equal(("SPIN", "1 FREE SPIN"), (game.Text(special + "BtnSpin"), game.Text(special + "SpinLeftPanel")));
        game.Click(special + "BtnSpin");
        game.Click("SpecialRewardsSettlementDialog/ContentPanel/BtnAccept");
        // Shows is asked first, so the text is read only when the button is there.
        game.Until(() => game.Shows(special + "BtnSpin") && game.Text(special + "BtnSpin") == "TOMORROW");
        Assert.Equal("0 MORE TODAY", game.Text(special + "SpinLeftPanel"));
    });

    [Fact]
    public void Other_games_are_listed_only_with_an_icon_from_their_own_folder() => PlayedGame.Run(Seat.Newcomer,
        game =>
    {
        var folder = Directory.CreateDirectory(Path.Combine(Platform.Device.Current.DataPath, "icons")).FullName;
        var picture = Directory.EnumerateFiles(Path.Combine(Engine.Files.Content.Root, "pictures"), "*.png",
            SearchOption.AllDirectories).First();
        // The second picture lands beside the folder, not in it: it exists, and only its place can
        // rule it out. File.Copy does not overwrite, so the device's folder has to be fresh.
        foreach (var name in new[] { "Dice.png", "../Outside.png" }) File.Copy(picture, Path.Combine(folder, name));
        game.Stage.SetService(Support.Samples.SampleScreens.Open());
        QMAdsGO.Instance.ShowMoregame();
        // Before InitMoreGame has supplied any games, the call opens nothing.
        Assert.False(game.Shows("MoreGames"));

        // One game has its icon in the folder, one has it outside, and one has none at all. Only
        // the first may get a card.
        QMAdsGO.Instance.InitMoreGame([.. new[] { "Dice", "../Outside", "Missing" }
            .Select(name => Tree($"{{'BundleId': 'other', 'AppName': '{name}'}}"))], folder);
        QMAdsGO.Instance.ShowMoregame();
        var card = Assert.Single(game.Find("MoreGames/ScrollView/Viewport/Content").Children);
        Assert.Equal("Dice", card.Get<Engine.Graphics.Label>("AppName")!.Text);
        game.Click("MoreGames/BtnClose");
        game.Wait(0.3);
        Assert.False(game.Shows("MoreGames"));
    });
}
