/*
 * Ends a game at the moment when a player has earned something but not yet seen it, either by
 * killing it or through the notice of a lost connection, and checks that the next lobby tells of
 * it. LoseConnection drives the game from the notice through loading back to the lobby, and Tells
 * reads the dialog that must then appear. The video test compares the balance on both sides as
 * well, so a reward that is told but not booked, or paid twice, fails.
 */
using Engine.Input;
using Game.Account;
using Game.Ads.Networks;
using Game.Core;
using Game.Lobby;
using Server;

namespace Events.Tests.Coins;

/// <summary>What a player has earned when the game begins anew is paid, and told in the lobby.</summary>
public sealed class BegunAnewTests
{
    /// <summary>A notice comes, stays for so many seconds and is closed.</summary>
    static void LoseConnection(PlayedGame game, double open = 1.5)
    {
        // Set before the request, whose only task is to go unanswered: it adds 0 coins, so it
        // doesn't disturb the sums that the tests compare.
        game.Server.Faults = static _ => Fault.LoseReply;
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.activity);
        game.Until(() => game.Shows("OOPSTDialog"), 240);
        game.Wait(open);
        game.Input.Click(game.Find("OOPSTDialog/ContentPanel/BtnAccept"));
        game.Until(() => game.Scene == "Loading");
        // Lifted once loading has begun, since the new start needs answers of its own to reach the
        // lobby.
        game.Server.Faults = null;
        game.Until(() => game.Scene == "Lobby");
        game.Errors.Forgive("");
    }

    static void Tells(PlayedGame game, long coins)
    {
        game.Meet<PlayedOutDialog>();
        Assert.Contains($" {coins:N0} coins", game.Text("PlayedOutDialog/ContentPanel/Text"));
        // Clearing the list first makes the check cover only what comes from here on. Its first
        // entry is passed over, and a further PlayedOutDialog while the rest is closed fails.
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
            var (before, reward) = (game.Coins, GroupConfig.levelData.adreward);
            game.Click("LobbyVideoButton/Offer");
            var video = game.Meet<AdvertDialog>();
            game.Until(() => video.Watched);
            // So short a wait ends the game just after the video counts as watched, before the
            // reward can be seen.
            game.Wait(0.05);
            if (killed) game.Restart(killed: true);
            else LoseConnection(game);
            Tells(game, reward);
            // With 1,000 coins before and a reward of 500, game and server must both hold 1,500.
            Assert.Equal((before + reward, before + reward), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));
        });

    [Fact]
    public void A_bought_wheel_that_stops_under_the_notice_is_told() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30 }, static game =>
        {
            OpenWheel(game);
            game.Click(game.Meet("PowerWheelSaleDialog").BtnClose!.Node);
            game.Click("HourlyWheelDialog/ContentPanel/BtnAccept");
            game.Click("BtnStop");
            game.Click("SettlementPanel/ContentPanel/BtnAccept");
            game.Click("DealWheelDialog/ContentPanel/BtnCloseSure");
            game.Wait(1);
            // Closing the wheel's dialog brings up the question whether to leave; the wheel is
            // bought from there.
            game.Pay("CloseSurePanel/ContentPanel/BtnAccept");
            game.Click("DealWheelDialog/ContentPanel/BtnSpin");
            game.Wait(1);
            // The wheel has turned for a second. Nine seconds under the notice let it stop there,
            // where the player can't see it.
            LoseConnection(game, open: 9);
            game.Meet("PurchaseSuccessDialog");
        });

    static void OpenWheel(PlayedGame game)
    {
        // Changed on the server, so it takes the restart to bring it into the game.
        game.Server.Setup.Change(game.Uid, static call => call.SetGroup("hourlyCoinsNum", 5L));
        game.Restart();
        game.CloseDialogs();
        game.Click("Hourly/BtnCollect");
        game.Click("MegaWheel/CollectPanel/BtnAccept");
    }
}
