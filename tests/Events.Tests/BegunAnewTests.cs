/*
 * Plays whole games against a server and checks what becomes of a prize when the game falls back
 * to its start-up screen before the player has been told of it. LoseConnection and a direct
 * LoadLoadingScene send the player back there within a session, while a killed restart cuts the
 * session off. Start is the common way back to the lobby and also checks that no window or sound
 * of the old session is left. Tells then reads the sum and makes sure that it is told only once.
 * The last two tests stop at the other side of this: nothing earned earlier may open over the
 * login panel.
 */
using Engine.Input;
using Game.Account;
using Game.Ads.Networks;
using Game.Audio;
using Game.Core;
using Game.Lobby;
using Server;

namespace Events.Tests;

/// <summary>What a player has earned when the game begins anew is paid, and told in the lobby.</summary>
public sealed class BegunAnewTests
{
    /// <summary>A notice comes, stays for so many seconds and is closed.</summary>
    static void LoseConnection(PlayedGame game, double open = 1.5)
    {
        // From here on replies are lost, until the field is set back to null below.
        game.Server.Faults = static _ => Fault.LoseReply;
        // Adding zero coins leaves the balance alone, so callers can still compare sums taken
        // before the loss.
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.activity);
        game.Until(() => game.Shows("OOPSTDialog"), 240);
        // The game runs on beneath the notice for this long. The wheel test passes 9 so that its
        // spin can end meanwhile.
        game.Wait(open);
        game.Input.Click(game.Find("OOPSTDialog/ContentPanel/BtnAccept"));
        game.Until(() => game.Scene == "Loading");
        // Replies must come through again before Start, whose login has to reach the lobby.
        game.Server.Faults = null;
        Start(game);
    }

    /// <summary>
    /// Goes from the start-up screen to the lobby as a guest. The caller must have set off the
    /// loading already, as this only waits for the button.
    /// </summary>
    static void Start(PlayedGame game)
    {
        game.Until(() => game.Shows("LoginPanel/GuestButton"));
        game.Errors.Forgive("");
        Assert.Empty(game.Dialogs);
        var sounds = AudioManager.Instance;
        // A player that still runs at volume zero is accepted; what counts is that nothing can be
        // heard, neither music nor effects.
        Assert.DoesNotContain([.. sounds.MusicAudioSourceQueue, .. sounds.EffectAudioSourceQueue],
            static player => player.Playing && player.Volume > 0);
        game.Wait(1);
        game.Input.Click("LoginPanel/GuestButton");
        game.Until(() => game.Scene == "Lobby");
    }

    /// <summary>
    /// The space before the sum keeps a longer number from passing: 500 isn't found in "You won
    /// 12,500 coins", though "500 coins" would be.
    /// </summary>
    static void Tells(PlayedGame game, long coins)
    {
        game.Meet<PlayedOutDialog>();
        Assert.Contains($" {coins:N0} coins", game.Text("PlayedOutDialog/ContentPanel/Text"));
        // The first name met after the clearing is left out, as it may be the dialog that is still
        // open. A later one would mean that the prize is told twice.
        game.Met.Clear();
        game.CloseDialogs();
        Assert.DoesNotContain("PlayedOutDialog", game.Met.Skip(1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_watched_video_pays(bool killed) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["Videos"] }, game =>
        {
            // Both are read before the offer is tapped, so the last check compares with a balance
            // free of the reward.
            var (before, reward) = (game.Coins, GroupConfig.levelData.adreward);
            game.Click("LobbyVideoButton/Offer");
            var video = game.Meet<AdvertDialog>();
            game.Until(() => video.Watched);
            // The break comes right after the video counts as watched, which leaves the game next
            // to no time to tell of the coins itself.
            game.Wait(0.05);
            if (killed) game.Restart(killed: true);
            else LoseConnection(game);
            Tells(game, reward);
            // Game and server must both have paid exactly once: from 1,000 coins and a reward of
            // 200 both reach 1,200, and a second payment would show as 1,400.
            Assert.Equal((before + reward, before + reward), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));
        });

    [Fact]
    public void A_bought_wheel_that_stops_under_the_notice_is_told() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30 }, static game =>
        {
            // The hourly wheel has to be played to its end first, because the wheel that is paid
            // for is offered only after its settlement.
            OpenWheel(game);
            game.Click(game.Meet("PowerWheelSaleDialog").BtnClose!.Node);
            game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
            game.Click("BtnStop");
            game.Click("SettlementPanel/ContentPanel/BtnAccept");
            game.Click("DealWheelDialog/ContentPanel/BtnCloseSure");
            game.Wait(1);
            game.Pay("CloseSurePanel/ContentPanel/BtnAccept");
            game.Click("DealWheelDialog/ContentPanel/BtnSpin");
            game.Wait(1);
            // The spin is a second old here, and the notice stays for nine more, so the wheel
            // stops behind it.
            LoseConnection(game, open: 9);
            // A bought prize is told by the purchase's own dialog, hence no call of Tells.
            game.Meet("PurchaseSuccessDialog");
        });

    [Fact]
    public void A_wheel_that_stops_as_its_window_leaves_is_told() => PlayedGame.Run(
        Seat.Seasoned with { Level = 15 }, static game =>
        {
            OpenWheel(game);
            var before = game.Coins;
            game.Find("HourlyWheelDialog");
            game.Wait(4);
            game.Input.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
            game.Wait(6);
            // Six seconds into the spin the game hasn't added the prize yet, so the difference
            // found after the login is all still to be told.
            Assert.Equal(before, game.Coins);
            INotices.Current.LoadLoadingScene();
            Start(game);
            // Without a change of balance, Tells would go looking for a prize of 0 coins.
            Assert.NotEqual(before, game.Coins);
            Tells(game, game.Coins - before);
        });

    static void OpenWheel(PlayedGame game)
    {
        // The value is set on the server, and the restart lets the game start from it. Then the
        // hourly bonus leads on to the wheel.
        game.Server.Setup.Change(game.Uid, static call => call.SetGroup("hourlyCoinsNum", 5L));
        game.Restart();
        game.CloseDialogs();
        game.Click("Hourly/BtnCollect");
        game.Click("MegaWheel/CollectPanel/BtnAccept");
    }

    /// <summary>Its prize comes while the old window leaves.</summary>
    [Theory]
    [InlineData("OpenLotteryGameDialog", "LotteryGameDialog", 5.4)]
    [InlineData("OpenWealthWheelGameDialog", "WealthWheelGameDialog", 5.85)]
    [InlineData("OpenScratchCardGameDialog", "ScratchCardGameDialog", 2.24)]
    public void No_bonus_opens_over_the_start_up_screen(string action, string dialog, double seconds) => PlayedGame.Run(
        Seat.Seasoned with { Level = 38, Events = ["ScratchCard", "Videos"] }, game =>
        {
            game.Do(action);
            game.Meet(dialog);
            game.Input.Click(game.Find(dialog + "/ContentPanel/BtnAccept"));
            // The time from tap to prize differs by dialog, so it comes with the test's data. It
            // has to follow when the length of a dialog's animation changes, or the loading no
            // longer falls into the moment under test.
            game.Wait(seconds);
            INotices.Current.LoadLoadingScene();
            game.Until(() => game.Shows("LoginPanel/GuestButton"));
            Assert.Empty(game.Dialogs);
            // Gives a late window or sound another second to turn up after the button is there.
            game.Wait(1);
            Assert.DoesNotContain(AudioManager.Instance.EffectAudioSourceQueue,
                static player => player.Playing && player.Volume > 0);
        });

    /// <summary>One window of the third purchase is open, and another waits.</summary>
    [Fact]
    public void No_window_of_a_purchase_opens_over_the_start_up_screen() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["LuckyTimes", "SuperWinner"] }, static game =>
        {
            // Each turn closes the windows of the purchase before it, so only those of the third
            // are left when the loading begins.
            for (var bought = 0; bought < 3; bought++)
            {
                game.CloseDialogs();
                game.Buy("Shop_1_99");
            }
            game.Meet("LuckyTimesWinDialog");
            INotices.Current.LoadLoadingScene();
            // Start itself fails if any dialog is open beside the login panel.
            Start(game);
        });
}
