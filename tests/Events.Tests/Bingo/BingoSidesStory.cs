/*
 * Plays one long session through everything beside the card, with the same player throughout. The
 * steps in Play build on each other: Download ends in the lobby, Earn enters a machine and wins a
 * ball, Boost, FinishDash and Rank start from the open card, and RunOut spends what is left and
 * leaves it. Climb and LastDay then need the lobby. Call plays a ball for FinishDash and RunOut,
 * and Pay confirms a purchase for Boost and Climb.
 */
using Engine.Input;
using Events.Bingo;
using Game.Account;
using Game.Actions;
using Game.Features.Entry;
using Game.Resources;
using Server.Events.Bingo;
using Server.Features;

namespace Events.Tests.Bingo;

/// <summary>
/// All around bingo's card: its buttons, boosters, the dash, the leaderboard and the ladder of coupons.
/// </summary>
public sealed class BingoSidesStory : StoryTest
{
    /// <summary>
    /// The event's button in the lobby and the one beside the reels. Paths to their labels and
    /// badges are built from these.
    /// </summary>
    const string Lobby = "LobbyBingoGameButton", Rail = "SlotBingoGameButton";

    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["Bingo"] };

    static BingoGameManager Bingo => BingoGameManager.Instance;

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("BingoGameWildDialog", "OpenBingoGameWildDialog"),
        new("BingoGameDashDialog", "OpenBingoGameDashDialog"),
    ];

    protected override void Play(PlayedGame game)
    {
        Download(game);
        foreach (var banner in new[] { "BingoDashAd", "BingoSpecialAd", "BingoRankAd" })
        {
            // Waits for each banner's turn, so the pictures don't depend on which one is shown
            // first.
            game.Until(() => game.Shows(banner));
            game.Wait(1);
            game.Picture(banner);
        }
        Earn(game);
        game.Click(Rail);
        game.Meet<BingoGameMainPanelDialog>();
        Boost(game);
        FinishDash(game);
        Rank(game);
        RunOut(game);
        game.GoToLobby();
        Climb(game);

        // Has to stay last, as it moves the time past the end of the event.
        LastDay(game);
    }

    /// <summary>
    /// Pretends that the event's bundle is still being loaded by changing the list of versions and
    /// sending the loader's messages by hand.
    /// </summary>
    static void Download(PlayedGame game)
    {
        var (files, bundle) =
            (ResourceManager.Instance.localVersion!.versionDict, ResourceManager.AddBundlePath("BingoGameMain"));
        // With this entry the bundle counts as missing. The message after it makes the button look
        // at the list again.
        files[bundle] = new() { m = "missing" };
        game.Stage.Bus.Send(ResourceManager.BackLoadBundleLoadedMsg, bundle);
        // Only the first message may show: 0.375 becomes 37%, cut off and not rounded to 38. The
        // 0.9 belongs to another file, and the later 0.2 would take the bar backwards.
        foreach (var (file, part) in new[] { (bundle, 0.375f), ("another", 0.9f), (bundle, 0.2f) })
            game.Stage.Bus.Send(ResourceManager.BackLoadBundleLoadingProgressMsg, file, part);
        // A tap during the loading opens nothing, hence the count of 0 dialogs below.
        game.Click(Lobby);
        Assert.Equal(("37%", 0), (game.Text(Lobby + "/PercentText"), game.Dialogs.Count));
        game.Wait(2);
        game.Picture("download");
        // The entry goes before the message is sent, since the same message with the entry in
        // place left the button loading.
        files.Remove(bundle);
        game.Stage.Bus.Send(ResourceManager.BackLoadBundleLoadedMsg, bundle);
        game.Click(Lobby);
        game.Meet<BingoGameLevelAwardDialog>();
        // Level 2 isn't finished yet, so a tap on level 3 gives only the tip.
        game.Click("Level_3/LockPanel");
        game.Wait(0.3);
        game.Picture("locked");
        Assert.Equal("Finish level 2 first", game.Text("Level_3/LockPanel/Tip/Animation/Text"));
        game.CloseDialogs();
        Assert.True(game.Shows("LobbyPanel/Pier"));
    }

    static void LastDay(PlayedGame game)
    {
        // After 6.5 days the event is in its last day and says so. The further day at the end
        // takes it past its close, and both ways in must be gone from the lobby.
        game.Restart(days: 6.5);
        game.Meet("BingoGameLastChanceDialog");
        game.Click("BingoGameLastChanceDialog/ContentPanel/BtnAccept");
        game.Meet<BingoGameMainPanelDialog>();
        game.CloseDialogs();
        Assert.True(game.Shows("LobbyPanel/Pier"));
        game.Picture("last day");
        game.Enter();
        game.GoToLobby();
        game.Skip(days: 1);
        Assert.False(game.Shows(Lobby) || game.Shows("LobbyPanel/Pier"));
    }

    static void Earn(PlayedGame game)
    {
        game.Enter();
        // Kept for the whole step: the badge has to show this number until the ball has landed,
        // and one more afterwards.
        var balls = Bingo.GetGameCardCount();
        game.Spin();
        game.Wait(0.15);
        game.Picture("balls fly");
        game.Wait(2);
        // While no ball is won the button shows the progress as a whole percentage, cut off: 0.456
        // reads 45. If the first spin already won a ball, -1 is compared and the test fails.
        Assert.Equal((long)(Bingo.GetGameCardCollectProgress() * 100), Bingo.GetGameCardCount() == balls
            ? game.Number(Rail + "/Text") : -1);
        game.SpinUntil(() => Bingo.GetGameCardCount() > balls);
        // The reply is there, the reels still turn.
        Assert.Equal($"{balls}", game.Text(Rail + "/RedPoint"));
        // The count is ahead of the button; its "win" trigger marks the moment when the ball is
        // shown.
        game.Until(() => game.Find(Rail).Get<SlotIndieGameButton>()!.currentTrigger == "win");
        game.Wait(0.2);
        game.Picture("a new ball");
        game.Meet("BingoGameStartDialog");
        game.CloseDialogs();
        game.FinishSpin();
        // Exactly one ball more, so finishing the spin mustn't count it again.
        Assert.Equal(balls + 1, game.Number(Rail + "/RedPoint"));
    }

    static void Boost(PlayedGame game)
    {
        var balls = Bingo.GetGameCardCount();
        foreach (var offer in new[] { "BingoChestBoosterPanel", "BingoSuperBallCallPanel" })
        {
            game.Click("Ledge/BallBooster");
            game.Meet("BingoGameBuffDialog");
            // The number of balls is read from the offer before it is bought and added up over
            // both, so the sum below holds whatever the offers contain.
            balls += (int)game.Number(offer + "/ContentPanel/BallCount");
            game.Click(offer + "/ContentPanel/BtnAccept");
            Pay(game);
            // The next turn taps the ledge of the card, which has to be back on top first.
            game.Meet<BingoGameMainPanelDialog>();
        }
        Assert.Equal(balls, Bingo.GetGameCardCount());
        // Minutes and seconds such as 59:07 pass, a time with hours such as 1:00:07 doesn't.
        Assert.Matches(@"^\d+:\d\d$", game.Text("Ledge/ChestBooster/Text"));
        Assert.Equal(25, game.Number("Ledge/SuperCalls/Badge"));
        game.Picture("boosters run");
    }

    static void FinishDash(PlayedGame game)
    {
        // Starts the dash, calls balls until its task can be collected, and takes the prize.
        game.Click("Ledge/BtnDash");
        game.Meet("BingoGameDashDialog");
        game.Click("BingoGameDashDialog/ContentPanel/BtnAccept");
        while (!Bingo.Dash.Task!.IsTaskCollect()) Call(game);
        game.Meet("BingoGameDashDialog");
        game.Picture("dash reached");
        // No button is clicked here: the space key alone has to lead on to the settlement.
        game.Input.Tap(Key.Space);
        game.Meet("BingoGameDashSettlementDialog");
        // The expected sum is worked out before the prize is taken. Single fails if the task has
        // no award of gems or more than one.
        var gems = UserProfile.Instance.gems + Bingo.Dash.Task.GetAwardNodeList().Single(award => award.Type == "Gems")
            .GetCountInLongType();
        game.Click("BingoGameDashSettlementDialog/ContentPanel/BtnAccept");
        game.Meet<BingoGameMainPanelDialog>();
        Assert.Equal((gems, true), (UserProfile.Instance.gems, Bingo.Dash.Task.IsTaskDone()));
        Assert.False(game.Shows("Ledge/BtnDash/Badge"));
    }

    static void Rank(PlayedGame game)
    {
        // The pool's coins may arrive later than the card, and comparing earlier could match a
        // zero with a zero.
        game.Until(() => BingoGameData.Instance.totalCoins > 0);
        game.Click("Ledge/BtnRank");
        game.Meet<BingoGameRankDialog>();
        Assert.Equal(BingoGameData.Instance.totalCoins, game.Number("PrizePoolPanel/Coins/Text"));
        Assert.True(game.Number("MyItem/Score") > 0);
        game.Click("MyItem/BtnBox");
        Assert.True(game.Number("RewardPanel/Coins/Text") > 0);
        game.Picture("own prize");
        // The reward panel goes away by itself; the tab is tapped only after that.
        game.Until(() => !game.Shows("RewardPanel/Coins"));
        game.Click("TabPrizes");
        game.Wait(0.2);
        game.Picture("prizes");
        game.Click("BingoGameRankDialog/Top/BtnInfo");
        game.Meet("BingoGameRankInfoDialog");
        // No close button is tapped, so Meet has to get past the info and the ranking to reach the
        // card.
        game.Meet<BingoGameMainPanelDialog>();
    }

    static void RunOut(PlayedGame game)
    {
        // The last ball may win more.
        do
        {
            // Sets the server to a single ball before each call, however many the game still
            // shows. The loop ends once a reply leaves none.
            game.Server.Setup.Change(game.Uid, call => FeatureTable.Get<BingoEvent>().StateOf(call)!.Score = 1);
            Call(game);
        }
        while (Bingo.HasGameCard());
        // This first dialog opens by itself after the last ball, the second one below is asked for
        // with the button that has taken the place of play.
        game.Meet("BingoGameBuffDialog");
        Assert.Equal("OUT OF BALLS!", game.Text("BingoGameBuffDialog/ContentPanel/Title"));
        game.Meet<BingoGameMainPanelDialog>();
        game.Click("Ledge/BtnPlay/BtnBuff");
        game.Meet("BingoGameBuffDialog");
        game.Click("BingoGameBuffDialog/ContentPanel/BtnAccept");
        // Accepting leads out of the event altogether, so the card has to close as well.
        game.Until(() => game.Dialogs.Count == 0);
    }

    static void Climb(PlayedGame game)
    {
        // Acts on the banner's entry directly instead of waiting until the carousel shows it.
        LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(0).Single(ad => ad.Prefab == "BingoSpecialAd").DoAction();
        game.Meet<BingoGameSpecialDialog>();
        // The second step can't be bought while the first is open. After the payment the first
        // shows as done and the second has its button.
        Assert.False(game.Shows("BIGGER01/ContentPanel/BtnAccept"));
        game.Click("BIGGER/ContentPanel/BtnAccept");
        game.Meet("ShopDialog");
        game.Click("Credits6/BuyBtn");
        Pay(game);
        game.Meet<BingoGameSpecialDialog>();
        game.Until(() => game.Shows("BIGGER01/ContentPanel/BtnAccept") && game.Shows("BIGGER/DonePanel"));
        game.Picture("second step");
        game.CloseDialogs();
    }

    /// <summary>
    /// Plays one ball and waits for its result, or returns early with the dash's dialog on top.
    /// </summary>
    static void Call(PlayedGame game)
    {
        game.Meet<BingoGameMainPanelDialog>();
        // A call that had to be asked for once more may still be shown, with what it has won.
        game.Until(() => Shown() || Bingo.DoPlay());
        // DoPlay has returned true by now, so the end of the request means that this ball is
        // settled.
        game.Until(() => Shown() || !Bingo.IsRequesting);

        // Whether the dash has been reached; other news is answered.
        bool Shown()
        {
            // Asked before anything is answered, because FinishDash wants to find this dialog
            // still open. The last element exists as long as the card is open.
            if (game.Dialogs[^1].Node.Name == "BingoGameDashDialog") return true;
            if (game.Dialogs[^1] is not BingoGameMainPanelDialog) game.Answer();
            return false;
        }
    }

    static void Pay(PlayedGame game)
    {
        game.Meet("LocalStoreDialog");
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        // Returns with the message of success still open; the callers get past it by meeting their
        // next dialog.
        game.Until(() => game.Dialogs is [.., var top] && top.Node.Name.Contains("Success"));
    }
}
