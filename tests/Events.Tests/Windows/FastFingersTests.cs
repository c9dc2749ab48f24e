/*
 * Taps again, or elsewhere, while a window is still closing or an answer is on its way, and checks
 * that nothing opens or is ordered twice and that no coins or gems go missing from the display.
 * The tests use raw input with short waits to hit that moment. Where the link matters, the lag is
 * set just before the decisive tap, so that the steps leading up to it stay quick.
 */
using Engine.Input;
using Events.HatCarnival;
using Game.Account;
using Server.Events.HatCarnival;
using Server.Features;

namespace Events.Tests.Windows;

/// <summary>Who taps faster than windows close or answers come.</summary>
public sealed class FastFingersTests
{
    /// <summary>The machine's card below the cross isn't meant by the second tap.</summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(0.25)]
    public void A_double_tap_on_a_cross_only_closes(double between) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Click("TopBar/Middle/BtnPiggy");
        game.Meet("PiggyBankDialog");
        game.Input.Click("PiggyBankDialog/ContentPanel/BtnClose");
        game.Wait(between);
        // The pointer isn't moved, so this tap falls on whatever lies where the cross was.
        game.Input.Press();
        game.Input.Release();
        game.Wait(2);
        Assert.Empty(game.Dialogs);
        // A later tap counts.
        game.Input.Press();
        game.Input.Release();
        game.Wait(2);
        // This shows that there is something to open at that spot, so the empty list above was due
        // to the tap being ignored.
        Assert.NotEmpty(game.Dialogs);
    });

    [Theory]
    [InlineData("TopBar/Middle/BtnPiggy")]
    [InlineData("TopBar/Left/BtnAvatar")]
    public void The_enter_key_opens_no_window_a_second_time(string button) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        // The key is pressed a second later, when the button's window is already up, and must not
        // press the button again.
        game.Input.Click(button);
        game.Wait(1);
        game.Input.Tap(Key.Enter);
        game.Wait(2);
        Assert.Single(game.Dialogs);
    });

    /// <summary>He means the store's question with it.</summary>
    [Fact]
    public void The_enter_key_orders_nothing_a_second_time() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        var orders = 0;
        // Orders are counted by the server's answers, so a second one would be noticed even if no
        // window showed it.
        game.Server.Setup.OnAnswered = (path, _) => orders += path == "neworder" ? 1 : 0;
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Wait(2);
        game.Lag = static () => (9, 9);
        game.Input.Click("Credits5/BuyBtn");
        game.Wait(0.1);
        game.Input.Tap(Key.Enter);
        // Long enough for the answer to a second order to arrive before the count is checked.
        game.Wait(3);
        Assert.Equal(1, orders);
    });

    /// <summary>He taps COLLECT and, before the server has answered, the cross beside it.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(90)]
    public void Coins_of_a_prize_are_shown_though_its_window_was_left(int lag) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["HatCarnival"] }, game =>
        {
            // The hats are set on the server, and the restart below brings them to the client.
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<HatCarnivalEvent>().StateOf(call)!.Hats = 12);
            game.Restart();
            game.CloseDialogs();
            HatCarnivalManager.Instance.OpenIndieGameMainPanelDialog();
            game.Meet("HatCarnivalFreeRewardDialog");
            var before = game.Coins;
            game.Lag = () => (lag, lag);
            game.Input.Click("HatCarnivalFreeRewardDialog/ContentPanel/BtnCollect");
            game.Wait(0.1);
            game.Input.Click("HatCarnivalFreeRewardDialog/ContentPanel/BtnClose");
            game.Wait(6);
            game.CloseDialogs();
            Assert.True(game.Coins > before);
            // The balance could be right while the bar still shows the old number, so both are
            // checked.
            Assert.Equal(game.Coins, game.Number("TopBar/Middle/Coins"));
        });

    /// <summary>A package's gems come with the answer, after those that fly have landed.</summary>
    [Fact]
    public void Gems_of_a_package_are_shown_on_a_slow_link() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 50, ByCalendar = true, Start = new(2030, 4, 13, 12, 0, 0, DateTimeKind.Utc),
    }, game =>
    {
        // Taken before the shop opens, so that the growth can only come from the purchase.
        var before = UserProfile.Instance.gems;
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Wait(2);
        game.Lag = static () => (90, 90);
        game.Input.Click("Credits1/BuyBtn");
        game.Find("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Wait(0.5);
        game.Input.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Find("PurchaseSuccessDialog/ContentPanel/BtnAccept");
        game.Wait(0.5);
        game.Input.Click("PurchaseSuccessDialog/ContentPanel/BtnAccept");
        // Leaves time for the late answer and for the flying gems to land before the number is
        // read.
        game.Wait(8);
        game.CloseDialogs();
        Assert.True(UserProfile.Instance.gems > before);
        Assert.Equal(UserProfile.Instance.gems, game.Number("TopBar/Middle/Gems"));
    });

    /// <summary>Two rows are tapped before the first answer has come.</summary>
    [Fact]
    public void One_club_at_a_time_shows_its_details() => PlayedGame.Run(Seat.Seasoned with { Events = ["BrixaClan"] },
        static game =>
        {
            game.Click("LobbyBrixaClanButton");
            game.Meet("BrixaClanMainDialog");
            // The rows are looked up before the first tap, so that the second can follow at once
            // without a new search.
            var rows = game.Offered().FindAll(static node => node.Name == "BtnDetail");
            game.Lag = static () => (9, 9);
            game.Input.Click(rows[0]);
            game.Wait(0.15);
            game.Input.Click(rows[1]);
            game.Wait(3);
            // The list runs from the lowest window to the topmost, so a second details window
            // would make it one longer.
            Assert.Equal(["BrixaClanMainDialog", "BrixaClanClubDetailsDialog"],
                game.Dialogs.Select(static dialog => dialog.Node.Name));
        });

    /// <summary>Over a slow link the answer comes when the windows have gone.</summary>
    [Fact]
    public void What_was_collected_shows_though_its_window_was_closed_at_once() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["HatCarnival"] }, static game =>
    {
        game.Server.Setup.Change(game.Uid,
            static call => FeatureTable.Get<HatCarnivalEvent>().StateOf(call)!.Hats = 7);
        game.Restart();
        game.CloseDialogs();
        game.Enter();
        game.Click("SlotHatCarnivalBtn");
        game.Until(() => game.Shows(nameof(HatCarnivalFreeRewardDialog)));
        game.Wait(1.5);
        game.Lag = static () => (2, 60);
        game.Input.Click(game.Find("HatCarnivalFreeRewardDialog/ContentPanel/BtnCollect"));
        // Closes whatever is on top as soon as its cross can be reached. A window without a cross
        // is waited out frame by frame.
        while (game.Dialogs is [.., var top])
        {
            if (top.BtnClose is { } close && game.Reaches(close.Node)) game.Input.Click(close.Node);
            game.Step();
        }
        game.Wait(4);
        // The machine's own bar is read here, as the prize was collected during play and not in
        // the lobby.
        Assert.Equal(game.Coins, game.Number("Middle/Coins/Text"));
    });
}
