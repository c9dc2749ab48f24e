/*
 * Takes one account from signing in to its deletion. Play runs SignIn, Gifts, Rate and Leave in
 * that order on the same game: the gifts need the friends of the connected account, and Leave
 * comes last because it ends that account. Coins are compared with an expected sum noted before
 * each reward, in places also with the server's record. Menu and Delete hold the taps that several
 * steps share.
 */
using Game.Account;
using Game.Actions;
using Game.Core;
using Game.Social;

namespace Game.Tests.OwnPage;

/// <summary>Signing in and out, gifts between friends, rating, and the end of an account.</summary>
public sealed class FriendsStory : StoryTest
{
    protected override Seat Seat => Seat.Newcomer;

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("FacebookEmailDialog", Para: "{'ButtonAction': {'Type': 'AddCoin', 'Para': {'Count': 75000}}}"),
    ];

    protected override void Play(PlayedGame game)
    {
        SignIn(game);
        Gifts(game);
        Rate(game);
        Leave(game);
    }

    static void SignIn(PlayedGame game)
    {
        // Worked out before signing in, and checked again after the accounts below are
        // disconnected and connected: the bonus may be paid only once.
        var coins = game.Coins + GroupConfig.fBindBonus;
        game.Reopen();
        game.Find("LoginPanel/CoinsText");
        game.Picture("login");
        game.Click("AccountPanel/FacebookLogin");
        game.Meet("FacebookCoinDialog");
        game.CloseDialogs();
        game.Until(() => game.Scene == "Lobby");
        Assert.Equal(coins, game.Coins);

        Menu(game, "BtnSetting", "AppleSettingDialog");
        game.Click("Social/Button");
        game.Meet("LogOutDialog");
        game.Click("LogOutDialog/ContentPanel/BtnAccept");
        // Each tap must turn the button to the text beside it. Apple is connected, disconnected
        // and connected again; then Social, logged out just above, is connected once more, which
        // the gifts need.
        foreach (var (button, text) in new[] { ("Apple", "LOGOUT"), ("Apple", "CONNECT"), ("Apple", "LOGOUT"),
            ("Social", "LOGOUT") })
        {
            game.Click(button + "/Button");
            game.Until(() => game.Text(button + "/Button") == text);
            game.Settle();
        }
        Assert.Equal((coins, coins), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));
        // Nobody is named who would read it.
        Assert.False(game.Shows("ContentPanel/BtnSupport"));
        game.CloseDialogs();
    }

    static void Gifts(PlayedGame game)
    {
        // 0.02 days are 28.8 minutes, time for friends to act without a new day's jump.
        game.Restart(days: 0.02);
        game.CloseDialogs();
        game.Click("BtnMail");
        game.Click("GiftItem/CollectAndBackBtn");
        game.Until(() => FacebookSocial.Instance.deleteFriends.Count == 1);
        game.Wait(1);
        game.Picture("gifts");
        game.Click("Gifts/BtnFriends");
        game.Meet("InboxDialog");
        game.Click("SendPanel/BtnSend");
        game.Meet("FacebookSendGiftDialog");
        // The friend answered from the mail counts already as sent, which leaves 11 of the 12 for
        // the button below.
        Assert.Equal("Sent 1 / 12 Friends", game.Text("FriendsPanel/CountText"));
        game.Click("FriendsPanel/SendBtn");
        game.Meet("FacebookSendSuccessDialog");
        game.Click("FacebookSendSuccessDialog/ContentPanel/BtnAccept");
        game.Wait(1);
        game.Find("AwosomePanel/Time");
        game.Picture("all sent");
        game.Restart(days: 0.02);
        game.CloseDialogs();
        // Just the 11 gifts sent in one go are matched by gifts marked as returned.
        Assert.Equal(11, EventManager.Instance.GetInboxQmEvent().Count(gift => gift.GetBoolByPath("inbox", "isBack")));
        Assert.Equal(game.Coins, game.Server.Setup.Read(game.Uid).Coins);
    }

    static void Rate(PlayedGame game)
    {
        var coins = game.Coins + GroupConfig.rateBonus;
        game.Click("TopBar/Right/BtnMenu");
        game.Find("Menu/BtnSetting");
        // No store address is set yet, so there is nowhere to send the player. Setting AppURL for
        // this system below makes the button available.
        Assert.False(game.Shows("Menu/BtnRate"), "a copy without a store page asks for a rating");
        game.Wait(0.5);
        game.Back();
        game.Wait(0.5);
        QMConfig.Instant.Data!["AppURL"] = new Data.Dict { [TypeUtil.OSNameBulid] = "https://example.com/" };
        Menu(game, "BtnRate", "RateDialog");
        // After 5 seconds away the dialog must still be there for another tap; after 16 the rating
        // counts. The bonus is then found paid once, not once for each trip.
        foreach (var away in new[] { 5, 16 })
        {
            game.Click("RateDialog/ContentPanel/BtnAccept");
            game.Skip(TimeSpan.FromSeconds(away));
            Startup.GameStart.Return(game.Stage);
        }
        game.Meet("RateSuccessDialog");
        game.CloseDialogs();
        Assert.Equal(coins, game.Coins);
    }

    static void Leave(PlayedGame game)
    {
        // Kept for the checks below, since the game goes on with another account after the
        // deletion.
        var uid = game.Uid;
        Delete(game);
        game.Click("DeleteUIDPleaseNotedDialog/ContentPanel/BtnContinue");
        game.Settle();
        game.Restart(days: 8);
        game.CloseDialogs();
        // Choosing to continue calls the deletion off: eight days later the same account is the
        // only player.
        Assert.Equal([uid], game.Server.Setup.Players);

        Delete(game);
        // Cancel leads to the login panel and lets the deletion stand, so after eight days the
        // only player is a new one.
        game.Click("DeleteUIDPleaseNotedDialog/ContentPanel/BtnCancel");
        game.Find("LoginPanel/GuestButton");
        // An unusual bet makes it visible that the new account starts afresh at 1,000 and takes
        // nothing over.
        UserProfile.Instance.currentBetNumber = 10_000;
        game.Restart(days: 8);
        Assert.NotEqual(uid, Assert.Single(game.Server.Setup.Players));
        Assert.Equal((1000, 1), (UserProfile.Instance.currentBetNumber, UserProfile.Instance.LoginCount));
        // The pattern takes in the database, its backup and the files that go with them. The
        // backup is required to exist, or the search below would pass without having looked at it.
        var files = Directory.GetFiles(Path.Combine(Platform.Device.Current.DataPath, "..", "server"), "players*.db*");
        Assert.Contains(files, file => file.EndsWith("backup.db", StringComparison.Ordinal));
        // Opening the index of the journal would take the server's locks away.
        foreach (var file in files.Where(file => !file.EndsWith("-shm", StringComparison.Ordinal)))
        {
            // Opened for shared reading and writing, as the server may still have the file open.
            using var reader = new StreamReader(File.Open(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            // A deleted row can leave its bytes behind in a database file, so the raw contents are
            // searched and not the tables.
            Assert.DoesNotContain(uid, reader.ReadToEnd(), StringComparison.Ordinal);
        }
    }

    /// <summary>
    /// Goes through the whole chain of confirmations and stops at the last dialog, where the caller
    /// chooses to continue or to cancel.
    /// </summary>
    static void Delete(PlayedGame game)
    {
        Menu(game, "BtnSetting", "AppleSettingDialog");
        Next("AppleSettingDialog", "DeleteUIDSureLeaveDialog");
        Next("DeleteUIDSureLeaveDialog", "DeleteUIDSureDialog");
        // This tap comes before the id is typed and must not lead on: the same dialog has to be
        // there still to take the text.
        game.Click("DeleteUIDSureDialog/ContentPanel/BtnDelete");
        game.Type("DeleteUIDSureDialog/ContentPanel/InputField", game.Uid);
        Next("DeleteUIDSureDialog", "DeleteUIDFinalConfirmationDialog");
        Next("DeleteUIDFinalConfirmationDialog", "DeleteUIDPleaseNotedDialog");

        void Next(string from, string to)
        {
            game.Click(from + "/ContentPanel/BtnDelete");
            game.Meet(to);
        }
    }

    /// <summary>
    /// Needs the top bar within reach, so callers close open dialogs first. The half second lets
    /// the menu open before its button is tapped.
    /// </summary>
    static void Menu(PlayedGame game, string button, string dialog)
    {
        game.Click("TopBar/Right/BtnMenu");
        game.Wait(0.5);
        game.Click("Menu/" + button);
        game.Meet(dialog);
    }
}
