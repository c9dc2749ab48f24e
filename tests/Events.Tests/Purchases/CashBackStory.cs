/*
 * Looks at both locked panels, buys a package that starts cash back and the wheel, and spins until
 * big wins bring the wheel up. One wheel is played by hand and one is left to automatic spins.
 * Cash back is then collected twice, once after three hours and once after a restart twenty days
 * on, and each time the sum shown on the panel must be the sum paid.
 */
using Events.CashBack;

namespace Events.Tests.Purchases;

/// <summary>Buys cash back and the wheel, spins, and is paid at the machine; then once more, weeks away.</summary>
public sealed class CashBackStory : StoryTest
{
    const string Wheel = nameof(CashBackBigWinWheelMainDialog);

    protected override Seat Seat => Seat.Seasoned with { Level = 40, Events = ["CashBack", "CashBackBigWinWheel"] };

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        game.Picture("locked");
        game.Click("CashbackPanel");
        game.Meet("CashBackDialog");
        game.Click("ContentPanel/BtnEsc");
        game.Meet("CashBackTableDialog");
        game.CloseDialogs();
        game.Click("BigWinWheelPanel");
        game.Meet("CashBackBigWinWheelActivityDialog");
        game.Click("ContentPanel/info");
        game.Meet("CashBackBigWinWheelInfoDialog");
        game.CloseDialogs();

        game.Buy("Shop_9_99");
        game.Meet("PurchaseSuccessDialog");
        game.CloseDialogs();
        SpinTheWheel(game);
        LeaveTheWheelAlone(game);
        game.Spin(5);
        game.Click("CashbackPanel");
        game.Wait(0.5);
        game.Picture("running");
        // Noted while cash back still runs, since the panel's figure is what the collect dialog
        // has to pay out later.
        var saved = game.Number("CashbackPanel/UnLock/Text");
        game.Skip(TimeSpan.FromHours(3));
        Assert.Equal(saved, game.Collect("CashBackCollectDialog"));

        game.CloseDialogs();
        game.Buy("Shop_1_99");
        game.CloseDialogs();
        game.Spin(8);
        saved = game.Number("CashbackPanel/UnLock/Text");
        game.Restart(days: 20);
        game.Meet("CashBackCollectDialog");
        Assert.Equal(saved, game.Collect("CashBackCollectDialog"));
    }

    static void WinAWheel(PlayedGame game)
    {
        // Forgets wheels met earlier, which would otherwise end the loop before a single spin.
        game.Met.Clear();
        for (var spins = 0; !game.Met.Contains(Wheel); spins++)
        {
            Assert.True(spins < 600, "No big win has spun the wheel");
            game.StartSpin();
            // Stops waiting as soon as the wheel appears, so the spin may still be open on return.
            // Both callers finish it themselves with FinishSpin.
            game.FinishSpin(() => game.Met.Contains(Wheel));
        }
    }

    /// <summary>Automatic spins don't wait for the player.</summary>
    static void LeaveTheWheelAlone(PlayedGame game)
    {
        WinAWheel(game);
        game.Machine.autoRun = true;
        var before = game.Server.Setup.Read(game.Uid).Coins;
        // Nothing is clicked here: with autoRun set, the wheel has to play and close by itself.
        game.Until(() => game.Dialogs.Count == 0, most: 30);
        Assert.True(game.Server.Setup.Read(game.Uid).Coins > before);
        game.Machine.autoRun = false;
        game.FinishSpin();
    }

    static void SpinTheWheel(PlayedGame game)
    {
        WinAWheel(game);
        game.Meet(Wheel);
        var win = game.Number("Prize/Text1");
        game.Click(Wheel + "/ContentPanel/BtnAccept");
        game.Click("ContentPanel/BtnStop");
        game.Wait(1.7);
        game.Picture("the share flies");
        game.Wait(3);
        game.Picture("the share");
        var (before, share) = (game.Server.Setup.Read(game.Uid).Coins, game.Number("Prize/Sum/Text"));
        // The second figure is a percentage: a win of 300,000 at 150 gives 300,000 * 150 / 100 =
        // 450,000.
        Assert.Equal(win * game.Number("Prize/Text2") / 100, share);
        game.Click("ContentPanel/BtnCollect");
        game.FinishSpin();
        Assert.Equal(before + share, game.Booked());
    }
}
