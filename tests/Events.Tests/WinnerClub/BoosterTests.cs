/*
 * Follows the free booster of the winner club from its source, a purchase or a new level, to the
 * panel at the reels. The tests bring a level-up about by setting the experience on the server to
 * one point below the threshold and then spinning. They judge the result by the dialogs recorded
 * in Met, by the running buff of WinnerBoosterPanel, or by what the panel and the tray show. Since
 * Met keeps growing, a test that asks about one stretch of play clears it first.
 */
using Engine.Graphics;
using Events.WinnerClub;

namespace Events.Tests.WinnerClub;

public sealed class BoosterTests
{
    /// <summary>Nothing that the purchase has brought stands before the reels, and the way there costs no time.</summary>
    [Fact]
    public void A_free_booster_of_a_purchase_runs_its_whole_minute_on_the_reels() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["WinnerClub", "WinnerBooster", "HatCarnival"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 3);
            game.Restart();
            game.CloseDialogs();
            game.Buy("Turbo_1_99");
            game.Meet("WinnerBoosterMainDialog");
            // Forgets the purchase and the booster's own dialog, so the check below sees just what
            // comes after the booster is accepted.
            game.Met.Clear();
            game.Click("WinnerBoosterMainDialog/ContentPanel/BtnAccept");
            game.Wait(20);
            Assert.Empty(game.Met.Except(["WaitingDailog", "LoadingDialog"]));
            game.StartSpin();
            game.Wait(0.5);
            // Half a second into the spin the slider may have lost one second at most. Had the
            // minute begun with the click on accept, the 20 seconds of waiting would have brought
            // it to about 40.
            Assert.InRange(game.Number("WinnerBoosterPanel/UnLock/Slider/Text"), 59, 60);
            game.FinishSpin();
        });

    /// <summary>Jackpots hang where the booster would be. The day's second one flies in without a dialog.</summary>
    [Fact]
    public void A_booster_comes_out_of_the_tray_when_it_begins() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["WinnerClub", "WinnerBooster"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 3);
            game.Restart();
            game.CloseDialogs();
            game.Enter("FantailGala");
            var tray = game.Find("EventsTray").Get<Group>()!;
            foreach (var second in new[] { false, true })
            {
                // The tray has to be hidden first, or an alpha of 1 at the end would not show that
                // the booster brought it out.
                game.Until(() => tray.Alpha == 0);
                game.Server.Setup.Change(game.Uid,
                    static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
                game.StartSpin();
                game.FinishSpin(() => game.Dialogs.OfType<WinnerBoosterMainDialog>().Any());
                // Only the first round has a dialog to accept. In the second the buff must begin
                // without a click.
                if (!second) game.Click("WinnerBoosterMainDialog/ContentPanel/BtnAccept");
                game.Until(() => WinnerBoosterPanel.Booster.Buff != null);
                game.Wait(1);
                Assert.Equal(1, tray.Alpha);
                // Outlasts the booster, because a buff left from the first round would satisfy the
                // second round's wait for one at once.
                game.Skip(TimeSpan.FromMinutes(2));
                game.CloseDialogs();
            }
        });

    /// <summary>He closes the first, so it waits beside them the next day.</summary>
    [Fact]
    public void Each_new_level_brings_one_to_the_reels() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 75, ByCalendar = true, Greeted = true, Start = new(2026, 12, 31, 6, 0, 0, DateTimeKind.Utc),
        Prepare = static (server, uid) =>
        {
            Seat.Welcomed(server, uid);
            server.Setup.Give(uid, "WinnerClub", 7);
        },
    }, static game =>
    {
        for (var day = 0; day < 2; day++)
        {
            game.CloseDialogs();
            // Without this, the dialog met on the first day would end the second day's spins
            // before they had shown anything.
            game.Met.Clear();
            game.Enter();
            game.Server.Setup.Change(game.Uid,
                static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            // Asks the record and not the open dialogs, so a dialog that has come and gone counts
            // as well.
            game.SpinUntil(() => game.Met.Contains(nameof(WinnerBoosterMainDialog)), most: 30);
            game.GoToLobby();
            game.Restart(days: 1);
        }
    });

    /// <summary>The day's first has a dialog, which automatic spins don't wait for. Later ones need none.</summary>
    [Fact]
    public void Automatic_spins_bring_boosters_too() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["WinnerClub", "WinnerBooster"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 3);
            game.Restart();
            game.Enter();
            SpinIntoLevel();
            game.Wait(30);
            Assert.DoesNotContain(nameof(WinnerBoosterMainDialog), game.Met);
            // The dialog was held back during 30 seconds of automatic spins. Once they are
            // switched off, it has to appear.
            game.Machine.autoRun = false;
            game.Meet<WinnerBoosterMainDialog>();
            game.CloseDialogs();
            SpinIntoLevel();
            game.Until(() => WinnerBoosterPanel.Booster.Buff != null);
            // The second booster began while the spins went on by themselves, so no dialog has
            // stopped them.
            Assert.True(game.Machine.autoRun);

            // The experience is set before the spin starts so that this very spin reaches the
            // level. It also turns automatic spins on again after the test has switched them off.
            void SpinIntoLevel()
            {
                game.Server.Setup.Change(game.Uid,
                    static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
                game.StartSpin();
                game.Machine.autoRun = true;
            }
        });
}
