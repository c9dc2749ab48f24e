/*
 * Plays through a player's videos in one go, where every step builds on the counts left by those
 * before it. An advert is closed unpaid, two videos are watched for coins, the day's cap is
 * reached in a machine, and a restart a day later frees videos again. Breaks covers the video that
 * comes unasked on the way to the lobby.
 */
using Game.Actions;
using Game.Ads;
using Game.Core;
using Game.Data;

namespace Game.Tests.Videos;

/// <summary>Videos for coins, their cap, and the adverts that nobody asks for.</summary>
public sealed class VideosStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Events = ["Videos"] };

    protected override void Play(PlayedGame game)
    {
        var (coins, reward) = (game.Coins, GroupConfig.levelData.adreward);
        Assert.Equal(reward, game.Number("LobbyVideoButton/Offer/Coins"));
        game.Picture("lobby");
        game.Click("LobbyVideoButton/Offer");
        game.Meet("AdvertDialog");
        game.CloseDialogs();
        game.Wait(1);
        Assert.Equal(coins, game.Coins);

        game.Do("OfferVideo");
        game.Meet("WatchAVideoDialog");
        game.Click("WatchAVideoDialog/ContentPanel/BtnAccept");
        game.WatchVideo();
        game.Meet("WatchAnotherVideoDialog");
        game.Click("WatchAnotherVideoDialog/ContentPanel/BtnAccept");
        game.WatchVideo();
        game.Click("WatchAnotherVideoDialog/ContentPanel/BtnAcceptCollect");
        // Two comparisons in one: the game shows two rewards more, and the server has the same
        // balance as the game.
        Assert.Equal((coins + 2 * reward, game.Coins), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));
        game.Meet("SpecialRewardsMainDialog");
        game.CloseDialogs();
        Assert.Equal("2/6", game.Text("LobbyVideoGiftsButton/Offer/Slider"));

        // The one that was left counts for the cap too.
        Section("AdServer")["RewardTotalLimit"] = 4L;
        game.Enter("OrchardRiot");
        game.Picture("machine");
        game.Click("Video/Offer");
        game.WatchVideo();
        game.Meet("WatchAnotherVideoDialog");
        // Two videos watched, one advert left and this one make four, so neither the dialog nor
        // the machine offers another.
        Assert.False(game.Shows("WatchAnotherVideoDialog/ContentPanel/BtnAccept") || game.Shows("Video/Offer"));
        game.CloseDialogs();
        Breaks(game);
        game.Restart(days: 1);
        Assert.True(IRewardVideos.Current.IsSatisfy("OtherReward"));
    }

    static void Breaks(PlayedGame game)
    {
        Assert.False(AdUse.GetUseItem("Break")!.Enable());
        Section("AdUse", "UseItems", "Break")["Enable"] = true;
        // Switching the break on is not enough; some time has to pass first, hence the six
        // minutes.
        Assert.False(AdUse.GetUseItem("Break")!.Enable());
        game.Skip(TimeSpan.FromMinutes(6));
        var coins = game.Coins;
        // The dialogs stay, since closing them could take away the video that is expected here.
        game.GoToLobby(closeDialogs: false);
        game.WatchVideo();
        game.CloseDialogs();
        Assert.Equal(coins, game.Coins);
        game.Buy("Shop_0_99");
        // A purchase puts an end to breaks, even though the setting is still on.
        Assert.False(AdUse.GetUseItem("Break")!.Enable());
        game.CloseDialogs();
    }

    /// <summary>
    /// Gives the game's own dictionary, so writing to it changes the running settings. The path has
    /// to exist.
    /// </summary>
    static Dict Section(params string[] path) => QMConfig.Instant.GetDictionaryValue(path)!;
}
