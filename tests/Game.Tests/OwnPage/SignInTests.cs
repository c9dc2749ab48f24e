/*
 * Signs in from the start screen and from the menu, and checks that the bonus arrives once and
 * that the game and the server agree on the coins. The start screen test disturbs the sign-in in a
 * different way for each case, then sends all of them through the same final checks. The other
 * tests cover a bonus that rises meanwhile and the gifts of friends in the inbox. Refusing
 * replaces the social network where a login has to be cancelled.
 */
using Engine.Input;
using Game.Account;
using Game.Actions;
using Game.Core;
using Game.Social;
using Server;

namespace Game.Tests.OwnPage;

/// <summary>Signing in pays its bonus once, whatever the player taps and whatever the link does.</summary>
public sealed class SignInTests
{
    const string SignIn = "AccountPanel/FacebookLogin", Guest = "LoginPanel/GuestButton";

    [Theory]
    [InlineData("twice")]
    [InlineData("then as guest")]
    [InlineData("over a bad link")]
    [InlineData("after a refusal")]
    [InlineData("and the game is killed")]
    [InlineData("and the game is killed before the answer")]
    public void On_the_start_screen(string how) => PlayedGame.Run(Seat.Newcomer, game =>
    {
        // The expected sum is taken before anything is tapped, so a bonus paid twice or not at all
        // shows at the end.
        var coins = game.Coins + GroupConfig.fBindBonus;
        game.Reopen();
        game.Find(Guest);
        Assert.EndsWith("FREE COINS WHEN YOU SIGN IN!", game.Text("LoginPanel/CoinsText"));
        // The refusing network is in place for one click. The real one is put back before the
        // common click below, which must then work as if nothing had been tried.
        if (how == "after a refusal")
        {
            var network = ISocialNetwork.Current;
            game.Stage.SetService<ISocialNetwork>(new Refusing());
            game.Click(SignIn);
            game.Stage.SetService(network);
        }
        if (how == "over a bad link")
        {
            Platform.Device.Current.NetworkReachable = false;
            game.Server.Faults = static _ => Fault.LoseReply;
        }
        // Requests to this path alone are lost; 0 means no fault, so the others get through.
        if (how == "and the game is killed") game.Server.Faults = static path => path == "hr" ? Fault.LoseRequest : 0;
        game.Until(() => game.Find(SignIn).Get<Engine.Controls.Button>()!.Interactable);
        game.Input.Click(game.Find(SignIn));
        switch (how)
        {
            // The second tap follows with no step of the game between, so it meets a sign-in that
            // is still under way.
            case "twice":
                game.Input.Click(game.Find(SignIn));
                break;
            case "then as guest":
                game.Input.Click(game.Find(Guest));
                break;
            case "over a bad link":
                // The fault is lifted while the dialog is open, so that accepting it leads to a
                // try that can succeed.
                game.Until(() => game.Shows("OOPSTDialog"));
                game.Server.Faults = null;
                game.Click("OOPSTDialog/ContentPanel/BtnAccept");
                game.Errors.Expect("OOPSTDialog");
                break;
            case "and the game is killed":
                // Kills the game when the account already counts as a Facebook one but the
                // requests lost above have not got through. The bonus has to be made good after
                // the restart.
                game.Until(() => AccountManager.Instance.accountInfo.accountType == AccountType.Facebook);
                game.Restart(killed: true);
                game.Server.Faults = null;
                game.Errors.Forgive("SlotUpdataAsset");
                break;
            case "and the game is killed before the answer":
                // One step is enough to start the login but not to finish it. After the restart
                // the player is not logged in and has to sign in again.
                game.Step();
                game.Restart(killed: true);
                game.CloseDialogs();
                Assert.False(ISocialNetwork.Current.IsLoggedIn);
                game.Reopen();
                game.Click(SignIn);
                break;
        }
        // Whatever happened before, each case ends with the coin dialog and the same four values.
        game.Meet("FacebookCoinDialog");
        game.CloseDialogs();
        game.Until(() => game.Scene == "Lobby");
        game.Settle();
        // Compares the coins in the game and on the server, the 12 friends and the login state.
        // Missing friend info counts as 0, so it fails the comparison instead of throwing.
        Assert.Equal((coins, coins, 12, true), (game.Coins, game.Server.Setup.Read(game.Uid).Coins,
            FacebookSocial.Instance.friendInfo?.Count ?? 0, ISocialNetwork.Current.IsLoggedIn));
    });

