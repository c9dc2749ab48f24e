/*
 * Taps the spin button in the pauses between the windows that a purchase brings, and checks that
 * neither gets lost. The first test polls the game: it answers dialogs, notes each expected
 * window, and presses or releases the button by the game's clock. The second hands a message to
 * BetweenSpins again and again during free spins and checks that it never appears over a big win.
 */
using Engine.Input;
using Game.Data;
using Game.Dialogs;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Tests.Purchases;

/// <summary>
/// What a purchase brings comes window by window, with moments between in which the machine can be tapped.
/// </summary>
public sealed class TappedPausesTests
{
    /// <summary>
    /// How long the button is held, in seconds of the game's clock. The longer press switches on
    /// the automatic run, the shorter one starts a single spin.
    /// </summary>
    const double Tap = 0.05, Hold = 1.1;

    static bool IsBigWin => DialogManager.Top is IBigWinDialog;

    /// <summary>
    /// True once the reels stand, no big win covers them and the machine shows all that was won;
    /// only then may a window open.
    /// </summary>
    static bool HasSeenAll(PlayedGame game) =>
        !game.Machine.spinning && !IsBigWin && SlotController.Current!.ShowsAll;

    [Theory]
    [InlineData("Album", Tap, 0, "BrixaCardAddAceCardBagDialog", "BrixaCardAddCardBagDialog")]
    [InlineData("Album", Hold, 0, "BrixaCardAddAceCardBagDialog", "BrixaCardAddCardBagDialog")]
    [InlineData("PiggyChallenge", Tap, 0, "PiggyChallengeAward1Dialog")]
    [InlineData("Bingo", Tap, 40, "BingoGameSpecialDialog")]
    public void A_spin_begun_there_is_seen_to_its_end_and_all_windows_still_come(string what, double press, int lag,
        params string[] windows) => PlayedGame.Run(Seat.Seasoned with { Level = 30, Events = [what] }, game =>
    {
        game.Enter();
        game.Lag = () => (lag, lag);
        if (what == "PiggyChallenge")
        {
            game.Click("BtnPiggy/Pig");
            game.Meet("PiggyBankDialog");
            game.Pay("NormalPanel/BtnAccept");
            game.Until(() => game.Shows("DonePanel/CoinsText"));
            game.Click("DonePanel/BtnCollect");
        }
        else game.Buy("Shop_19_99");
        // Counts the taps and the quiet checks in a row, keeps the time at which the finger lifts,
        // and collects the windows seen so far.
        var (taps, idle, lifts, shown) = (0, 0, 0.0, new HashSet<string>());
        game.Until(() =>
        {
            game.Answer();
            // A window stays up for several checks, but Add is true only for the first, so the
            // machine is examined at the moment it appears.
            foreach (var window in windows.Where(name => game.Shows(name)))
                if (shown.Add(window)) Assert.True(HasSeenAll(game), $"{window} covers a spin or its win");
            // Any dialog or spin sets the count back to zero. A tap needs exactly twelve quiet
            // checks, so each pause gets one at most, and the limit by windows shown allows one
            // more tap than there were windows.
            idle = game.Dialogs.Count > 0 || game.Machine.spinning ? 0 : idle + 1;
            if (game.Input.Touched && game.Stage.Clock.Time >= lifts) game.Input.Release();
            else if (idle == 12 && taps <= shown.Count && !game.Machine.autoRun
                && game.Reaches(game.Find("BottomBar/BtnSpin")))
            {
                taps++;
                SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "win0.3,1.9", ["Hit"] = true };
                game.Input.Press();
                lifts = game.Stage.Clock.Time + press;
            }
            return shown.Count == windows.Length && !game.Input.Touched && game.Dialogs.Count == 0;
        });
        Assert.True(taps > 0);
        // Only the held button may have started the automatic run. It is then switched off, so
        // that the last spin can come to an end.
        Assert.Equal(press == Hold, game.Machine.autoRun);
        game.Machine.autoRun = false;
        game.FinishSpin();
        game.Wait(3);
        // Compares order and number too: a window that came twice or too early fails here.
        Assert.Equal(windows, game.Met.Where(windows.Contains));
    });

    [Fact]
    public void News_leave_the_big_win_of_a_run_of_free_spins_to_itself() =>
        PlayedGame.Run(Seat.Seasoned with { Seed = 2 }, game =>
    {
        game.Enter();
        var (told, wins) = (true, 0);
        // Hands over a new message whenever the last one was told during free spins. A win counts
        // if a big win shows while a message waits and BetweenSpins.Now is true, so only the big
        // win can be holding it back. The loop ends when that has happened and the message has
        // been told after all.
        game.SpinUntil(() =>
        {
            if (told && game.Machine.IsInFreeSpin)
            {
                told = false;
                BetweenSpins.Run(() =>
                {
                    Assert.False(IsBigWin);
                    told = true;
                });
            }
            if (!told && IsBigWin && BetweenSpins.Now) wins++;
            return told && wins > 0;
        });
    });
}