    [Fact]
    public void In_the_menu_after_a_rise_and_when_that_has_closed() => PlayedGame.Run(Seat.Newcomer, game =>
    {
        // Remembers the bonus from before the rise to level 60, which is made on the server and is
        // to bring a higher one.
        var promised = GroupConfig.fBindBonus;
        game.Server.Setup.SetLevel(game.Uid, 60);
        game.Click("TopBar/Right/BtnMenu");
        game.Wait(0.5);
        game.Input.Click(game.Find("Menu/BtnFriends"));
        // The menu that started the sign-in is destroyed while it runs, so the outcome must not
        // depend on it.
        game.Find("Menu").Destroy();
        game.Meet("FacebookCoinDialog");
        var gift = game.Number("FacebookCoinDialog/ContentPanel/CoinsText");
        // While the dialog is open the top bar still lacks the gift, although the game's own sum
        // already has it. The bar catches up once the dialog is closed.
        Assert.Equal(game.Coins - gift, game.Number("TopBar/Middle/Coins/Text"));
        game.CloseDialogs();
        Assert.True(GroupConfig.fBindBonus > promised);
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Coins);
        Assert.Equal(game.Coins, game.Number("TopBar/Middle/Coins/Text"));
    });

    [Fact]
    public void Gifts_that_come_after_logging_out_say_from_whom() => PlayedGame.Run(Seat.Newcomer, game =>
    {
        FacebookSocial.Instance.Loggin();
        game.Meet("FacebookCoinDialog");
        game.CloseDialogs();
        FacebookSocial.Instance.FaceBookLogout();
        game.Restart(days: 1);
        game.Restart(days: 0.1);
        game.CloseDialogs();
        game.Click("BtnMail");
        // The sender's name has to be there although the player is logged out.
        Assert.NotEqual("", game.Text("GiftItem/name"));
    });

    /// <summary>The first come within minutes, and who has just sent his own may still look at his letters.</summary>
    [Fact]
    public void Gifts_come_into_the_open_inbox() => PlayedGame.Run(Seat.Newcomer, game =>
    {
        FacebookSocial.Instance.Loggin();
        game.Meet("FacebookCoinDialog");
        game.CloseDialogs();
        game.Click("BtnMail");
        game.Meet("PersonalDetailDialog");
        game.Skip(TimeSpan.FromMinutes(20));
        // Waits for the letter itself; the tab's number and the rows must then agree without the
        // inbox being opened again.
        game.Until(() => EventManager.Instance.GetInboxQmEvent().Exists(static letter => letter.Result == "FaceBook"));
        game.Wait(1);
        Assert.Equal(game.Number("Tabs/Gifts/RedPoint"), game.Find("Gifts/ScrollView/Viewport/Content").Children.Count);
    });

    /// <summary>
    /// Login answers at once, before it returns, with a cancelled result. The questions for data
    /// get null, and Invite never calls back.
    /// </summary>
    sealed class Refusing : ISocialNetwork
    {
        public string Name => "";
        public bool IsLoggedIn => false;
        public void Login(string[] permissions, Action<LoginResult?> callback) => callback(new("", Cancelled: true));
        public void Logout() { }
        public void Me(Action<Data.Dict?> callback) => callback(null);
        public void Friends(Action<List<object?>?> callback) => callback(null);
        public void Invite(string title, string message, Action<string> callback) { }
    }
}
